import { overlay, readOwn } from '@/core/values/objects'
import { readId } from '@/core/values/readers'
import type { TranslationKey } from '@/localisation/strings'
import type { FormRequest, OpenField, PageConfiguration, PageSubmitConfiguration } from '@/forms/page/types'
import type { RequestType } from '@/store/requests'

/** What a step has sent, and the `data` of the answer that let the user go on. */
export type Sent = Readonly<{ request: FormRequest; data?: unknown }>

/** A step that the user sends. */
export type Step = Readonly<{
  page: PageConfiguration
  /** What its form gives. */
  request: FormRequest
  isLast: boolean
  /** The steps before it, each as it was sent last. */
  before: readonly Sent[]
  /** The `data` of what the flow had to ask for before. */
  needed?: unknown
  fields?: readonly OpenField[]
}>

/** All that a flow has sent, its last step included. */
export type Passed = Readonly<{
  sent: readonly Sent[]
  /** The app's own. */
  accessToken: string
  /** What the bank's page says beside its steps. */
  layout: unknown
}>

type Params = Readonly<Record<string, unknown>>

/** What follows on the last step. */
export type End =
  /** Back leads to this step from what opens above it, but never from what takes its place. */
  | Readonly<{ to: 'open' | 'leave'; route: string; params?: Params }>
  /** The result is told by a screen of its own, or in place of the form; that closes by itself after these seconds. */
  | Readonly<{ to: 'result'; route: string }>
  | Readonly<{ to: 'inside'; route: string; seconds: number }>
  /** Somebody has been registered. The next one, if the bank has a name for them, begins at the form of this key. */
  | Readonly<{ to: 'registered'; says: TranslationKey; next?: Readonly<{ level: string; firstForm: string }> }>
  | Readonly<{ to: 'stay' }>

/**
 * Why the user gets no further, although the bank has accepted the step. They may mend it, unless the screen closes.
 */
type Stop = Readonly<{ message: TranslationKey; closes?: true }>

/** Named in GET_…_CONFIGURATION and POST_…_CONFIGURATION. */
type Family<Type = RequestType> = Type extends `POST_${infer Name}_CONFIGURATION`
  ? `GET_${Name}_CONFIGURATION` extends RequestType
    ? Name
    : never
  : never

/** How a page with steps is sent, and how it ends. */
export type StepRules = Readonly<{
  requests: Family
  /** "put" for those requests that know both ways. */
  methodType?: 'put'
  /** The first step opens something already: whoever gets no answer may find it there when they try again. */
  opensAtOnce?: true
  /** What a step sends, if not what its form gives. A step that sends nothing leads on. */
  sends?(step: Step): FormRequest | undefined
  /**
   * By the address "/" a page asks for nothing: the next screen sends all that was given. Elsewhere it is an address.
   */
  handsOn?: true
  /** Whether answers are confirmed in a dialog, where the page doesn't say so. */
  hasDialog?: true
  /** Whether a page is the last step, also if others follow on it. */
  isEnd?(submitted: PageSubmitConfiguration): boolean
  /** Looks at an accepted answer of the step at this place, counted from 0. */
  stops?(place: number, data: unknown): Stop | undefined
  ends(submitted: PageSubmitConfiguration, hasDialog: boolean, passed: Passed): End
  /** What the user reads in the end. */
  done: TranslationKey
  /** What they read before that. With it, the bank's codes have no words of their own. */
  doneSoFar?: TranslationKey
  /** For a flow that changes what the user logs in with: the new secret, if all that was sent tells it. */
  newSecret?(all: FormRequest): string | undefined
  /**
   * Where those who are logged in see whether the last step was done, if its answer is lost. A new login secret, and
   * the account of whoever isn't, show at the login.
   */
  seenAt?(): string | undefined
  /** What the phone does once the bank has accepted the last step. */
  settles?(): void
}>

/** All that was given up to this step. */
export const allOf = ({ before, request }: Pick<Step, 'before' | 'request'>): FormRequest =>
  overlay(...before.map((sent) => sent.request), request)

/** By which the bank knows what this step has begun. */
export const transactionIdOf = (step: Sent | undefined) => readId(readOwn(step?.data, 'transactionId')) ?? ''

/** By which it knows the code that it has sent last. */
export const newestIdOf = (sent: readonly Sent[]) => sent.map(transactionIdOf).findLast((id) => id !== '')
