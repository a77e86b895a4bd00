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

/** The functions and data that a payment gets from its screen. */
export type PaymentHost = Readonly<{
  /** The user whose wallets pay. */
  userIdentifier: string
  confirm(question: Question): Promise<boolean>
  /** Once the screen has closed, no further step runs. */
  isOpen(): boolean
  /** Shows that the payment is in progress until the bank answers. `url` is the address that it was sent to. */
  withPaymentProgress(answer: Promise<ApiResponse>, url: string): Promise<ApiResponse>
  refuse?: Refuse
}>

/** What happens when the steps of a payment stop. */
export type NextAction =
  | Outcome
  /** The user confirms the payment or types an OTP on another page. */
  | Readonly<{ to: 'ask'; view: 'confirm' | 'otp'; transaction: Transaction }>
  /** Nothing is sent to the bank. The next screen gets the values. */
  | Readonly<{ to: 'forward'; next: NextScreen }>

export type StepContext = Readonly<{
  page: PaymentPage
  transaction: Transaction
  host: PaymentHost
  /** What the user has submitted on the page of this step. */
  pageRequest?: FormRequest
}>

/** Returns the transaction for the next step, or the action with which the steps stop. */
export type PaymentStep = (context: StepContext) => Promise<Transaction | NextAction>

/** Sends a call that moves no money. If its answer is lost, the call has failed and may be sent again. */
export const query = ({ method = 'POST', ...call }: ApiCallOptions) => callAPI({ ...call, method, changes: false })

/** The body of the calls that a payment sends, with what the page adds to it. */
export const requestBody = ({ page, transaction }: StepContext) =>
  generateRequest({
    config: page.page_submit_configuration.extra_custom_request,
    request: { data: sentRequest(transaction) },
  })

export const readTransactionId = (answer: ApiResponse) => readId(getValueUsingKey('data.transactionId', answer))
