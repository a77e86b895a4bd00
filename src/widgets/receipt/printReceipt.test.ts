import { expect, test, vi } from 'vitest'
import { readOwn } from '@/core/values/objects'
import { showAlert } from '@/navigation/overlays/alerts'
import { printReceipt } from './printReceipt'

vi.mock(import('@/navigation/overlays/alerts'), { spy: true })

const known = {
  id: 'T1',
  state: 'S',
  amount: '1234.5',
  phone: '09250000002',
  paid: true,
  note: '',
  plan: { locale: { en: 'Gold' } },
}
const usual = [
  { label: 'Id', value: 'id' },
  { label: 'Id', value: 'missing' },
  { label: 'State', value: 'state', mapping: [{ key: 'S', label: 'Success' }] },
  { label: { locale: { en: 'Paid' } }, value: 'paid', mapping: [{ key: 'true', label: 'common.yes' }] },
  { label: 'Amount', value: 'amount', isAmount: { enabled: true, decimalPoints: '2' } },
  { label: 'Tip', value: 'missing', isAmount: { enabled: true, decimalPoints: '2' } },
  { value: 'missing' },
  { label: 'Note', value: 'note' },
  { label: 'Plan', value: 'plan' },
  { label: 'To', value: 'phone', displayAsMask: { enabled: true, lastCharacters: '3' } },
  { label: 'Terminal', responseBindFromPOS: true },
  { label: '<b>Thank you</b>' },
]

/** Returns the lines from the built-in printer, or "picture" for any other printer. */
async function print(
  deviceType: string | undefined,
  code?: string,
  { printed = 0, terminal = 'V2-0815', details = usual } = {},
) {
  const out: string[] = []
  const printer = {
    terminal,
    width: 384,
    async print(picture: string) {
      out.push(...picture.split('\n'))
      return code ?? ''
    },
  }
  const isPrinted = await printReceipt(
    { deviceType, details },
    {
      read: (path) => readOwn(known, path),
      printed,
      draw: async ({ lines }) => lines.map(({ label, value }) => `${label} ${value}`).join('\n'),
      printPicture: () => out.push('picture'),
      findPrinter: async () => (code === undefined ? undefined : printer),
    },
  )
  return { out, isPrinted, isRefused: vi.mocked(showAlert).mock.calls.splice(0).length > 0 }
}

test('a built-in printer gets all lines except those whose value is missing', async () => {
  const lines = [
    'Id T1',
    'State Success',
    'Paid YES',
    'Amount 1,234.50',
    'Tip 0.00',
    ' ',
    'Note ',
    'Plan Gold',
    'To ********002',
    'Terminal V2-0815',
    'Thank you ',
  ]
  expect((await print('Auto', '0')).out).toEqual(lines)
  expect((await print('Auto', '0', { terminal: '' })).out).toEqual(lines.filter((line) => !line.startsWith('Terminal')))
})

test.each([
  { deviceType: undefined, code: '0', picture: true },
  { deviceType: 'Auto', picture: true },
  { deviceType: 'AsPdf', picture: true },
  { deviceType: 'POSThermalPrint', isRefused: true },
  { deviceType: 'AsPdf', code: '0', isRefused: true },
  { deviceType: 'POSThermalPrint', code: '0', isPrinted: true },
  { deviceType: 'Auto', code: '3', isRefused: true },
  { deviceType: 'Auto', code: '0', printed: 2, isRefused: true },
  { deviceType: 'Auto', code: '0', details: [], isRefused: true },
])(
  '$deviceType, if the printer answers $code after $printed copies of $details',
  async ({ deviceType, code, printed, details, ...expected }) => {
    const { out, ...result } = await print(deviceType, code, { printed, details })
    expect({ picture: out.includes('picture'), ...result }).toEqual({
      picture: false,
      isPrinted: false,
      isRefused: false,
      ...expected,
    })
  },
)
