import { callDecodeQRAPI } from '@/banking/payment/codes/callDecodeQRAPI'
import { createCodeGate } from '@/banking/payment/codes/createCodeGate'
import { codeValue, readContent } from '@/banking/payment/codes/layCode'
import type { ReadCode } from '@/banking/payment/codes/layCode'
import { sortCode } from '@/banking/payment/codes/sortCode'
import type { CodeRoad } from '@/banking/payment/codes/sortCode'
import type { PaymentPage } from '@/banking/payment/types'
import { Configuration } from '@/core/constants'
import { isEmpty } from '@/core/values/validators'
import type { Form } from '@/forms/open/createForm'
import type { SavedData } from '@/forms/page/types'
import { closeScreens, navigate } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { tellVerdict } from '@/navigation/session'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'
import type { ScannedCode } from './usePaymentPage'

/** What the payment is made of just now. */
export type Scene = Readonly<{ page: PaymentPage; form?: Form; savedData: SavedData }>

type Host = Readonly<{
  kind: PaymentKind
  params: PaymentParams
  scene(): Scene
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
  /** Says where a code leads, and asks the bank if only it knows. */
  async function read(code: string): Promise<CodeRoad> {
    const { page, savedData } = scene()
    const road = sortCode(code, page.flow, kind.isForMerchants)
    if (road.to !== 'bank') return road
    return withProgress(callDecodeQRAPI(page.flow.decodeQRCode, { ...savedData, qrCodeString: code }))
  }

  /** Takes the place of what was typed in the same fields. Nothing that was meant for one shop goes to the next. */
  function fill(text: string, code: ReadCode) {
    const filled = Object.keys(code.values).filter((name) => !isEmpty(code.values[name]))
    scene().form?.reset(kind.isForMerchants ? undefined : filled)
    setCode({ text, read: code })
    showForm()
  }

  async function follow(text: string, road: CodeRoad) {
    if (road.to === 'refused') return tellVerdict(road.verdict)
    if (road.to === 'transfer') return openTransfer({ qrCodeStringFromMMQR: text, kvrMMQRData: road.content })
    if (road.to === 'bank') return
    const enter = () => fill(text, readContent(scene().page, road.content))
    if (road.to === 'scheme') await admit(enter)
    else enter()
  }

  return {
    gate: createCodeGate(),
    take: (text: string) =>
      alone(async () => {
        const road = await read(text)
        if (isOpen()) await follow(text, road)
      }),
    /** Takes what another screen has scanned. If it can't be read, this screen has nothing to show. */
    takeGiven: () =>
      alone(async () => {
        const { kvrMMQRData: content, qrCodeStringFromMMQR: text = '' } = params
        const road: CodeRoad = content ? { to: 'form', content } : await read(text)
        if (!isOpen()) return
        await follow(text, road)
        if (road.to === 'refused') closeScreens(1)
      }),
    /** Takes what was picked in the small form beside the camera, as if a code had said it. */
    takePicked({ rows }: Form) {
      const seen = rows.flatMap(({ row }) => row.filter(({ isShown }) => isShown))
      const values = seen.map(({ options: { name = '', updatedValue } }) => [name, codeValue(name, updatedValue)])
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
