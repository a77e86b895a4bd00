import { plainWords } from '@/core/text/markup'
import { getScreenAndParams } from '@/core/records/configured'
import { isObjectEmpty } from '@/core/values/objects'
import { text } from '@/localisation/strings'
import { ActivitySocket } from '@/network/socket'
import { sayWhatIsNew } from '@/platform/screen/announce'
import { AppCache } from '@/store/preferences'
import { awaitValidations, unvalidatedFields } from './remoteValidation'
import { buildRequest, sentValue } from '../request/buildRequest'
import { sameValue } from '../page/choices'
import type { Engine } from './engine'
import { sendFiles } from './files'
import { isSuggestion, activeValue } from './field'
import type { Field } from './field'
import { currentRows } from './currentRows'
import { ownNames } from './ownNames'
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

type SubmitState = {
  submission?: Submission
  /** In milliseconds of `performance.now()`. */
  lockedUntil: number
  /** How to scroll to the first error, while the page is drawn. */
  scrollToError?: () => void
}
const stateOf = perForm((): SubmitState => ({ lockedUntil: 0 }))

export function onScrollToError(engine: Engine, scrollToError: () => void) {
  const state = stateOf(engine)
  state.scrollToError = scrollToError
  return () => {
    state.scrollToError = undefined
  }
}

/** What the screen gets of the page, also with fields as they stood before. */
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
    own: ownNames(rows.flat()),
    fields: currentRows(rows).flat(),
  }
}

/** What the form would send now. Nothing changes by it. */
export const getSubmitRequest = (engine: Engine): FormRequest => payloadOf(engine, {}).request

/** A button may lead to another page, after a question. */
async function openConfirmed({ host }: Engine, question: NonNullable<FormSubmitOptions['showConfirm']>) {
  const { message = '', btnYes, btnNo, page_id, screen = '' } = question
  const { confirm, openRoute, savedData } = host()
  if (!(await confirm?.({ message, btnYes, btnNo }))) return
  openRoute?.(screen, isObjectEmpty(getScreenAndParams(screen).paramsObj) ? { page_id, savedData } : {})
}

/** The page as it is sent: texts without blanks around them. */
const trim = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) {
      const value = sentValue(field)
      if (value !== field.options.updatedValue)
        fields.setValue(field, 'user', { value }, (activeValue(field) ?? field).cause)
    }
  })

/** Forgets the codes that were sent, or that failed the checks, and gives the first of them. */
function forgetCode({ fields }: Engine, hasFailed: boolean) {
  const codes = fields.all.filter(
    ({ input_type, isVisible, options }) => isVisible && (hasFailed ? options.isDirectSubmit : input_type === 'otp'),
  )
  for (const field of codes) {
    const { error } = field.options
    fields.batch(() => fields.setValue(field, 'user', { value: '' }))
    // It speaks of the code that has gone.
    fields.batch(() => fields.patch(field, { error }))
  }
  return codes[0]
}

/** If the page was refused, another code is typed in place of the spent one. A step that the user has left sends nothing. */
async function askAgain({ focus, host, isOpen }: Engine, code: Field) {
  if ((await host().untilRead?.()) && isOpen() && host().onSubmit) focus.inputOf(code)?.focus()
}

const spendCaptchas = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) {
      const { captchasSpent = 0 } = field.options
      if (field.input_type === 'captcha') fields.patch(field, { captchasSpent: captchasSpent + 1 })
    }
  })

/** Leads to the first mistake or news, which may be out of sight: with the cursor, if its field takes one. */
function showFirstError(engine: Engine) {
  const { fields, focus } = engine
  const first = fields.all.find(
    ({ input_type, isVisible, options }) => isVisible && input_type !== 'hidden' && options.error !== undefined,
  )
  // Later, once the mistake is drawn and the Return key has taken the cursor away.
  if (!first) return
  setTimeout(() => {
    const { label = '', error = '', isDisabled } = first.options
    const input = isDisabled ? undefined : focus.inputOf(first)
    // A field into which the cursor comes says it by itself.
    if (!input || focus.current() === first) sayWhatIsNew(plainWords([label, error].filter(Boolean).join(', ')))
    if (input) input.focus()
    else stateOf(engine).scrollToError?.()
  })
}

/** Asks again for what could not be had, and tells whether the bank has still to say something. */
function lacksAnswers(engine: Engine) {
  engine.refreshLookups()
  renewLists(engine)
  retryFailedLookups(engine)
  return engine.submitWaitsFor.size > 0 || unvalidatedFields(engine).length > 0
}

/**
 * Waits for all that the bank has still to say. What a choice brings may have to be checked, and a check may bring a
 * choice, or what changes its price.
 */
async function settleAnswers(engine: Engine) {
  const { submitWaitsFor, isOpen } = engine
  do {
    while (submitWaitsFor.size > 0 && isOpen()) await Promise.all(submitWaitsFor)
    await awaitValidations(engine)
    engine.refreshLookups()
  } while (submitWaitsFor.size > 0 && isOpen())
}

/** The pressed button shows that the user has to wait. */
function markButton({ fields }: Engine, { buttonName }: FormSubmitOptions) {
  const buttons = fields.all.filter(({ input_type }) => input_type === 'button')
  const pressed = buttons.filter(({ options }) => sameValue(options.defaultValue, buttonName))
  fields.batch(() =>
    (pressed.length > 0 ? pressed : buttons).forEach((button) => fields.patch(button, { status: 'loading' })),
  )
}

const freeButtons = ({ fields }: Engine) =>
  fields.batch(() => {
    for (const field of fields.all) if (field.input_type === 'button') fields.patch(field, { status: undefined })
  })

/** Whether the page may be sent: without mistakes, and with all that belongs to its choices. */
function isValid(engine: Engine) {
  const { fields } = engine
  const isRight = validateComponents(engine)
  const incomplete = fields.all.filter((field) => hasFailedLookup(engine, field))
  fields.batch(() => incomplete.forEach((field) => fields.patch(field, { error: text('error.message.serverError2') })))
  return isRight && incomplete.length === 0
}

/** In milliseconds. Whoever taps on would send what they haven't read yet. */
const PAUSE = 500

/** Whether a page that follows names the field's new value: it has a line that the old value wouldn't give. */
function isReadAgain(engine: Engine, { snapshot }: Submission, options: FormSubmitOptions, field: Field) {
  const { fields, host } = engine
  const { readAgain } = host()
  if (!readAgain) return false
  const before = fields.rows.map((row) => row.map((one) => (one === field ? { ...one, ...snapshot.get(one) } : one)))
  const known = readAgain(payloadOf(engine, options, before))
  return readAgain(payloadOf(engine, options)).some((line) => !known.includes(line))
}

/** What has changed since the press and won't be read again. An offer never goes out unseen. */
const newsSince = (engine: Engine, own: Submission, options: FormSubmitOptions) =>
  changedSince(own.snapshot).filter(
    (field) => isSuggestion(field) || !(options.isAutomatic || isReadAgain(engine, own, options, field)),
  )

/** Says so in each place that has changed, and tells whether there is any. The next press counts. */
function tellNews(engine: Engine, news: readonly Field[]) {
  const { fields, host } = engine
  if (news.length === 0) return false
  const shown = news.filter(({ isVisible }) => isVisible)
  const error = text('common.hasChanged')
  fields.batch(() => shown.forEach((field) => fields.patch(field, { error })))
  // What has gone from sight has no place for words.
  if (shown.length === 0) host().showToast?.(error)
  stateOf(engine).lockedUntil = performance.now() + PAUSE
  return true
}

async function send(engine: Engine, options: FormSubmitOptions, own: Submission) {
  const { cleanPwd, isDelete, isBiometric, password, pos } = options
  const { host, page } = engine
  const state = stateOf(engine)
  const isStillMeant = () => state.submission === own
  const isUnchecked = isBiometric || host().isQRCode || isDelete || pos?.enabled
  finishEditing(engine)
  if (!isUnchecked && lacksAnswers(engine)) {
    markButton(engine, options)
    await settleAnswers(engine)
  }
  if (!isStillMeant()) return

  trim(engine)
  const isRight = isUnchecked || isValid(engine)
  if (isRight) markButton(engine, options)
  const isReady = isRight && (isDelete || (await sendFiles(engine)))
  if (!isStillMeant()) return
  if (!isReady || (!isUnchecked && tellNews(engine, newsSince(engine, own, options)))) {
    // What has brought the news stays, and is sent by the next press.
    if (cleanPwd) forgetCode(engine, !isReady)
    showFirstError(engine)
    return
  }
  own.isSubmitted = true
  const payload = payloadOf(engine, options)
  const code = forgetCode(engine, false)
  if (host().renewsCaptcha) spendCaptchas(engine)
  state.lockedUntil = performance.now() + 2500
  ActivitySocket.logUserActivity(page().page_title)
  const request = pos?.enabled ? (pos.details ?? {}) : { ...payload.request, ...(password && { password }) }
  await host().onSubmit?.({ ...payload, request })
  if (code) void askAgain(engine, code)
}

/** The last press doesn't count any more, unless the screen has the page already. */
export function dropSubmission(engine: Engine) {
  const state = stateOf(engine)
  if (!state.submission?.isSubmitted) state.submission = undefined
}

function takeBackPress(engine: Engine) {
  dropSubmission(engine)
  if (!stateOf(engine).submission) freeButtons(engine)
}

/** The user has gone on or back: what is still being checked isn't sent, and the next press counts at once. */
export function cancelSubmit(engine: Engine) {
  takeBackPress(engine)
  stateOf(engine).lockedUntil = 0
}

/** Whether the user has corrected something since: then they have pressed anew, and not once too often. */
const isCorrected = ({ snapshot, userAction, isSubmitted }: Submission) =>
  !isSubmitted && changedSince(snapshot).some(({ values: { user } }) => user && user.cause.userAction > userAction)

const beginSubmission = ({ fields }: Engine): Submission => ({
  snapshot: takeSnapshot(fields.all),
  userAction: fields.currentCause().userAction,
  isSubmitted: false,
})

/** Once the page was accepted or has changed, an impatient finger does nothing until it has paused. */
function takesPress(engine: Engine) {
  const state = stateOf(engine)
  const pressedAt = performance.now()
  if (pressedAt >= state.lockedUntil) return true
  state.lockedUntil = Math.max(state.lockedUntil, pressedAt + PAUSE)
  return false
}

/** Hands what stands there to another screen, unless the bank has still to say something of it that the user hasn't read. */
export async function leadOn(engine: Engine, open: (request: FormRequest) => void) {
  const state = stateOf(engine)
  if (!takesPress(engine)) return
  takeBackPress(engine)
  if (state.submission) return
  const own = beginSubmission(engine)
  state.submission = own
  finishEditing(engine)
  if (lacksAnswers(engine)) await settleAnswers(engine)
  if (state.submission !== own) return
  state.submission = undefined
  const isUnknown = unvalidatedFields(engine).length > 0 && !validateComponents(engine)
  if (isUnknown || tellNews(engine, changedSince(own.snapshot))) showFirstError(engine)
  else open(getSubmitRequest(engine))
}

/** Checks the page and hands it to the screen. While that works, another submit does nothing. */
export async function submit(engine: Engine, options: FormSubmitOptions = {}): Promise<void> {
  const state = stateOf(engine)
  if (!engine.isOpen() || (state.submission && !isCorrected(state.submission))) return
  takeBackPress(engine)
  if (options.showConfirm?.enabled) return openConfirmed(engine, options.showConfirm)

  const own = beginSubmission(engine)
  state.submission = own
  try {
    await send(engine, options, own)
  } finally {
    if (state.submission === own) {
      state.submission = undefined
      freeButtons(engine)
    }
  }
}

/** A press of the user. */
export async function pressSubmit(engine: Engine, options?: FormSubmitOptions) {
  if (!takesPress(engine)) return
  engine.host().agree?.()
  await submit(engine, options)
}
