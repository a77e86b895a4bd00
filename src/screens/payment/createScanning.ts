import { callDecodeQRAPI } from '@/banking/payment/qr/callDecodeQRAPI'
import { createScanFilter } from '@/banking/payment/qr/createScanFilter'
import { namesFilledBy, qrValue, readQrValues } from '@/banking/payment/qr/fillFromQr'
import type { QrValues } from '@/banking/payment/qr/fillFromQr'
import { qrActionOf } from '@/banking/payment/qr/qrAction'
import type { QrAction } from '@/banking/payment/qr/qrAction'
import type { PaymentPage } from '@/banking/payment/types'
import { Configuration } from '@/core/constants'
import type { Form } from '@/forms/open/createForm'
import { isAsked } from '@/forms/page/fieldToSend'
import { inputTypes } from '@/forms/page/inputTypes'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { closeScreens, navigate } from '@/navigation/navigator'
import { confirm } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { showVerdict } from '@/navigation/session'
import { within } from '@/platform/app/timeLimit'
import { completeLanguages, reloadLanguages } from '@/store/languages'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'
import type { ScannedCode } from './usePaymentPage'

/** How long the bank's texts may take to load, in milliseconds. Then the user may try again. */
const TEXTS_TIME_LIMIT = 20_000

/** The payment's current page, form and data. */
export type FormState = Readonly<{
  page: PaymentPage
  form?: Form
  savedData: SavedData
}>

type Host = Readonly<{
  kind: PaymentKind
  params: PaymentParams
  state(): FormState
  isOpen(): boolean
  /** Runs the work. Other actions of the user are ignored until it has ended. */
  alone(work: () => Promise<void>): Promise<void>
  showForm(): void
  /** Fills the page with the values of a code, or removes them. */
  setCode(code?: ScannedCode): void
  /** Calls the function if the user is registered for the payment scheme, or after they have registered. */
  ensureRegistered(onRegistered: () => void): Promise<void>
}>

/** Whether another screen has scanned a code for this one. */
export const hasPassedCode = ({ kvrMMQRData, qrCodeStringFromMMQR }: PaymentParams) =>
  kvrMMQRData !== undefined || qrCodeStringFromMMQR !== undefined

/** Opens the page for payments to people and merchants of this bank. */
const openTransfer = (code: PaymentParams) =>
  navigate('FormScreenNew', { page_id: Configuration.MerchantTransfer, isFromMMQR: true, ...code })

const visibleFields = ({ rows }: Form) => rows.flatMap(({ row }) => row.filter(({ isVisible }) => isVisible))

/** What the user has entered in the small form next to the camera, now or before an earlier scan (`isScanned`). */
const entriesIn = (form: Form) =>
  Object.fromEntries(
    visibleFields(form)
      .filter(({ options: { name = '', isScanned } }) => isScanned || form.find(name)?.isUserValue())
      .map(({ options: { name = '', updatedValue } }) => [name, updatedValue] as const),
  )

/** The fields in which the user chooses something, such as a wallet: their names and values. */
const choicesIn = (form: Form) =>
  visibleFields(form)
    .filter((field) => isAsked(field) && !inputTypes[field.input_type].isTyped)
    .map(({ options: { name = '', updatedValue } }) => [name, updatedValue] as const)

/** Handles a payment's QR codes. A code only fills the form, and never pays by itself. */
export function createScanning({ kind, params, state, isOpen, alone, showForm, setCode, ensureRegistered }: Host) {
  /** The last code, or what the user has entered without one. */
  let last: Required<ScannedCode> | undefined

  /** Finds out what to do with a code. The bank's texts identify its own shops, so a new phone may have to load them first. */
  async function findAction(code: string, load = completeLanguages): Promise<QrAction | undefined> {
    const find = () => qrActionOf(code, state().page.flow, kind.isForMerchants)
    if (find().to === 'texts') await withProgress(within(TEXTS_TIME_LIMIT, load()))
    const action = find()
    if (action.to !== 'texts') return action
    const triesAgain =
      isOpen() &&
      (await confirm({
        dialogType: DialogTypes.Failure,
        description: text('error.message.serverError2'),
        positiveText: text('common.tryAgain'),
        negativeText: text('common.cancel'),
      }))
    return triesAgain ? findAction(code, reloadLanguages) : undefined
  }

  /** Asks the bank if only it can read the code. Returns undefined if the user has cancelled. */
  async function decode(code: string) {
    const action = await findAction(code)
    if (action?.to !== 'bank') return action
    const { page, savedData } = state()
    const data = { ...savedData, qrCodeString: code }
    return withProgress(callDecodeQRAPI(page.flow.decodeQRCode, data, params.isFromMMQR))
  }

  /** Replaces what the user has typed in the same fields. For a shop it clears the whole form, which was for another one. */
  function fill(scanned: string, code: QrValues) {
    const { form, page } = state()
    // After a second scan of the same number, the name from the bank stays.
    form?.reset(kind.isForMerchants ? undefined : namesFilledBy(page, code))
    last = { text: scanned, qrValues: code }
    setCode(last)
    showForm()
  }

  async function follow(scanned: string, action?: QrAction, entered?: SavedData) {
    if (!action || action.to === 'bank') return
    if (action.to === 'refused') return showVerdict(action.verdict)
    if (action.to === 'transfer') return openTransfer({ qrCodeStringFromMMQR: scanned, kvrMMQRData: action.content })
    const fillForm = () => fill(scanned, readQrValues(state().page, action.content, entered))
    if (action.to === 'scheme') await ensureRegistered(fillForm)
    else fillForm()
  }

  return {
    gate: createScanFilter(),
    /** `form` is the small one next to the camera, if the screen has one. */
    handleCode: (scanned: string, form?: Form) =>
      alone(async () => {
        const entered = form && entriesIn(form)
        const action = await decode(scanned)
        if (isOpen()) await follow(scanned, action, entered)
      }),
    /** Handles a code that another screen has scanned. If it can't be read, this screen has nothing to show, and closes. */
    handlePassedCode: () =>
      alone(async () => {
        const { kvrMMQRData: content, qrCodeStringFromMMQR: scanned = '' } = params
        const action = content ? ({ to: 'form', content } as const) : await decode(scanned)
        if (!isOpen()) return
        await follow(scanned, action)
        if (!action || action.to === 'refused') closeScreens(1)
      }),
    /** Uses the values of the small form next to the camera like those of a scanned code. */
    applyForm(form: Form) {
      const visible = visibleFields(form)
      const values = visible.map(({ options }) => [options.name ?? '', qrValue(options, options.updatedValue)])
      // The user can still choose another wallet in the form, as after a scan. But they can't type another number there, since
      // the form shows the name that belongs to the chosen one.
      const isTyped = (name: string) => inputTypes[state().form?.find(name)?.input_type ?? 'unknown'].isTyped
      const chosenNames = choicesIn(form).flatMap(([name]) => (isTyped(name) ? [] : [name]))
      fill('', { values: Object.fromEntries(values) as SavedData, chosenNames })
    },
    /** For users without a QR code, who fill in the whole form. What they have chosen next to the camera stays. */
    enterManually(form: Form) {
      if (kind.isForMerchants) return openTransfer({})
      const values = entriesIn(form)
      fill('', { values, chosenNames: Object.keys(values) })
    },
    /** Before the user scans another code: the small form shows the wallet that they have chosen in the payment's form. */
    keepChoices() {
      const { form } = state()
      if (!form || !last || kind.isForMerchants) return
      const { values, chosenNames } = last.qrValues
      const chosen = choicesIn(form).filter(([name]) => chosenNames?.includes(name))
      last = { ...last, qrValues: { ...last.qrValues, values: { ...values, ...Object.fromEntries(chosen) } } }
      setCode(last)
    },
    /** Clears the form, so that an amount for one payee isn't paid to the next one. */
    reset() {
      last = undefined
      state().form?.reset()
      setCode()
    },
  }
}
