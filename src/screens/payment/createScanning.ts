import { callDecodeQRAPI } from '@/banking/payment/qr/callDecodeQRAPI'
import { createScanFilter } from '@/banking/payment/qr/createScanFilter'
import { qrValue, readQrValues } from '@/banking/payment/qr/fillFromQr'
import type { QrValues } from '@/banking/payment/qr/fillFromQr'
import { qrActionOf } from '@/banking/payment/qr/qrAction'
import type { QrAction } from '@/banking/payment/qr/qrAction'
import type { PaymentPage } from '@/banking/payment/types'
import { Configuration } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import type { Form } from '@/forms/open/createForm'
import { invalidText } from '@/forms/page/inputs/checks'
import { mayBeMobile } from '@/forms/page/phoneNumber'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { closeScreens, navigate } from '@/navigation/navigator'
import { confirm, showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { tellVerdict } from '@/navigation/session'
import { within } from '@/platform/app/timeLimit'
import { completeLanguages, reloadLanguages } from '@/store/languages'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'
import type { ScannedCode } from './usePaymentPage'

/** In milliseconds. Then the user decides whether to wait on. */
const FOR_TEXTS = 20_000

/** What the payment is made of just now. */
export type ScannerState = Readonly<{
  page: PaymentPage
  form?: Form
  savedData: SavedData
  /** By which the bank will know the next payment. */
  requestTransactionId?: string
}>

type Host = Readonly<{
  kind: PaymentKind
  params: PaymentParams
  scene(): ScannerState
  isOpen(): boolean
  /** Nothing else is done meanwhile. */
  alone(work: () => Promise<void>): Promise<void>
  showForm(): void
  /** Lays a code over the page, or takes it away. */
  setCode(code?: ScannedCode): void
  /** Leads on if the user may pay a shop of another bank. */
  admit(enter: () => void): Promise<void>
}>

/** Whether another screen has scanned a code for this one. */
export const isGivenCode = ({ kvrMMQRData, qrCodeStringFromMMQR }: PaymentParams) =>
  kvrMMQRData !== undefined || qrCodeStringFromMMQR !== undefined

/** Opens the page that pays people and merchants of this bank. */
const openTransfer = (code: PaymentParams) =>
  navigate('FormScreenNew', { page_id: Configuration.MerchantTransfer, isFromMMQR: true, ...code })

/** What a payment does with codes. They only ever fill its form. */
export function createScanning({ kind, params, scene, isOpen, alone, showForm, setCode, admit }: Host) {
  /** Which shops are the bank's own stands among its texts. A new phone may have to load them first. */
  async function sort(code: string, load = completeLanguages): Promise<QrAction | undefined> {
    const find = () => qrActionOf(code, scene().page.flow, kind.isForMerchants)
    if (find().to === 'texts') await withProgress(within(FOR_TEXTS, load()))
    const road = find()
    if (road.to !== 'texts') return road
    const isTrying =
      isOpen() &&
      (await confirm({
        dialogType: DialogTypes.Failure,
        description: text('error.message.serverError2'),
        positiveText: text('common.tryAgain'),
        negativeText: text('common.cancel'),
      }))
    return isTrying ? sort(code, reloadLanguages) : undefined
  }

  /** Says where a code leads, and asks the bank if only it knows. Nothing, if the user has given up. */
  async function read(code: string) {
    const road = await sort(code)
    if (road?.to !== 'bank') return road
    const { page, savedData } = scene()
    return withProgress(callDecodeQRAPI(page.flow.decodeQRCode, { ...savedData, qrCodeString: code }))
  }

  /** Takes the place of what was typed in the same fields. Nothing that was meant for one shop goes to the next. */
  function fill(scanned: string, code: QrValues) {
    const filled = Object.keys(code.values).filter((name) => !isEmpty(code.values[name]))
    scene().form?.reset(kind.isForMerchants ? undefined : filled)
    setCode({ text: scanned, read: code })
    showForm()
  }

  async function follow(scanned: string, road?: QrAction) {
    if (!road || road.to === 'bank') return
    if (road.to === 'refused') return tellVerdict(road.verdict)
    if (road.to === 'transfer') return openTransfer({ qrCodeStringFromMMQR: scanned, kvrMMQRData: road.content })
    const enter = () => fill(scanned, readQrValues(scene().page, road.content))
    if (road.to === 'scheme') await admit(enter)
    else enter()
  }

  return {
    gate: createScanFilter(),
    take: (scanned: string) =>
      alone(async () => {
        const road = await read(scanned)
        if (isOpen()) await follow(scanned, road)
      }),
    /** Takes what another screen has scanned. If it can't be read, this screen has nothing to show. */
    takeGiven: () =>
      alone(async () => {
        const { kvrMMQRData: content, qrCodeStringFromMMQR: scanned = '' } = params
        const road = content ? ({ to: 'form', content } as const) : await read(scanned)
        if (!isOpen()) return
        await follow(scanned, road)
        if (!road || road.to === 'refused') closeScreens(1)
      }),
    /** Takes what was picked in the small form beside the camera, as if a code had said it. */
    takePicked({ rows }: Form) {
      const seen = rows.flatMap(({ row }) => row.filter(({ isVisible }) => isVisible))
      // Once the number is locked, nobody could mend it.
      const landline = seen.find(({ options }) => !mayBeMobile(asText(options.updatedValue ?? ''), options))
      if (landline) {
        return void showAlert({ dialogType: DialogTypes.Failure, description: invalidText(landline.options) })
      }
      const values = seen.map(({ options }) => [options.name ?? '', qrValue(options, options.updatedValue)])
      fill('', { values: Object.fromEntries(values) as SavedData })
    },
    /** Whoever has no code fills in everything. */
    enterByHand() {
      if (kind.isForMerchants) return openTransfer({})
      setCode()
      showForm()
    },
    /** What was typed for one payee must not be paid to the next. */
    startOver() {
      scene().form?.reset()
      setCode()
    },
  }
}
