import {
  enterPrinterBuffer,
  exitPrinterBuffer,
  getPrinterInfo,
  getPrinterState,
  lineWrap,
  prepare,
  printImage,
} from '@mitsuharu/react-native-sunmi-printer-library'
import { within } from '../app/timeLimit'
import type { FindReceiptPrinter } from './receiptPrinter'

// In milliseconds.
/** The printer's service may never answer. */
const ANSWER_TIME = 3000
const RECEIPT_TIME = 15_000
/** The last lines may be printed after the answer. */
const LAST_LINES_TIME = 2000

/** The app's codes for the printer's states; "1" for all others. The printer doesn't report its battery. */
const codes: Readonly<Record<number, string>> = {
  1: '0', // ready
  2: '0', // about to be ready
  4: '3', // no paper
  5: '4', // too hot
  8: '0', // the cutter works again
  505: '5', // no printer
}

async function condition() {
  const state = await within(ANSWER_TIME, getPrinterState()).catch(() => undefined)
  return (state && codes[state.value]) ?? '1'
}

/** Gives whether the printer has accepted everything. In a transaction, only the last step gets an answer. */
async function send(picture: string, width: number) {
  let isAccepted = true
  const refuse = () => void (isAccepted = false)
  await enterPrinterBuffer(true)
  printImage(picture, width, 'binary').catch(refuse)
  lineWrap(4).catch(refuse) // otherwise, the last lines stay in the device
  // After a success, the answer begins with "0", or only confirms that the printer got the command.
  const answer: unknown = await exitPrinterBuffer(true)
  return isAccepted && !/^-?[1-9]/.test(String(answer))
}

async function print(picture: string, width: number) {
  const before = await condition()
  if (before !== '0') return before
  const isAccepted = await within(RECEIPT_TIME, send(picture, width)).catch(() => false)
  await new Promise((resolve) => setTimeout(resolve, LAST_LINES_TIME))
  const after = await condition()
  return after === '0' && !isAccepted ? '1' : after
}

async function find() {
  // Connects only if necessary, since a second connection might never be answered.
  await getPrinterState().catch(prepare)
  if ((await condition()) === '5') return undefined
  const { serialNumber, pixelWidth } = await getPrinterInfo()
  return {
    terminal: serialNumber,
    // One dot less, since rounding could make a picture wider than the paper. The package would give that no height.
    width: pixelWidth - 1,
    print: (picture: string) => print(picture, pixelWidth),
  }
}

/** On other phones, and without its native part, the package throws. */
export const findReceiptPrinter: FindReceiptPrinter = () => within(ANSWER_TIME, find()).catch(() => undefined)
