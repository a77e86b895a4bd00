import { readOwn } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import type { Field } from './field'
import { createFields } from './fields'
import type { CallResult, FormOptions } from './host'
import type { ChoiceItem } from '../options/choiceOptions'
import { prefixedValue, sentValue } from '../request/buildRequest'
import { requestKey } from '../page/requestKey'
import { fieldToSend } from '../page/fieldToSend'
import type { PageConfiguration, SavedData } from '../page/types'
import type { Snapshot } from './snapshot'

/** Where a list comes from. The newest source of a list counts, and is asked again by "Try Again". */
export type ListSource = Readonly<{
  call: (tell: LookupParams['read']) => ApiCallOptions
  /** Done anew in another language. */
  parse: (answer: ApiResponse) => readonly ChoiceItem[]
  /** What else follows from the answer, or from its failure. */
  use?: (answer: ApiResponse | undefined) => void
  /** Whether other fields would lack a value without it. */
  isNeeded?: () => boolean
  /** The choice that has brought the list. */
  chosenIn?: Field
  /** The wallet that is chosen again if the list has it. */
  wanted?: ChoiceItem
}>

/** What the bank was told under a name. */
export type ParamValue = Readonly<{
  value: unknown
  /** The field that spoke: several may have the name. */
  by?: Field
  /** The fields from which the value had followed. */
  from: readonly Field[]
}>

/** What a call says of other fields, by their names. */
export type LookupParams = Readonly<{
  values: ReadonlyMap<string, ParamValue>
  read: (name: string) => unknown
  /** The fields because of which the bank would be told something else by now. */
  changedBy: () => readonly Field[]
}>

/** What was asked of the bank, and is asked again if other fields have changed the question. */
type Asked = Readonly<{
  telling: LookupParams
  /** `isOld`: the bank may answer the same question in another way by now. */
  renew: (isOld?: boolean) => void
}>

/** Asks the bank for the values that a choice brings into other fields, or for the balances below wallets. */
export type Errand = Asked & Readonly<{ again: () => void }>

/** The bank's word on a typed value. It may have got lost, or be outdated because the value has changed since. */
export type RemoteValidation = {
  value: string
  state: 'running' | 'answered' | 'lost' | 'outdated'
  done: Promise<void>
}

type Use = (answered: CallResult) => void

/** As much of an input as the form needs. */
export type Focusable = Readonly<{ focus: () => void }>

/** A press that sends the page. The user may think better of it until the screen has got the page. */
export type Submission = {
  /** What the user saw as they pressed. */
  readonly snapshot: Snapshot
  /** The number of what they had done last. */
  readonly userAction: number
  isSubmitted: boolean
}

type Now = {
  submission: Submission | undefined
  /** In milliseconds of `performance.now()`. */
  lockedUntil: number
  /** Whether a link's call is under way. */
  isCalling: boolean
  /** The text field that the user is in. */
  focused: Field | undefined
  /** How often records had changed when the lists were asked for. */
  recordChanges: number
  /** How to bring the first mistake into sight, as long as the page is drawn. */
  scrollToError?: () => void
}

/** Screens put their data into a new record each time that they are drawn. */
const isSameRecord = (one: SavedData = {}, other: SavedData = {}) =>
  Object.keys(one).length === Object.keys(other).length &&
  Object.entries(one).every(([name, value]) => Object.is(value, readOwn(other, name)))

/** What the parts of an open form share: its fields, its screen and its way to the bank. */
export function createEngine(firstPage: PageConfiguration, options: FormOptions) {
  let page = firstPage
  let host = options
  const answers = options.answerCache ?? new Map<string, Promise<CallResult>>()
  /** Another record each time that the form opens; none while it is closed. */
  let opening: object | undefined = {}
  const fields = createFields(page, () => host.savedData ?? {})

  const callHost = (call: ApiCallOptions) => (host.callAPI ?? callAPI)(call)

  /**
   * A list that can't be had says so itself; for all else the user gets an alert. Nobody hears of a closed form: the
   * login whose end its late answer tells may not be the present one.
   */
  async function send(call: ApiCallOptions, isList: boolean): Promise<CallResult> {
    const answer = await callHost(call)
    const judges = (opening && host.validateResponse) ?? ((one) => judge(one, { isList }).accepted)
    return { answer, isAccepted: answer !== undefined && judges(answer, { isList }) }
  }

  /** Fields only read. A lost answer to one of them is never a payment in doubt. */
  const read = (call: ApiCallOptions) => send({ ...call, changes: false }, true)

  /**
   * Accepted answers are kept while the screen is open, until something is paid or a record has changed: a paid bill is
   * in no list any more.
   */
  function readOnce(call: ApiCallOptions) {
    const key = JSON.stringify([call.url, call.method, call.request, AppCache.get('Key_RefreshRecentTransaction')])
    const kept = answers.get(key)
    if (kept) return kept
    const sent = read(call)
    answers.set(key, sent)
    void sent.then(({ isAccepted }) => isAccepted || answers.delete(key))
    return sent
  }

  const isOpen = () => opening !== undefined
  /** Tells whether the form has stayed open since, without a reset. */
  function watchOpening() {
    const seen = opening
    return () => seen !== undefined && seen === opening
  }

  /** Hands the answer over, for writing all at once. One that outlives its form reaches nobody. */
  async function applyAnswer(sent: Promise<CallResult>, use: Use) {
    const isStillOpen = watchOpening()
    const why = fields.currentCause()
    const answered = await sent
    if (!isStillOpen()) return
    fields.batch(() => use(answered), why)
    // What it has brought, such as a customer's id, may call for another list. Half a text calls for none.
    if (!now.focused) refreshLookups()
  }

  /** The field in sight that a request means: to the bank, "mobile_#1" and "mobile_#2" are both "mobile". */
  const findByRequestName = (name: string) =>
    fieldToSend([
      ...fields.findAllVisible(name),
      ...fields.all.filter(
        ({ isVisible, options: { name: own } }) =>
          isVisible && own !== undefined && own !== name && requestKey(own) === name,
      ),
    ])

  /** The value in the field of this name, as a submit would say it. */
  function requestValueOf(name: string) {
    const field = findByRequestName(name)
    return field && prefixedValue(field)
  }
  /** The same as lists are asked for by it: a number without its prefix. */
  function listedBy(name: string) {
    const field = findByRequestName(name)
    return field && sentValue(field)
  }

  const sources = new Map<string, ListSource & Asked>()
  const toldLists = new Map<string, () => readonly ChoiceItem[]>()
  const errands = new Map<Field, Errand>()
  const validations = new Map<Field, RemoteValidation>()
  const linkAnswers = new Map<Field, () => void>()
  const submitWaitsFor = new Set<Promise<unknown>>()
  /** What was asked about another customer, or another amount, is asked again. */
  function refreshLookups() {
    if (isOpen()) fields.batch(() => [...sources.values(), ...errands.values()].forEach(({ renew }) => renew()))
  }
  const now: Now = {
    submission: undefined,
    isCalling: false,
    lockedUntil: 0,
    focused: undefined,
    recordChanges: AppCache.get('Key_RefreshRecentTransaction'),
  }
  function dropSubmission() {
    if (!now.submission?.isSubmitted) now.submission = undefined
  }
  return {
    fields,
    findByRequestName,
    requestValueOf,
    listedBy,
    page: () => page,
    /** The same page in another language, or with other defaults. */
    setPage(next: PageConfiguration) {
      page = next
      fields.configure(next, host.isBoundAnew)
    },
    /** Where each list was last asked for. */
    sources,
    /** Of lists that came with other answers: how to read them anew in another language. */
    toldLists,
    /** Of each choice, the newest one. */
    errands,
    /** The last check of each field. */
    validations,
    /** Forgets what the bank has said to a field's link, once the page says something else than it was asked about. */
    linkAnswers,
    /** Answers that bring values of fields. */
    submitWaitsFor,
    /** A submit waits for this answer. */
    holdSubmit(answer: Promise<unknown>) {
      submitWaitsFor.add(answer)
      void answer.then(() => submitWaitsFor.delete(answer))
    },
    /** Those of the fields that are drawn and take the cursor. */
    inputs: new Map<Field, Focusable>(),
    now,
    /** The last press doesn't count any more, unless the screen has got the page already. */
    dropSubmission,
    host: () => host,
    savedData: () => host.savedData ?? {},
    setHost(next: FormOptions) {
      const isSame = isSameRecord(next.savedData, host.savedData)
      host = isSame ? { ...next, savedData: host.savedData } : next
      if (!isSame) fields.refresh()
    },
    /** As the screen does it, for what draws a field. The form itself hears no answer. */
    callAPI: callHost,
    query: (call: ApiCallOptions, use: Use) => applyAnswer(read(call), use),
    queryCached: (call: ApiCallOptions, use: Use) => applyAnswer(readOnce(call), use),
    /** For what the user asks of the bank, which may change something there. */
    mutate: (call: ApiCallOptions, use: Use) => applyAnswer(send(call, false), use),
    /** What was asked for concerns nobody any more. */
    reset() {
      opening &&= {}
      dropSubmission()
      submitWaitsFor.clear()
      sources.clear()
      toldLists.clear()
      errands.clear()
      validations.clear()
      linkAnswers.clear()
    },
    isOpen,
    refreshLookups,
    watchOpening,
    /** Whoever was quicker than the screen's effects has begun in this same opening. */
    open() {
      opening ??= {}
    },
    close() {
      opening = undefined
      dropSubmission()
      for (const check of validations.values()) if (check.state === 'running') check.state = 'lost'
      submitWaitsFor.clear()
    },
  }
}

export type Engine = ReturnType<typeof createEngine>
