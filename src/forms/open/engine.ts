import { readOwn } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import type { Field } from './field'
import { createFields } from './fields'
import type { Answered, FormOptions } from './host'
import type { ChoiceItem } from '../options/choiceOptions'
import { prefixedValue, sentValue } from '../request/buildRequest'
import { requestKey } from '../page/requestKey'
import { speakerOf } from '../page/speakerOf'
import type { PageConfiguration, SavedData } from '../page/types'
import type { Sight } from './sight'

/** Where a list comes from. The newest source of a list counts, and is asked again by "Try Again". */
export type Source = Readonly<{
  call: (tell: Telling['tell']) => ApiCallOptions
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
export type Said = Readonly<{
  value: unknown
  /** The field that spoke: several may have the name. */
  by?: Field
  /** The fields from which the value had followed. */
  from: readonly Field[]
}>

/** What a call says of other fields, by their names. */
export type Telling = Readonly<{
  told: ReadonlyMap<string, Said>
  tell: (name: string) => unknown
  /** The fields because of which the bank would be told something else by now. */
  changedBy: () => readonly Field[]
}>

/** What was asked of the bank, and is asked again if other fields have changed the question. */
type Asked = Readonly<{
  telling: Telling
  /** `isOld`: the bank may answer the same question in another way by now. */
  renew: (isOld?: boolean) => void
}>

/** Asks the bank for the values that a choice brings into other fields, or for the balances below wallets. */
export type Errand = Asked & Readonly<{ again: () => void }>

/** The bank's word on a typed value. It may have got lost, or be outdated because the value has changed since. */
export type Check = { value: string; state: 'running' | 'answered' | 'lost' | 'outdated'; done: Promise<void> }

type Use = (answered: Answered) => void

/** As much of an input as the form needs. */
export type CursorPlace = Readonly<{ focus: () => void }>

/** A press that sends the page. The user may think better of it until the screen has got the page. */
export type Submission = {
  /** What the user saw as they pressed. */
  readonly seen: Sight
  /** The number of what they had done last. */
  readonly act: number
  isHandedOver: boolean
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
  scrollToMistake?: () => void
}

/** Screens put their data into a new record each time that they are drawn. */
const isSameRecord = (one: SavedData = {}, other: SavedData = {}) =>
  Object.keys(one).length === Object.keys(other).length &&
  Object.entries(one).every(([name, value]) => Object.is(value, readOwn(other, name)))

/** What the parts of an open form share: its fields, its screen and its way to the bank. */
export function createEngine(firstPage: PageConfiguration, options: FormOptions) {
  let page = firstPage
  let given = options
  const answers = options.answers ?? new Map<string, Promise<Answered>>()
  /** Another record each time that the form opens; none while it is closed. */
  let opening: object | undefined = {}
  const fields = createFields(page, () => given.savedData ?? {})

  const ask = (call: ApiCallOptions) => (given.callAPI ?? callAPI)(call)

  /**
   * A list that can't be had says so itself; for all else the user gets an alert. Nobody hears of a closed form: the
   * login whose end its late answer tells may not be the present one.
   */
  async function send(call: ApiCallOptions, isList: boolean): Promise<Answered> {
    const answer = await ask(call)
    const judges = (opening && given.validateResponse) ?? ((one) => judge(one, { isList }).accepted)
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
  async function hear(sent: Promise<Answered>, use: Use) {
    const isStillOpen = watchOpening()
    const why = fields.presentCause()
    const answered = await sent
    if (!isStillOpen()) return
    fields.change(() => use(answered), why)
    // What it has brought, such as a customer's id, may call for another list. Half a text calls for none.
    if (!now.focused) renewAnswers()
  }

  /** The field in sight that a request means: to the bank, "mobile_#1" and "mobile_#2" are both "mobile". */
  const findSent = (name: string) =>
    speakerOf([
      ...fields.findAllSeen(name),
      ...fields.all.filter(
        ({ isShown, options }) => isShown && options.name !== name && requestKey(options.name ?? '') === name,
      ),
    ])

  /** The value in the field of this name, as a submit would say it. */
  function sentValueOf(name: string) {
    const field = findSent(name)
    return field && prefixedValue(field)
  }
  /** The same as lists are asked for by it: a number without its prefix. */
  function listedBy(name: string) {
    const field = findSent(name)
    return field && sentValue(field)
  }

  const sources = new Map<string, Source & Asked>()
  const toldLists = new Map<string, () => readonly ChoiceItem[]>()
  const errands = new Map<Field, Errand>()
  const checks = new Map<Field, Check>()
  const linked = new Map<Field, () => void>()
  const awaited = new Set<Promise<unknown>>()
  /** What was asked about another customer, or another amount, is asked again. */
  function renewAnswers() {
    if (isOpen()) fields.change(() => [...sources.values(), ...errands.values()].forEach(({ renew }) => renew()))
  }
  const now: Now = {
    submission: undefined,
    isCalling: false,
    lockedUntil: 0,
    focused: undefined,
    recordChanges: AppCache.get('Key_RefreshRecentTransaction'),
  }
  function dropPress() {
    if (!now.submission?.isHandedOver) now.submission = undefined
  }
  return {
    fields,
    findSent,
    sentValueOf,
    listedBy,
    page: () => page,
    /** The same page in another language, or with other defaults. */
    turn(next: PageConfiguration) {
      page = next
      fields.configure(next, given.isBoundAnew)
    },
    /** Where each list was last asked for. */
    sources,
    /** Of lists that came with other answers: how to read them anew in another language. */
    toldLists,
    /** Of each choice, the newest one. */
    errands,
    /** The last check of each field. */
    checks,
    /** Forgets what the bank has said to a field's link, once the page says something else than it was asked about. */
    linked,
    /** Answers that bring values of fields. */
    awaited,
    /** A submit waits for this answer. */
    holdSubmit(answer: Promise<unknown>) {
      awaited.add(answer)
      void answer.then(() => awaited.delete(answer))
    },
    /** Those of the fields that are drawn and take the cursor. */
    inputs: new Map<Field, CursorPlace>(),
    now,
    /** The last press doesn't count any more, unless the screen has got the page already. */
    dropPress,
    given: () => given,
    savedData: () => given.savedData ?? {},
    give(next: FormOptions) {
      const isSame = isSameRecord(next.savedData, given.savedData)
      given = isSame ? { ...next, savedData: given.savedData } : next
      if (!isSame) fields.refresh()
    },
    /** As the screen does it, for what draws a field. The form itself hears no answer. */
    callAPI: ask,
    ask: (call: ApiCallOptions, use: Use) => hear(read(call), use),
    askOnce: (call: ApiCallOptions, use: Use) => hear(readOnce(call), use),
    /** For what the user asks of the bank, which may change something there. */
    act: (call: ApiCallOptions, use: Use) => hear(send(call, false), use),
    /** What was asked for concerns nobody any more. */
    forget() {
      opening &&= {}
      dropPress()
      awaited.clear()
      sources.clear()
      toldLists.clear()
      errands.clear()
      checks.clear()
      linked.clear()
    },
    isOpen,
    renewAnswers,
    watchOpening,
    /** Whoever was quicker than the screen's effects has begun in this same opening. */
    open() {
      opening ??= {}
    },
    close() {
      opening = undefined
      dropPress()
      for (const check of checks.values()) if (check.state === 'running') check.state = 'lost'
      awaited.clear()
    },
  }
}

export type Engine = ReturnType<typeof createEngine>
