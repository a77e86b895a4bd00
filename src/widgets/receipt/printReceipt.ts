import { printLines } from '@/banking/receipt/printLines'
import { readOwn } from '@/core/values/objects'
import type { PrintSettings } from '@/forms/options/receiptOptions'
import { findText, text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { findReceiptPrinter } from '@/platform/files/receiptPrinter'
import type { FindReceiptPrinter } from '@/platform/files/receiptPrinter'
import type { DrawSheet } from './ReceiptPaper'

/** One for the customer, one for the agent. */
const copies = ['pos.customerCopy', 'pos.agentCopy']

const failures: Readonly<Record<string, string>> = {
  '-1': 'pos.deviceNotSupported',
  1: 'pos.error',
  2: 'pos.batteryLow',
  3: 'pos.paperNotAvailable',
  4: 'pos.deviceOverHeat',
  5: 'pos.deviceNotFound',
}

/** The texts are part of the bank's language data. */
const refuse = (key: string) =>
  void showAlert({
    dialogType: DialogTypes.Failure,
    description: findText(key) ?? text('common.printNotSupported'),
  })

type Receipt = Readonly<{
  /** Finds a value by its path. */
  read: (path: string) => unknown
  /** How often this receipt was printed already. */
  printed: number
  /** The receipt of an earlier payment, which doesn't say whose copy it is. */
  isStored?: boolean
  /** Draws the picture for the built-in printer. */
  draw: DrawSheet
  /** Prints on any other printer. */
  printPicture: () => void
  findPrinter?: FindReceiptPrinter
}>

/** Prints on the type of printer that the page configures. Returns whether a built-in printer has printed a copy. */
export async function printReceipt(settings: PrintSettings, receipt: Receipt): Promise<boolean> {
  const { read, printed, isStored = false, draw, printPicture, findPrinter = findReceiptPrinter } = receipt
  const { deviceType, details = [], displayLogo = false } = settings
  const printer = deviceType === undefined ? undefined : await withProgress(findPrinter())
  const isFitting = deviceType === 'Auto' || deviceType === (printer ? 'POSThermalPrint' : 'AsPdf')
  if (deviceType !== undefined && !isFitting) refuse('pos.reuqestedPrintOptionNotSupport')
  else if (!printer) printPicture()
  else if (printed >= copies.length) refuse('pos.printLimitExceed')
  else if (details.length === 0) refuse('pos.reuqestedPrintOptionNotSupport')
  else {
    const copy = isStored ? undefined : findText(copies[printed] ?? '')
    const lines = [...printLines(details, read, printer.terminal), ...(copy ? [{ label: copy, value: '' }] : [])]
    const code = await withProgress(draw({ lines, displayLogo, width: printer.width }).then(printer.print, () => '1'))
    if (code === '0') return true
    const failure = readOwn(failures, code)
    if (failure) refuse(failure)
  }
  return false
}
