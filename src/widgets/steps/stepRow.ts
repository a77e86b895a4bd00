import type { Sent, StepRules } from '@/banking/steps/rules'
import type { FormOptions } from '@/forms/open/host'
import type { FormRequest, PageConfiguration } from '@/forms/page/types'
import type { ApiResponse } from '@/network/types'
import type { ReceiptSurroundings } from '../receipt/context'

/** How far a flow has come. */
export type Flow = Readonly<{
  /** The step that shows, and the one that showed before it, counted from 0. */
  place: number
  from: number
  /** What each step that was passed has sent last. */
  sent: readonly Sent[]
}>

/** What the form of a step may ask of its flow. */
type FlowActions = Readonly<{
  /** By the steps before it. */
  sent: Flow['sent']
  /** Of the app itself, for flows of people who can't log in. */
  accessToken: string
  /** Posts for a link on the page. Its answer leads no step on. */
  callLink(url: string, data: FormRequest): Promise<void>
}>

type Pages = readonly PageConfiguration[]

/** One flow of steps. */
export type StepRow = StepRules &
  Readonly<{
    /** Id of the bank's page, unless the screen is opened with another one; or the page itself, if the app brings it. */
    page: string | object
    /** The page is one step, whatever it holds. */
    isSingle?: true
    /** The app logs in for itself, where nobody has yet: for the steps alone, or for all that is asked from there on. */
    needsAppToken?: true | 'shared'
    /** What else the steps ask the bank for before the first one shows. */
    asks?(steps: Pages): (() => Promise<ApiResponse>) | undefined
    /** Puts what is known into a step, and what was asked for. */
    fill?(page: PageConfiguration, answer: ApiResponse | undefined): PageConfiguration
    /** Does so with what the steps before it have sent and brought. */
    fillLater?(page: PageConfiguration, before: readonly Sent[]): PageConfiguration
    /** What must be known before this step can be sent. Asked while the user fills it in. */
    needs?(page: PageConfiguration, place: number): (() => Promise<ApiResponse>) | undefined
    /** A step that shows again has forgotten what was typed, also if it was sent. */
    forgets?: true
    options?(actions: FlowActions): FormOptions
    hasNoTitle?: true
    /** A button in the header leads home. */
    hasHome?: true
    surroundings?: ReceiptSurroundings
    /** Hears of each move. Gives what is to be done once that is over. */
    follow?(flow: Flow, steps: Pages): (() => void) | void
    /** What Back does at the first step, if not close the screen. */
    leave?(): void
  }>
