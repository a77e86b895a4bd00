import { use, useRef } from 'react'
import type { ComponentRef } from 'react'
import { Receipt } from '@/core/constants'
import { isRefundable } from '@/banking/receipt/receiptActions'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { ReceiptContext } from './context'
import { printReceipt } from './printReceipt'
import { ReceiptActionBar } from './ReceiptActionBar'
import { ReceiptPaper } from './ReceiptPaper'

/** The form already has padding at its sides. */
const inForm = { paddingHorizontal: 0 }

/** The actions of a page, such as printing, below its fields. */
export function UtilitiesField({ style }: WidgetProps) {
  const { options, read } = useField()
  const { status = Receipt.Status.COMMON, capture, handlers, isStored } = use(ReceiptContext)
  const printed = useRef(0)
  const paper = useRef<ComponentRef<typeof ReceiptPaper>>(null)
  if (!capture) return null

  async function print(defaultPrint: () => void) {
    const printPicture = () => (handlers?.print ?? defaultPrint)(defaultPrint)
    const isPrinted = await printReceipt(options.isPrint ?? {}, {
      read,
      printed: printed.current,
      isStored,
      draw: (sheet) => paper.current!.draw(sheet),
      printPicture,
    })
    if (isPrinted) printed.current += 1
  }
  const rows = read('response')
  return (
    <>
      <ReceiptPaper ref={paper} />
      <ReceiptActionBar
        utilities={options}
        status={status}
        isRefundable={isRefundable(read)}
        rows={Array.isArray(rows) ? (rows as unknown[]) : []}
        capture={capture}
        handlers={{ ...handlers, print: (defaultPrint) => void print(defaultPrint) }}
        style={[inForm, style]}
      />
    </>
  )
}
