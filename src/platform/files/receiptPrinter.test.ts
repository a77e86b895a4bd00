import { expect, test, vi } from 'vitest'
import { findReceiptPrinter } from './receiptPrinter.android'

const native = vi.hoisted(() => ({
  /** What the printer says of itself, one answer after the other; the last one stays. */
  states: [] as number[],
  answer: (): unknown => true,
}))

vi.mock('@mitsuharu/react-native-sunmi-printer-library', () => ({
  prepare: async () => true,
  getPrinterState: async () => ({ value: native.states.length > 1 ? native.states.shift() : native.states[0] }),
  getPrinterInfo: async () => ({ serialNumber: 'V2-0815', pixelWidth: 384 }),
  enterPrinterBuffer: async () => {},
  // Within a transaction, they never answer.
  printImage: () => new Promise(() => {}),
  lineWrap: () => new Promise(() => {}),
  exitPrinterBuffer: async () => native.answer(),
}))

const fail = () => {
  throw new Error('broke off')
}

test.each([
  { says: 'all is on paper', states: [1], code: '0' },
  { says: 'all is on paper, with a code', states: [1], answer: '0 printed', code: '0' },
  { says: 'there is no paper', states: [4], code: '3' },
  { says: 'it is too hot', states: [5], code: '4' },
  { says: 'its lid is open', states: [6], code: '1' },
  { says: 'the paper has run out half-way', states: [1, 1, 1, 4], code: '3' },
  { says: 'it broke off', states: [1], answer: fail, code: '1' },
  { says: 'it broke off, with a code', states: [1], answer: '-1 failed', code: '1' },
  { says: 'the printer has gone since', states: [1, 1, 505], code: '5' },
])('a printer by which $says gives $code', async ({ states, answer = true, code }) => {
  vi.useFakeTimers()
  native.states = [...states]
  native.answer = typeof answer === 'function' ? answer : () => answer
  const printer = await findReceiptPrinter()
  const printed = printer!.print('data:image/jpeg;base64,')
  await vi.advanceTimersByTimeAsync(5000)
  expect(await printed).toBe(code)
})

test('a device whose service knows no printer has none', async () => {
  native.states = [505]
  expect(await findReceiptPrinter()).toBeUndefined()
})
