import { plainWords } from '@/core/text/markup'
import { getScreenAndParams } from '@/core/records/configured'
import { isObjectEmpty } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { ActivitySocket } from '@/network/socket'
import { announceAlert } from '@/platform/screen/announce'
import { AppCache } from '@/store/preferences'
import { awaitValidations, unvalidatedFields } from './remoteValidation'
import { buildRequest, isPressedAmong, sentValue } from '../request/buildRequest'
import { spokenName } from '../request/spokenFields'
import { asksForSecret } from '../page/asksForSecret'
import { sameValue } from '../page/choices'
import type { Engine } from './engine'
import { sendFiles } from './files'
import { isSuggestion, activeValue } from './field'
import type { Field } from './field'
import { currentRows } from './currentRows'
import { enteredNames } from './enteredNames'
import { finishEditing } from './blur'
import { hasFailedLookup, retryFailedLookups } from './lists'
import type { FormRequest, FormSubmitOptions, FormSubmitPayload } from '../page/types'
import { renewLists } from './renewLists'
import { perForm } from './perForm'
import { changedSince, takeSnapshot } from './snapshot'
import type { Snapshot } from './snapshot'
import { validateComponents } from './validateComponents'

/** A press that sends the page. Until the screen has the page, the user may change their mind. */
type Submission = {
  /** What the user saw as they pressed. */
  readonly snapshot: Snapshot
  /** The number of the user's last action before it. */
  readonly userAction: number
  isSubmitted: boolean
}

/** `hasCursor` says whether the cursor is there already, so that screen readers say the error by themselves. */
export type ScrollToError = (hasCursor: boolean) => void

type SubmitState = {
  submission?: Submission
  /** In milliseconds of `performance.now()`. */
  lockedUntil: number
  /** How to scroll to the first error, while the page is drawn. */
  scrollToError?: ScrollToError
}
const stateOf = perForm((): SubmitState => ({ lockedUntil: 0 }))

export function onScrollToError(engine: Engine, scrollToError: ScrollToError) {
  const state = stateOf(engine)
  state.scrollToError = scrollToError
  return () => {
    state.scrollToError = undefined
  }
}

/** What the screen gets of the page. `rows` may also be the fields as they were before. */
function payloadOf({ page, fields, host }: Engine, options: FormSubmitOptions, rows = fields.rows): FormSubmitPayload {
  const { buttonName = '', cleanPwd = false, isDelete = false, customCall = false } = options
  const userIdentifier = host().userIdentifier ?? AppCache.get('LOGINUSERNAME')
  const requests = buildRequest(rows, { pageId: page().page_id, userIdentifier, buttonName })
  return {
    ...requests,
    buttonName,
    cleanPwd,
    isDelete,
    customCall,
    enteredNames: enteredNames(rows.flat()),
    fields: currentRows(rows).flat().filter(isPressedAmong(rows.flat(), buttonName)),
  }
}

/** The request that a submit would send now. */
export const getSubmitRequest = (engine: Engine): FormRequest => payloadOf(engine, {}).request

/** Opens another page after the user has answered a question with "yes". */
async function openConfirmed({ host }: Engine, question: NonNullable<FormSubmitOptions['showConfirm']>) {
  const { message = '', btnYes, btnNo, page_id, screen = '' } = question
  const { confirm, openRoute, savedData } = host()
  if (!(await confirm?.({ message, btnYes, btnNo }))) return
  openRoute?.(screen, isObjectEmpty(getScreenAndParams(screen).paramsObj) ? { page_id, savedData } : {})
}

/** Removes blanks around texts, as the page is sent without them. */
const trim = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) {
      const value = sentValue(field)
      if (value !== field.options.updatedValue)
        fields.setValue(field, 'user', { value }, (activeValue(field) ?? field).cause)
    }
  })

/** Clears the OTPs; with `hasFailed`, the codes that submit automatically. */
function clearCodes({ fields }: Engine, hasFailed: boolean) {
  const codes = fields.all.filter(
    ({ input_type, isVisible, options }) => isVisible && (hasFailed ? options.isDirectSubmit : input_type === 'otp'),
  )
  // An optional code that the user has left blank isn't theirs, so `clearSecrets` doesn't ask for it later.
  for (const field of codes.filter(({ options }) => !isEmpty(options.updatedValue))) {
    const { error } = field.options
    fields.batch(() => fields.setValue(field, 'user', { value: '' }))
    // Keep the error: it is about the cleared code.
    fields.batch(() => fields.patch(field, { error }))
  }
}

const renewCaptchas = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) {
      const { captchasSpent = 0 } = field.options
      if (field.input_type === 'captcha') fields.patch(field, { captchasSpent: captchasSpent + 1 })
    }
  })

/** Moves the cursor to the first error, and scrolls there: the error stands below its field, maybe out of sight. */
function showFirstError(engine: Engine) {
  const { fields, focus } = engine
  const first = fields.all.find(
    ({ input_type, isVisible, options }) => isVisible && input_type !== 'hidden' && options.error !== undefined,
  )
  if (!first) return
  // First the error has to be drawn, and the Return key has to take the cursor away.
  setTimeout(() => {
    const { error = '', isDisabled } = first.options
    const input = isDisabled ? undefined : focus.inputOf(first)
    // When a field gets the cursor, the screen reader reads its error.
    if (!input || focus.current() === first) {
      announceAlert([spokenName(first), plainWords(error)].filter(Boolean).join(', '))
    }
    input?.focus()
    stateOf(engine).scrollToError?.(input !== undefined)
  })
}

/** Repeats failed and outdated lookups. Returns whether the submit has to wait for answers of the bank. */
function requestMissingAnswers(engine: Engine) {
  engine.refreshLookups()
  renewLists(engine)
  retryFailedLookups(engine)
  return engine.submitWaitsFor.size > 0 || unvalidatedFields(engine).length > 0
}

/**
 * Waits for all answers of the bank. A filled value may need a validation, and the answer to a validation may fill a
 * choice, or change its price.
 */
async function awaitAnswers(engine: Engine) {
  const { submitWaitsFor, isOpen } = engine
  do {
    while (submitWaitsFor.size > 0 && isOpen()) await Promise.all(submitWaitsFor)
    await awaitValidations(engine)
    engine.refreshLookups()
  } while (submitWaitsFor.size > 0 && isOpen())
}

/** Shows on the pressed button that the submit is running. */
function showLoading({ fields }: Engine, { buttonName }: FormSubmitOptions) {
  const buttons = fields.all.filter(({ input_type }) => input_type === 'button')
  const pressed = buttons.filter(({ options }) => sameValue(options.defaultValue, buttonName))
  fields.batch(() =>
    (pressed.length > 0 ? pressed : buttons).forEach((button) => fields.patch(button, { status: 'loading' })),
  )
}

const resetButtons = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) if (field.input_type === 'button') fields.patch(field, { status: undefined })
  })

/** Whether the page may be sent: it has no errors, and the values of its choices were loaded. */
function isValid(engine: Engine) {
  const { fields } = engine
  const hasNoErrors = validateComponents(engine)
  const incomplete = fields.all.filter((field) => hasFailedLookup(engine, field))
  fields.batch(() => incomplete.forEach((field) => fields.patch(field, { error: text('error.message.serverError2') })))
  return hasNoErrors && incomplete.length === 0
}

/** For how long taps are ignored after a change of the page, in milliseconds, so that the user can read it. */
const PAUSE = 500
/** For how long taps are ignored after the page was sent, so that a second tap doesn't send it again. */
const LOCK = 2500

/** Whether the confirmation shows the field's new value: it has a line that the old value wouldn't give. */
function isOnConfirmation(engine: Engine, { snapshot }: Submission, options: FormSubmitOptions, field: Field) {
  const { fields, host } = engine
  const linesOf = (rows?: typeof fields.rows) => host().confirmationLines?.(payloadOf(engine, options, rows)) ?? []
  const before = fields.rows.map((row) => row.map((one) => (one === field ? { ...one, ...snapshot.get(one) } : one)))
  const oldLines = linesOf(before)
  return linesOf().some((line) => !oldLines.includes(line))
}

/** Whether the press may send money, or a PIN. */
const isRisky = (engine: Engine, options: FormSubmitOptions) =>
  engine.host().confirmationLines?.(payloadOf(engine, options)) !== undefined ||
  engine.fields.all.some((field) => field.isVisible && asksForSecret(field))

/**
 * The changes since the press that the user has to read before money or a PIN is sent, without those that the confirmation
 * shows. They must always see a suggestion in the form first. On other pages, only a user who is still typing stops the page.
 */
function unreadChanges(engine: Engine, submission: Submission, options: FormSubmitOptions) {
  if (!isRisky(engine, options) && !isCorrected(submission)) return []
  return changedSince(submission.snapshot).filter(
    (field) => isSuggestion(field) || !(options.isAutomatic || isOnConfirmation(engine, submission, options, field)),
  )
}

/** Shows a message at each changed field. Returns whether there is any. The next press sends the page. */
function showChanges(engine: Engine, changed: readonly Field[]) {
  const { fields, host } = engine
  if (changed.length === 0) return false
  const visible = changed.filter(({ isVisible }) => isVisible)
  const error = text('common.hasChanged')
  fields.batch(() => visible.forEach((field) => fields.patch(field, { error })))
  // Hidden fields can't show the message.
  if (visible.length === 0) host().showToast?.(error)
  stateOf(engine).lockedUntil = performance.now() + PAUSE
  return true
}

/**
 * After the user has closed the alert about a refusal, the next press counts soon, and the cursor goes to the PIN or code that
 * was cleared. Does nothing if they have left the step.
 */
async function continueAfterAlert(engine: Engine, { snapshot }: Submission) {
  const { fields, focus, host, isOpen } = engine
  if (!(await host().untilAlertClosed?.()) || !isOpen() || !host().onSubmit) return
  stateOf(engine).lockedUntil = performance.now() + PAUSE
  const isCleared = (field: Field) =>
    isEmpty(field.options.updatedValue) && !isEmpty(snapshot.get(field)?.options.updatedValue)
  const secret = fields.all.find((field) => field.isVisible && asksForSecret(field) && isCleared(field))
  if (secret) focus.inputOf(secret)?.focus()
}

async function send(engine: Engine, options: FormSubmitOptions, submission: Submission) {
  const { cleanPwd, isDelete, isBiometric, password, pos } = options
  const { host, page } = engine
  const state = stateOf(engine)
  const isCurrent = () => state.submission === submission
  const skipsValidation = isBiometric || host().isQRCode || isDelete || pos?.enabled
  finishEditing(engine)
  if (!skipsValidation && requestMissingAnswers(engine)) {
    showLoading(engine, options)
    await awaitAnswers(engine)
  }
  if (!isCurrent()) return

  trim(engine)
  const isPageValid = skipsValidation || isValid(engine)
  if (isPageValid) showLoading(engine, options)
  const isReady = isPageValid && (isDelete || (await sendFiles(engine)))
  if (!isCurrent()) return
  if (!isReady || (!skipsValidation && showChanges(engine, unreadChanges(engine, submission, options)))) {
    // If only the page has changed, a code that submits automatically stays for the next press.
    if (cleanPwd) clearCodes(engine, !isReady)
    showFirstError(engine)
    return
  }
  submission.isSubmitted = true
  const payload = payloadOf(engine, options)
  clearCodes(engine, false)
  if (host().renewsCaptcha) renewCaptchas(engine)
  state.lockedUntil = performance.now() + LOCK
  ActivitySocket.logUserActivity(page().page_title)
  const request = pos?.enabled ? (pos.details ?? {}) : { ...payload.request, ...(password && { password }) }
  await host().onSubmit?.({ ...payload, request })
  void continueAfterAlert(engine, submission)
}

/** Cancels the last press, unless the screen has the page already. */
export function dropSubmission(engine: Engine) {
  const state = stateOf(engine)
  if (!state.submission?.isSubmitted) state.submission = undefined
}

/** Cancels the last press, and resets the pressed button. */
function withdrawPress(engine: Engine) {
  dropSubmission(engine)
  if (!stateOf(engine).submission) resetButtons(engine)
}

/** The user has left the page: cancels a submit that is still being validated. The next press counts at once. */
export function cancelSubmit(engine: Engine) {
  withdrawPress(engine)
  stateOf(engine).lockedUntil = 0
}

/** Whether the user has changed something since this press. Then the next press replaces it. */
const isCorrected = ({ snapshot, userAction, isSubmitted }: Submission) =>
  !isSubmitted && changedSince(snapshot).some(({ values: { user } }) => user && user.cause.userAction > userAction)

const beginSubmission = ({ fields }: Engine): Submission => ({
  snapshot: takeSnapshot(fields.all),
  userAction: fields.currentCause().userAction,
  isSubmitted: false,
})

/** Ignores repeated taps after the page was sent or has changed, until the user pauses. */
function acceptsPress(engine: Engine) {
  const state = stateOf(engine)
  const pressedAt = performance.now()
  if (pressedAt >= state.lockedUntil) return true
  state.lockedUntil = Math.max(state.lockedUntil, pressedAt + PAUSE)
  return false
}

/** Opens another screen with the request, unless an answer of the bank has replaced the item that was pressed in this list. */
export async function openWithRequest(engine: Engine, list: Field, open: (request: FormRequest) => void) {
  const state = stateOf(engine)
  if (!acceptsPress(engine)) return
  withdrawPress(engine)
  if (state.submission) return
  const submission = beginSubmission(engine)
  state.submission = submission
  finishEditing(engine)
  if (requestMissingAnswers(engine)) await awaitAnswers(engine)
  if (state.submission !== submission) return
  state.submission = undefined
  const isInvalid = unvalidatedFields(engine).length > 0 && !validateComponents(engine)
  const changed = changedSince(submission.snapshot).filter((field) => field === list)
  if (isInvalid || showChanges(engine, changed)) showFirstError(engine)
  else open(getSubmitRequest(engine))
}

/** Validates the page and passes it to the screen. Meanwhile, another submit does nothing. */
export async function submit(engine: Engine, options: FormSubmitOptions = {}): Promise<void> {
  const state = stateOf(engine)
  if (!engine.isOpen() || (state.submission && !isCorrected(state.submission))) return
  withdrawPress(engine)
  if (options.showConfirm?.enabled) return openConfirmed(engine, options.showConfirm)

  const submission = beginSubmission(engine)
  state.submission = submission
  try {
    await send(engine, options, submission)
  } finally {
    if (state.submission === submission) {
      state.submission = undefined
      resetButtons(engine)
    }
  }
}

/** Submits after a press by the user. */
export async function pressSubmit(engine: Engine, options?: FormSubmitOptions) {
  if (!acceptsPress(engine)) return
  // The screen may now send requests that change something at the bank.
  engine.host().agree?.()
  await submit(engine, options)
}
