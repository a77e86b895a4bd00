import { expect, test, vi } from 'vitest'
import { findReceiptPrinter } from './receiptPrinter.android'

const native = vi.hoisted(() => ({
  /** The printer's states, one for each question. The last one repeats. */
  states: [] as number[],
  answer: (): unknown => true,
}))

vi.mock('@mitsuharu/react-native-sunmi-printer-library', () => ({
  prepare: async () => true,
  getPrinterState: async () => ({ value: native.states.length > 1 ? native.states.shift() : native.states[0] }),
  getPrinterInfo: async () => ({ serialNumber: 'V2-0815', pixelWidth: 384 }),
  enterPrinterBuffer: async () => {},
  // In a transaction, these are never answered.
  printImage: () => new Promise(() => {}),
  lineWrap: () => new Promise(() => {}),
  exitPrinterBuffer: async () => native.answer(),
}))

const fail = () => {
  throw new Error('broke off')
}

test.each([
  { event: 'everything was printed', states: [1], code: '0' },
  { event: 'everything was printed, with a code', states: [1], answer: '0 printed', code: '0' },
  { event: 'there is no paper', states: [4], code: '3' },
  { event: 'it is too hot', states: [5], code: '4' },
  { event: 'its lid is open', states: [6], code: '1' },
  { event: 'the paper ran out half-way', states: [1, 1, 1, 4], code: '3' },
  { event: 'printing failed', states: [1], answer: fail, code: '1' },
  { event: 'printing failed, with a code', states: [1], answer: '-1 failed', code: '1' },
  { event: 'the printer was removed meanwhile', states: [1, 1, 505], code: '5' },
])('the receipt printer gives $code if $event', async ({ states, answer = true, code }) => {
  vi.useFakeTimers()
  native.states = [...states]
  native.answer = typeof answer === 'function' ? answer : () => answer
  const printer = await findReceiptPrinter()
  const printed = printer!.print('data:image/jpeg;base64,')
  await vi.advanceTimersByTimeAsync(5000)
  expect(await printed).toBe(code)
})

test("no receipt printer is found if the device's service reports none", async () => {
  native.states = [505]
  expect(await findReceiptPrinter()).toBeUndefined()
})
