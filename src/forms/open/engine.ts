import { readOwn } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { judge } from '@/network/judge'
import { AppCache } from '@/store/preferences'
import { createFields } from './fields'
import { createFocus } from './focus'
import { createLookups } from './lookups'
import type { CallResult, FormOptions } from './host'
import type { PageConfiguration, SavedData } from '../page/types'

type Use = (answered: CallResult) => void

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
  const focus = createFocus()
  const lookups = createLookups(fields)
  let recordChanges = AppCache.get('Key_RefreshRecentTransaction')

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
  const refreshLookups = () => isOpen() && lookups.refresh()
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
    if (!focus.current()) refreshLookups()
  }

  const submitWaitsFor = new Set<Promise<unknown>>()
  return {
    fields,
    focus,
    lookups,
    page: () => page,
    /** The same page in another language, or with other defaults. */
    setPage(next: PageConfiguration) {
      page = next
      fields.configure(next, host.isBoundAnew)
    },
    /** Answers that bring values of fields. */
    submitWaitsFor,
    /** A submit waits for this answer. */
    holdSubmit(answer: Promise<unknown>) {
      submitWaitsFor.add(answer)
      void answer.then(() => submitWaitsFor.delete(answer))
    },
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
      submitWaitsFor.clear()
      lookups.clear()
    },
    isOpen,
    /** Returns whether records of the bank have changed since the last call, or since the form was made. */
    hasNewRecords() {
      const last = recordChanges
      recordChanges = AppCache.get('Key_RefreshRecentTransaction')
      return recordChanges !== last
    },
    refreshLookups,
    watchOpening,
    /** Whoever was quicker than the screen's effects has begun in this same opening. */
    open() {
      opening ??= {}
    },
    close() {
      opening = undefined
      submitWaitsFor.clear()
    },
  }
}

export type Engine = ReturnType<typeof createEngine>
