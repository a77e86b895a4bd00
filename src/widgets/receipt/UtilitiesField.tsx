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

/** The form keeps the edges free. */
const inForm = { paddingHorizontal: 0 }

/** What can be done with the page, below its fields. */
export function UtilitiesField({ style }: WidgetProps) {
  const { options, read } = useField()
  const { status = Receipt.Status.COMMON, capture, handlers, isStored } = use(ReceiptContext)
  const printed = useRef(0)
  const paper = useRef<ComponentRef<typeof ReceiptPaper>>(null)
  if (!capture) return null

  async function print(usual: () => void) {
    const printPicture = () => (handlers?.print ?? usual)(usual)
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
        handlers={{ ...handlers, print: (usual) => void print(usual) }}
        style={[inForm, style]}
      />
    </>
  )
}
