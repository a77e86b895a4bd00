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
/** For the printer's service, which may never answer. */
const ANSWER = 3000
/** For a receipt. */
const RECEIPT = 15_000
/** For its last lines, which may come out after the answer. */
const LAST_LINES = 2000

/** What the printer says of itself, by the app's codes; "1" for all else. Of the battery it says nothing. */
const codes: Readonly<Record<number, string>> = {
  1: '0', // ready
  2: '0', // about to be ready
  4: '3', // no paper
  5: '4', // too hot
  8: '0', // the knife works again
  505: '5', // there is none
}

async function condition() {
  const state = await within(ANSWER, getPrinterState()).catch(() => undefined)
  return (state && codes[state.value]) ?? '1'
}

/** Tells whether the printer has taken all of it. Within a transaction, only the last step answers. */
async function send(picture: string, width: number) {
  let isTaken = true
  const refuse = () => void (isTaken = false)
  await enterPrinterBuffer(true)
  printImage(picture, width, 'binary').catch(refuse)
  lineWrap(4).catch(refuse) // else the last lines stay in the device
  // "0" begins the answer if all is well, or the printer only says that it has heard.
  const answer: unknown = await exitPrinterBuffer(true)
  return isTaken && !/^-?[1-9]/.test(String(answer))
}

async function print(picture: string, width: number) {
  const before = await condition()
  if (before !== '0') return before
  const isTaken = await within(RECEIPT, send(picture, width)).catch(() => false)
  await new Promise((resolve) => setTimeout(resolve, LAST_LINES))
  const after = await condition()
  return after === '0' && !isTaken ? '1' : after
}

async function find() {
  // Whoever is connected already might wait in vain for another connection.
  await getPrinterState().catch(prepare)
  if ((await condition()) === '5') return undefined
  const { serialNumber, pixelWidth } = await getPrinterInfo()
  return {
    terminal: serialNumber,
    // The package gives a picture no height that is a dot wider than the paper, as rounding could make it.
    width: pixelWidth - 1,
    print: (picture: string) => print(picture, pixelWidth),
  }
}

/** On other phones, and without its native part, the package throws. */
export const findReceiptPrinter: FindReceiptPrinter = () => within(ANSWER, find()).catch(() => undefined)
