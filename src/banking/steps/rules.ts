import { overlay, readOwn } from '@/core/values/objects'
import { readId } from '@/core/values/readers'
import type { TranslationKey } from '@/localisation/strings'
import type { FormRequest, OpenField, PageConfiguration, PageSubmitConfiguration } from '@/forms/page/types'
import type { RequestType } from '@/store/requests'

/** The request of a step, and the `data` of the answer with which the user could go on. */
export type Sent = Readonly<{ request: FormRequest; data?: unknown }>

/** A step that the user submits. */
export type Step = Readonly<{
  page: PageConfiguration
  /** The values of its form. */
  request: FormRequest
  isLast: boolean
  /** The steps before it, each with its last request. */
  before: readonly Sent[]
  /** The `data` that the flow has loaded before its steps. */
  needed?: unknown
  fields?: readonly OpenField[]
}>

/** All that a flow has sent, including its last step. */
export type Passed = Readonly<{
  sent: readonly Sent[]
  /** The token of the app's own login. */
  accessToken: string
  /** The bank's page, which may have more options beside its steps. */
  layout: unknown
}>

type Params = Readonly<Record<string, unknown>>

/** What happens after the last step. */
export type End =
  /** Another screen opens. With "open", Back leads from there to this step; with "leave", it replaces this screen. */
  | Readonly<{ to: 'open' | 'leave'; route: string; params?: Params }>
  /**
   * Another screen shows the result, or with "inside" this one, which then closes after these seconds. `says` replaces the
   * message for the bank's code.
   */
  | Readonly<{ to: 'result'; route: string; says?: TranslationKey }>
  | Readonly<{ to: 'inside'; route: string; seconds: number }>
  /**
   * An agent has registered a person. `next` offers to register another one: `level` is the bank's name for such
   * people, and `firstForm` the route key of the first form.
   */
  | Readonly<{ to: 'registered'; says: TranslationKey; next?: Readonly<{ level: string; firstForm: string }> }>
  | Readonly<{ to: 'stay' }>

/** Why the user can't go on, although the bank has accepted the step. They can correct it, unless the screen closes. */
type StopReason = Readonly<{ message: TranslationKey; closes?: true }>

/** The part that differs in the request types GET_…_CONFIGURATION and POST_…_CONFIGURATION. */
type Family<Type = RequestType> = Type extends `POST_${infer Name}_CONFIGURATION`
  ? `GET_${Name}_CONFIGURATION` extends RequestType
    ? Name
    : never
  : never

/** How the steps of a flow are sent, and what happens after the last one. */
export type StepRules = Readonly<{
  requests: Family
  /** "put", for requests that support both POST and PUT. */
  methodType?: 'put'
  /** The first step already creates something. After a lost answer, it may exist when the user tries again. */
  opensAtOnce?: true
  /** Returns what a step sends instead of its form's values, or nothing if the next step opens without a request. */
  sends?(step: Step): FormRequest | undefined
  /** A page with the address "/" sends nothing, and the next screen gets all values. In other flows, "/" is an address. */
  handsOn?: true
  /** Whether a dialog confirms accepted answers, if the page doesn't configure this. */
  hasDialog?: true
  /** Whether a page is the last step, even if others follow it. */
  isEnd?(submitted: PageSubmitConfiguration): boolean
  /** Checks an accepted answer to the step at this position, counted from 0. */
  stops?(place: number, data: unknown): StopReason | undefined
  ends(submitted: PageSubmitConfiguration, hasDialog: boolean, passed: Passed): End
  /** The message after the last step. */
  done: TranslationKey
  /** The message after earlier steps. In flows that have one, the app's texts for the bank's codes aren't used. */
  doneSoFar?: TranslationKey
  /** For a flow that changes the login secret: returns the new secret, if the sent values contain it. */
  newSecret?(all: FormRequest): string | undefined
  /**
   * Returns the screen on which a logged-in user can see the result if the answer to the last step is lost. For a new
   * login secret, and for users who aren't logged in, that is always the login.
   */
  seenAt?(): string | undefined
  /** Runs when the bank has accepted the last step. */
  settles?(): void
}>

/** The values of this step and of all steps before it. */
export const allValuesOf = ({ before, request }: Pick<Step, 'before' | 'request'>): FormRequest =>
  overlay(...before.map((sent) => sent.request), request)

/** The bank's id for what this step has started, or "". */
export const transactionIdOf = (step: Sent | undefined) => readId(readOwn(step?.data, 'transactionId')) ?? ''

/** The bank's id for the last OTP that it has sent, or "". */
export const newestTransactionId = (sent: readonly Sent[]) => sent.map(transactionIdOf).findLast((id) => id !== '')
