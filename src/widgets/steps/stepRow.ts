import type { Sent, StepRules } from '@/banking/steps/rules'
import type { Id } from '@/core/values/readers'
import type { FormOptions } from '@/forms/open/host'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { ReceiptSurroundings } from '../receipt/context'

/** The user's progress in a flow. */
export type Flow = Readonly<{
  /** The position of the visible step, and of the one that was visible before it. */
  position: number
  from: number
  /** The last request and answer of each completed step. */
  sent: readonly Sent[]
}>

/** What a flow offers to the form of a step. */
type FlowActions = Readonly<{
  /** Of the steps before this one. */
  sent: Flow['sent']
  /** Has the bank send the OTP with this id again. */
  resend(call: Readonly<{ url: string; method: string }>, transactionId?: Id): Promise<void>
  /** Posts the request of a link on the page. This doesn't complete the step. */
  callLink(url: string, data: FormRequest): Promise<void>
}>

type Pages = readonly PageConfiguration[]

/** One flow of steps. */
export type StepRow = StepRules &
  Readonly<{
    /** Id of the bank's page, which the screen's `page_id` may replace; or the page itself, if the app contains it. */
    page: string | object
    /** Reads the page as one step, even if it contains a list of steps. */
    isSingle?: true
    /** The app logs in itself, as the user can't yet: for the steps, or ("shared") for all requests of the screen. */
    needsAppToken?: true | 'shared'
    /** A request whose answer the steps need before the first one is visible. */
    asks?(steps: Pages): (() => Promise<ApiResponse>) | undefined
    /** Fills known values and the answer to `asks` into a step. */
    fill?(page: PageConfiguration, answer: ApiResponse | undefined): PageConfiguration
    /** Fills the requests and answers of earlier steps into a step. */
    fillLater?(page: PageConfiguration, before: readonly Sent[]): PageConfiguration
    /** A request whose answer this step needs before it can be sent. It runs while the user fills in the step. */
    needs?(page: PageConfiguration, position: number): (() => Promise<ApiResponse>) | undefined
    /** Clears each step that the user leaves, even if it was sent. */
    forgets?: true
    options?(actions: FlowActions): FormOptions
    hasNoTitle?: true
    /** The message after an accepted step has a second button, which leaves the user at this step. */
    canStay?: true
    /** The header has a button that opens the home screen. */
    hasHome?: true
    surroundings?: ReceiptSurroundings
    /** Runs whenever the visible step changes, and returns its cleanup, like an effect. */
    follow?(flow: Flow, steps: Pages): (() => void) | void
    /** What Back does at the first step, instead of closing the screen. */
    leave?(): void
  }>
