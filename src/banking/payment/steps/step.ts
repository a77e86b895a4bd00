import { getValueUsingKey } from '@/core/values/paths'
import { readId } from '@/core/values/readers'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { generateRequest } from '@/forms/request/customRequests'
import type { FormRequest } from '@/forms/page/types'
import type { Refuse } from '../decideOutcome'
import type { Outcome } from '../outcome'
import type { NextScreen } from '../redirection'
import { sentRequest } from '../sentRequest'
import type { PaymentPage, Transaction } from '../types'

type Question = Readonly<{ title?: string; description: string; positiveText: string; negativeText: string }>

/** What a payment needs of its screen. */
export type PaymentHost = Readonly<{
  /** Whose wallets are asked for. */
  userIdentifier: string
  confirm(question: Question): Promise<boolean>
  /** Nobody pays any more once the screen has gone. */
  isOpen(): boolean
  /** Shows that the payment is on its way to this address, until its answer comes. */
  withPaymentProgress(answer: Promise<ApiResponse>, url: string): Promise<ApiResponse>
  refuse?: Refuse
}>

export type NextAction =
  | Outcome
  /** The user has something to do on a page of its own. */
  | Readonly<{ to: 'ask'; view: 'confirm' | 'otp'; transaction: Transaction }>
  /** Nothing is sent. The next page goes on with it. */
  | Readonly<{ to: 'forward'; next: NextScreen }>

export type StepContext = Readonly<{
  page: PaymentPage
  transaction: Transaction
  host: PaymentHost
  /** What the user has sent on the page that this step had asked for. */
  pageRequest?: FormRequest
}>

/** Gives the transaction for the next step, or says why the walk halts. */
export type PaymentStep = (context: StepContext) => Promise<Transaction | NextAction>

/** Asks what moves no money. A lost answer is a failure, and the call may be sent again. */
export const query = ({ method = 'POST', ...call }: ApiCallOptions) => callAPI({ ...call, method, changes: false })

export const requestBody = ({ page, transaction }: StepContext) =>
  generateRequest({
    config: page.page_submit_configuration.extra_custom_request,
    request: { data: sentRequest(transaction) },
  })

export const readTransactionId = (answer: ApiResponse) => readId(getValueUsingKey('data.transactionId', answer))
