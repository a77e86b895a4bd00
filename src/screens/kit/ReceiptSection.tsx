/*
 * Renders one fixed transaction as a receipt in four statuses, followed by the action bar and a
 * result page. The raw configuration and a bare page first pass through the app's own readers,
 * once when the module loads, and the components get the results. The action bar reaches the
 * receipts through a ref to the region around them.
 */
import { Fragment, useRef } from 'react'
import type { ComponentRef } from 'react'
import { View } from 'react-native'
import { CaptureRegion } from '@/components/layout/CaptureRegion'
import { ResultView } from '@/components/states/ResultView'
import { useTheme } from '@/components/theme'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { ReceiptViewProps, Transaction } from '@/banking/payment/types'
import { parseResponse } from '@/forms/page/parseResponse'
import { readReceipt } from '@/forms/options/receiptOptions'
import { ReceiptActionBar } from '@/widgets/receipt/ReceiptActionBar'
import { ReceiptContent } from '@/widgets/receipt/ReceiptContent'
import { ReceiptEnd } from '@/widgets/receipt/ReceiptEnd'
import { Section } from './Section'

/**
 * One object shared by the four outcomes, for title and image alike, and by the transaction note,
 * so a change here reaches all of them.
 */
const usual = { default: true }
const states = { onSuccess: usual, onFailure: usual, onPending: usual, onConfirm: usual }
const formatted = { isDisplayNumberFormat: { enabled: true } }
/**
 * Values such as 'name' and 'data.token' are keys and paths, not texts to print. In the
 * transaction below, 'name' fits request.name, 'Min Thu', and 'data.token' fits answer.data.token,
 * '4711 0815'. Whoever renames a field there has to rename it here too.
 */
const configuration = {
  header: { title: states, image: states },
  transaction: {
    displayTransactionID: true,
    displayTransactionTime: true,
    transactionNote: usual,
    displayAsCode: {
      enabled: true,
      label: 'Voucher',
      value: 'data.token',
      tokenMessage: { message: 'Your voucher is ###', responseParam: 'data.token' },
    },
    details: [
      { label: 'To', value: 'name' },
      { label: 'Amount', value: 'amount', ...formatted },
      { label: 'Total', value: 'totalAmount', isHighLight: true, ...formatted },
    ],
  },
  displayTransactionQR: true,
}
const page = toPaymentPage(parseResponse({ page_title: 'Buy voucher', page_field_configuration: [] }))
const receipt = readReceipt(configuration) ?? {}
const utilities = {
  isPrint: { enabled: true },
  isShare: true,
  isDownload: { enabled: true },
}

/**
 * Months of a Date count from 0, so the 2 in answeredAt means March, and the time is in the time
 * zone of the phone.
 */
const transaction: Transaction = {
  request: { name: 'Min Thu', amount: '5000' },
  hiddenRequest: {},
  isDelete: false,
  transactionId: '',
  walletId: 'EMONEY',
  charges: { fees: '20', discount: '0' },
  answer: { statusCode: 200, data: { transactionId: '260312140533001', token: '4711 0815' } },
  answeredAt: new Date(2026, 2, 12, 14, 5, 33),
}

/** The receipts of all payment statuses, and their buttons. */
export function ReceiptSection() {
  const { size } = useTheme()
  // Set once CaptureRegion has mounted. The capture function uses it without a check for null, so
  // the region has to stay mounted as long as the action bar is shown.
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  // Typed by the prop of ReceiptContent, so a status it does not know fails to compile. Each value
  // is also a key and may appear only once.
  const statuses: ReceiptViewProps['status'][] = ['success', 'failed', 'pending', 'confirm']
  return (
    <Section title="Receipts">
      <CaptureRegion ref={region}>
        {statuses.map((status) => (
          <Fragment key={status}>
            <ReceiptContent page={page} transaction={transaction} status={status} receipt={receipt} />
            <ReceiptEnd transaction={transaction} receipt={receipt} />
          </Fragment>
        ))}
      </CaptureRegion>
      <ReceiptActionBar utilities={utilities} status={1} capture={() => region.current!.capture()} />
      <View style={{ height: size(250) }}>
        <ResultView status="pending" message="Pay bill Pending" onBackPress={() => {}} />
      </View>
    </Section>
  )
}
