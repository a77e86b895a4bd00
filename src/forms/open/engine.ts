import { readOwn } from '@/core/values/objects'
import { callAPI } from '@/network/callAPI'
import type { ApiCallOptions } from '@/network/callAPI'
import { isRefusal } from '@/network/answer'
import { isRefused, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { createFields } from './fields'
import { createFocus } from './focus'
import { createLookups } from './lookups'
import type { CallResult, FormOptions } from './host'
import type { PageConfiguration, SavedData } from '../page/types'

type Use = (result: CallResult) => void

const NO_VALUES: ApiResponse = { statusCode: 200, responseCode: 1 }

/** Compares the values, since screens make a new record each time that they are drawn. */
const isSameRecord = (one: SavedData = {}, other: SavedData = {}) =>
  Object.keys(one).length === Object.keys(other).length &&
  Object.entries(one).every(([name, value]) => Object.is(value, readOwn(other, name)))

/** What the files of an open form share: its fields, its screen, and the calls to the bank. */
export function createEngine(firstPage: PageConfiguration, options: FormOptions) {
  let page = firstPage
  let host = options
  /** Accepted answers with lists and balances. */
  const answers = new Map<string, Promise<CallResult>>()
  /** A new record each time that the form opens or is reset; none while it is closed. */
  let opening: object | undefined = {}
  const fields = createFields(page, () => host.savedData ?? {})
  const focus = createFocus()
  const lookups = createLookups(fields)
  let recordChanges: number | undefined = AppCache.get('Key_RefreshRecentTransaction')

  const callHost = (call: ApiCallOptions) => (host.callAPI ?? callAPI)(call)

  /**
   * A list shows its own error; other failures show an alert. After the form has closed, nothing is shown: another user
   * may have logged in.
   */
  async function send(call: ApiCallOptions, isList: boolean): Promise<CallResult> {
    const answer = await callHost(call)
    const validate = (opening && host.validateResponse) ?? ((one) => judge(one, { isList }).accepted)
    // Some codes that refuse a list mean that it is empty, but they don't accept a value, such as a customer's number.
    const isAccepted = answer !== undefined && validate(answer, { isList }) && !isRefusal(answer)
    const content = isAccepted ? answer : answer && isRefused(answer) ? NO_VALUES : undefined
    return { answer, isAccepted, content }
  }

  /** For calls that change nothing at the bank, so a lost answer never leaves a payment in doubt. */
  const read = (call: ApiCallOptions) => send({ ...call, changes: false }, true)

  /**
   * Keeps accepted answers while the screen is open, until a payment or a changed record: a paid bill is no longer in
   * its list.
   */
  function readOnce(call: ApiCallOptions) {
    const key = JSON.stringify([call.url, call.method, call.request, AppCache.get('Key_RefreshRecentTransaction')])
    const cached = answers.get(key)
    if (cached) return cached
    const sent = read(call)
    answers.set(key, sent)
    void sent.then(({ isAccepted }) => isAccepted || answers.delete(key))
    return sent
  }

  const isOpen = () => opening !== undefined
  const refreshLookups = () => isOpen() && lookups.refresh()
  /** The returned function checks whether the form has stayed open since then, without a reset. */
  function watchOpening() {
    const current = opening
    return () => current !== undefined && current === opening
  }

  /** Applies an answer in one batch. After the form has closed or was reset, the answer is ignored. */
  async function applyAnswer(sent: Promise<CallResult>, use: Use) {
    const isStillOpen = watchOpening()
    const cause = fields.currentCause()
    const result = await sent
    if (!isStillOpen()) return
    fields.batch(() => use(result), cause)
    // Lookups may depend on the answer, such as on a customer's id. While the user is typing, they wait.
    if (!focus.current()) refreshLookups()
  }

  const submitWaitsFor = new Set<Promise<unknown>>()
  return {
    fields,
    focus,
    lookups,
    page: () => page,
    /** Takes the same page in another language, or with other defaults. */
    setPage(next: PageConfiguration) {
      page = next
      fields.configure(next, host.boundValuesReplaceInput)
    },
    /** Answers that fill fields. A submit waits for them. */
    submitWaitsFor: submitWaitsFor as ReadonlySet<Promise<unknown>>,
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
    /** Sends a call of a widget. The form doesn't use its answer. */
    callAPI: callHost,
    query: (call: ApiCallOptions, use: Use) => applyAnswer(read(call), use),
    queryCached: (call: ApiCallOptions, use: Use) => applyAnswer(readOnce(call), use),
    /** For calls that may change something at the bank. */
    mutate: (call: ApiCallOptions, use: Use) => applyAnswer(send(call, false), use),
    /** After a reset, answers that are still on their way are ignored. */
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
    /** The bank hasn't sent the new records yet, so the next press asks for them again. */
    lacksNewRecords() {
      recordChanges = undefined
    },
    refreshLookups,
    watchOpening,
    /** Called by an effect of the screen. The user may have typed before that, so this keeps the input. */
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
