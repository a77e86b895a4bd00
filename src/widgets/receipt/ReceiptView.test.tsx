import { fireEvent, render, screen, waitFor, within } from '@testing-library/react'
import { Provider } from 'react-redux'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { expect, test, vi } from 'vitest'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { ReceiptViewProps, Transaction } from '@/banking/payment/types'
import { usualHeader } from '@/banking/receipt/receiptHeader'
import { parseResponse } from '@/forms/page/parseResponse'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { captureView } from '@/platform/files/capture'
import { useAppWindow } from '@/platform/screen/appWindow'
import { stubBank } from '@/network/stubBank.testing'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { MMQRReceiptCard } from './MMQRReceiptCard'
import { ReceiptContent } from './ReceiptContent'
import { ReceiptView } from './ReceiptView'

vi.mock(import('@/navigation/loading/useLoaded'), { spy: true })
vi.mock(import('@/platform/files/capture'), { spy: true })
vi.mock(import('@/platform/screen/appWindow'), { spy: true })

const on = { enabled: true }
const receipt = {
  header: { title: { onPending: { default: true } } },
  displayUpdatedBalance: true,
  utilities: { isPrint: true, isTryAgain: on },
}
const transaction: Transaction = {
  request: { amount: 100 },
  hiddenRequest: {},
  isDelete: false,
  transactionId: 'T1',
  walletId: 'EMONEY',
  charges: { fees: '5', discount: '0' },
}
const wallets = (member: string, value: number) => ({
  statusCode: 200,
  responseCode: 0,
  data: { balanceData: [{ pouchExternalId: 'EMONEY', [member]: value }] },
})

function show(
  status: ReceiptViewProps['status'],
  configuration: object,
  changes: Partial<Transaction> = {},
  flow_configuration = {},
) {
  const [receipt_configuration, confirm_configuration] = [configuration, configuration]
  const page = toPaymentPage(
    parseResponse({ page_title: 'Top-up', receipt_configuration, confirm_configuration, flow_configuration }),
  )
  const actions = { onConfirm() {}, onTryAgain() {}, onBackToHome() {} }
  const payment = { page, transaction: { ...transaction, ...changes }, status, actions }
  const { unmount } = render(<ReceiptView {...payment} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  const shown = {
    buttons: screen.queryAllByRole('button').map((button) => button.textContent),
    heading: screen.queryByRole('heading')?.textContent,
    balance: screen.queryByTestId('tvUpdatedBal')?.textContent,
    text: document.body.textContent,
    alert: screen.queryByRole('alert')?.textContent,
    hasCode: !!screen.queryByLabelText('Transaction ID'),
  }
  unmount()
  return shown
}

test.each([
  ['success', receipt, 'Successful', ['Print', 'Back to home']],
  ['failed', receipt, 'Failed', ['Print', 'Try Again', 'Back to home']],
  ['failed', { utilities: { isPrint: true } }, 'Failed', ['Print', 'Back to home']],
  ['failed', { utilities: { isShare: true, isTryAgain: on } }, 'Failed', ['Share', 'Try Again', 'Back to home']],
  ['pending', receipt, 'Top-up Pending', ['Print']],
  ['confirm', receipt, undefined, ['Confirm']],
  ['success', {}, 'Successful', ['Back to home']],
  ['pending', {}, 'Top-up Pending', []],
] as const)('%s, configured as %j, has the title "%s" and buttons %j', (status, configuration, heading, buttons) => {
  expect(show(status, configuration)).toMatchObject({ heading, buttons })
})

test.each([
  ['success', undefined],
  ['failed', expect.stringMatching(/^Top-up request .* has failed/)],
  ['pending', expect.stringMatching(/^Your Transaction is pending for Top-up service.*before you pay again/)],
] as const)('a screen reader reads at once what a payment with the status %s means for the user', (status, alert) => {
  expect(show(status, receipt).alert).toEqual(alert)
})

test('a header with a number as its type shows the state of the payment, and a single detail needs no list', () => {
  const configured = {
    header: { type: 1, title: { onFailure: { default: true } } },
    transaction: { details: { label: 'Paid', value: 'amount' } },
  }
  expect(show('failed', configured)).toMatchObject({ heading: 'Failed', text: expect.stringContaining('Paid100') })
})

test('a receipt shows the transaction id of the bank, and no other id', () => {
  const named = (transactionId?: string) => ({ statusCode: 200, responseCode: 2, data: { transactionId } })
  const summary = named('S1')
  const line = { label: 'Id', value: 'data.transactionId', isFromResponse: true }
  const all = { transaction: { displayTransactionID: true, details: [line] }, displayTransactionQR: true }
  expect(show('success', {}, { answer: named('P1'), summary }).text).toContain('Transaction ID : P1')
  expect(show('confirm', all, { summary })).toMatchObject({ text: expect.stringContaining('IdS1'), hasCode: true })

  const lost = show('pending', all, { answer: { statusCode: 200, responseCode: 2 }, summary })
  expect(lost).toMatchObject({ text: expect.stringContaining('Id-'), hasCode: false })
  expect(lost.text).not.toMatch(/Transaction ID|[TS]1/)
})

test('the box and the sentence of a bought code need the code', () => {
  const tokenMessage = { message: 'Show it to the agent' }
  const displayAsCode = { enabled: true, label: 'Token', value: 'data.token', tokenMessage }
  const textWith = (data: object) =>
    show('pending', { transaction: { displayAsCode } }, { answer: { statusCode: 200, responseCode: 2, data } }).text
  expect(textWith({ token: '4417' })).toMatch('Show it to the agentToken4417')
  expect(textWith({})).not.toMatch(/agent|Token/)
})

test('while a QR code is pending, details without a value are hidden', () => {
  const details = [
    { label: 'Name', value: 'data.name', isFromResponse: true },
    { value: 'data.picture', isFromResponse: true, showQrCode: true },
  ]
  const configured = { fieldConfiguration: { amount: 'amount' }, transaction: { details } }
  const { text } = show('pending', configured, {}, { isQRReceipt: true })
  expect(text).toContain('Top-up Pending')
  expect(text).not.toMatch(/Name|^-|-$/)
})

test('a bought code has its label, and without the code there is no label', () => {
  const transaction = { displayAsCode: { enabled: true, label: 'Voucher', value: 'data.token' } }
  const answer = (data = {}) => ({ answer: { statusCode: 200, responseCode: 2, data } })
  expect(show('success', { transaction }, answer({ token: '4821' })).text).toContain('Voucher4821')
  expect(show('pending', { transaction }, answer()).text).not.toContain('Voucher')
})

test("a shop's card has its name in the user's language", () => {
  const name = { locale: { en: 'Golden Shop', mm: 'ရွှေဆိုင်' } }
  render(<MMQRReceiptCard request={{ name, amount: '2500' }} answer={undefined} />)
  expect(document.body.textContent).toContain('Golden Shop2,500.00MMK')
})

test('a note is shown exactly as the user has typed it', () => {
  const remarks = 'size <M> or <b>L</b><LineBreak>Fee 0.00\\n'
  const details = [{ label: 'Note', value: 'remarks' }]
  const transactionNote = { default: false, custom: '<b>For</b> {remarks}' }
  const { text } = show('success', { transaction: { details, transactionNote } }, { request: { amount: 100, remarks } })
  expect(text).toContain(`Note${remarks}For ${remarks}`)
})

test("a long name is in one line, so that it can't fake another amount", () => {
  const details = [
    { label: 'To', value: 'name' },
    { label: 'Paid', value: 'amount' },
  ]
  const request = { amount: '200000', name: `Golden Shop\n\n\nPaid 4,500.00${' and more'.repeat(9)}` }
  const { text } = show('confirm', { transaction: { details } }, { request })
  expect(text).toMatch(/ToGolden Shop Paid 4,500.00( and more)+Paid200000/)
})

test('a balance is visible only if it is certainly the one after the payment', () => {
  const asked = (status: 'loading' | 'ready' | 'failed', answer?: ReturnType<typeof wallets>) =>
    vi.mocked(useLoaded).mockReturnValueOnce({ status, answer, reload() {} })

  expect(show('success', receipt, { answer: wallets('updated balance', 880.5) }).balance).toBe('880.50')
  expect(show('confirm', receipt, { balance: '1000' }).balance).toBe('895.00')
  expect(show('confirm', receipt, { request: { bundle: 'L' } }).text).not.toMatch(/Balance/)
  expect(useLoaded).not.toHaveBeenCalled()
  asked('loading')
  expect(show('success', receipt).balance).toBeUndefined()
  asked('failed', wallets('unusedValueMajor', 1000))
  expect(show('success', receipt).balance).toBe('-')
  asked('ready', wallets('unusedValueMajor', 880.5))
  expect(show('success', receipt, { walletId: 'BONUS' }).balance).toBe('-')
  asked('ready', wallets('unusedValueMajor', 880.5))
  expect(show('success', receipt).balance).toBe('880.50')
})

test('if the bank has not sent the balance, it is loaded with the name of the user', async () => {
  const { ask, request } = stubBank()
  AppCache.set({ LOGINUSERNAME: '09250000001' })
  show('success', receipt)
  await waitFor(() => expect(ask).toHaveBeenCalled())
  expect(await request().json()).toMatchObject({ data: { userIdentifier: '09250000001' } })
})

test('the picture above four lines is smaller between the bars of a phone', () => {
  const window = { width: 390, height: 844, isLow: false, isFlat: false }
  vi.mocked(useAppWindow).mockReturnValue(window as ReturnType<typeof useAppWindow>)
  const details = ['to', 'name', 'note', 'amount'].map((value) => ({ label: value, value }))
  const page = toPaymentPage(parseResponse({}))
  const widthBetween = (top: number, bottom: number) => {
    const { unmount } = render(
      <SafeAreaInsetsContext value={{ top, bottom, left: 0, right: 0 }}>
        <ReceiptContent
          {...{ page, transaction }}
          receipt={{ header: usualHeader, transaction: { details } }}
          status="success"
        />
      </SafeAreaInsetsContext>,
    )
    const picture = screen.getByRole('heading').previousElementSibling!
    const width = parseInt(getComputedStyle(picture).width)
    unmount()
    return width
  }
  expect(widthBetween(47, 34)).toBeLessThan(widthBetween(0, 0))
})

test.each([
  ['', false],
  [' on a small phone, which shows it below the buttons', true],
])('a shared picture of the receipt has its QR code%s, but neither a button nor the balance', async (_, isLow) => {
  const window = { width: 360, height: isLow ? 640 : 844, isLow, isFlat: false }
  vi.mocked(useAppWindow).mockReturnValue(window as ReturnType<typeof useAppWindow>)
  const configured = { ...receipt, displayTransactionQR: true, utilities: { isShare: true } }
  const page = toPaymentPage(parseResponse({ receipt_configuration: configured }))
  const actions = { onConfirm() {}, onTryAgain() {}, onBackToHome() {} }
  const { data, ...accepted } = wallets('updated balance', 244_980)
  const answer = { ...accepted, data: { ...data, transactionId: '26' } }
  render(
    <Provider store={store}>
      <ReceiptView page={page} transaction={{ ...transaction, answer }} status="success" actions={actions} />
    </Provider>,
  )
  const isShown = () => {
    const box = screen.getByText('Available Balance (Ks)').parentElement!
    return getComputedStyle(box).display !== 'none'
  }
  expect(isShown()).toBe(true)
  const seen = vi.mocked(captureView).mockImplementation(async ({ current }) => {
    const picture = within(current as unknown as HTMLElement)
    const [codes, buttons] = [picture.queryAllByLabelText('Transaction ID'), picture.queryAllByRole('button')]
    return `${codes.length} code, ${buttons.length} buttons, balance ${isShown()}`
  })
  fireEvent.click(screen.getByRole('button', { name: 'share' }))
  await waitFor(() => expect(seen).toHaveBeenCalled())
  expect(await seen.mock.results.at(-1)!.value).toBe('1 code, 0 buttons, balance false')
  await waitFor(() => expect(isShown()).toBe(true))
})

test.each([
  ['below the buttons after a payment', {}, Node.DOCUMENT_POSITION_FOLLOWING],
  ['above them on a page that pays nothing', { isDirectReceipt: true }, Node.DOCUMENT_POSITION_PRECEDING],
])('on a small phone, the QR code is %s', (_, flow_configuration, expected) => {
  const window = { width: 360, height: 640, isLow: true, isFlat: false }
  vi.mocked(useAppWindow).mockReturnValue(window as ReturnType<typeof useAppWindow>)
  const receipt_configuration = { ...receipt, displayTransactionQR: true, utilities: { isShare: true } }
  const page = toPaymentPage(parseResponse({ receipt_configuration, flow_configuration }))
  const actions = { onConfirm() {}, onTryAgain() {}, onBackToHome() {} }
  const answer = { statusCode: 200, data: { transactionId: '26' } }
  render(
    <Provider store={store}>
      <ReceiptView page={page} transaction={{ ...transaction, answer }} status="success" actions={actions} />
    </Provider>,
  )
  const share = screen.getByRole('button', { name: 'share' })
  expect(share.compareDocumentPosition(screen.getByLabelText('Transaction ID'))).toBe(expected)
})
