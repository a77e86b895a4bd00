import { useEffect, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CaptureRegion, InPicture } from '@/components/layout/CaptureRegion'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isObjectEmpty } from '@/core/values/objects'
import type { ReceiptViewProps } from '@/banking/payment/types'
import { paymentRecord } from '@/banking/receipt/paymentRecord'
import { receiptActions } from '@/banking/receipt/receiptActions'
import { showsCodes } from '@/banking/receipt/showsCodes'
import { usualHeader } from '@/banking/receipt/receiptHeader'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { useText } from '@/localisation/strings'
import { awaitPayer } from '@/navigation/consent'
import { useAppWindow } from '@/platform/screen/appWindow'
import { ReceiptActionBar } from './ReceiptActionBar'
import { ReceiptContent } from './ReceiptContent'
import { ReceiptEnd } from './ReceiptEnd'
import { useRepeatActions } from './useRepeatActions'

/** For pages that don't configure a receipt, so that users still see the result of their payment. */
const plainReceipt: ReceiptConfiguration = {
  header: usualHeader,
  transaction: { displayTransactionID: true },
  utilities: { isTryAgain: { enabled: true } },
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    view: { flex: 1 },
    unmeasured: { opacity: 0 },
    lowest: { paddingBottom: space(4) },
  })

/** The confirmation of a payment, and its receipt. */
export function ReceiptView({ actions, ...payment }: ReceiptViewProps) {
  const { page, status, isOfScheme } = payment
  const { onConfirm, onTryAgain, onBackToHome } = actions
  const styles = useStyles(makeStyles)
  const text = useText()
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  const configured = status === 'confirm' ? page.confirm_configuration : page.receipt_configuration
  const isOver = status === 'success' || status === 'failed'
  const receipt = isObjectEmpty(configured) ? plainReceipt : (readReceipt(configured) ?? {})
  // Failed and pending requests have no QR code, so they are shown like payments.
  const isCode = showsCodes(page, status)
  useEffect(() => {
    if (isCode) awaitPayer()
  }, [isCode])
  const isCard = isCode && isOfScheme
  const { isLow } = useAppWindow()
  const [height, setHeight] = useState(0)
  const [factsEnd, setFactsEnd] = useState(0)
  const isMeasured = height > 0 && factsEnd > 0
  // This never goes back to false: there is enough space only because the actions have moved.
  const [isCrowded, setCrowded] = useState(false)
  if (!isCrowded && isMeasured && factsEnd > Math.ceil(height)) setCrowded(true)
  // If there is little space, the actions scroll with the receipt, so that they don't hide the details or the new balance.
  const isBarWithin = isLow || isCrowded || isCard
  const { handlers, isFavourite } = useRepeatActions(receipt, payment.transaction, isCode)
  const bar = status !== 'confirm' && (
    <ReceiptActionBar
      utilities={receipt.utilities}
      status={paymentStates[status].code}
      capture={() => region.current!.capture()}
      rows={[paymentRecord(payment.transaction)]}
      handlers={handlers}
      isFavourite={isFavourite}
      // Before that, the user would see them for a moment, and then they could move.
      style={[!isOver && styles.lowest, !isMeasured && styles.unmeasured]}
    />
  )
  const confirm = status === 'confirm' && onConfirm
  const retry =
    status !== 'confirm' &&
    receiptActions(receipt.utilities ?? {}, { status: paymentStates[status].code }).includes('tryAgain') &&
    onTryAgain
  const leave = isOver && !isCard && onBackToHome
  const buttons = (confirm || retry || leave) && (
    <PageFoot>
      {confirm && (
        <Button
          title={text('common.confirm')}
          isDisableAfterClick={false}
          onPress={confirm}
          testLabel="btnReceiptConfirm"
        />
      )}
      {retry && <Button title={text('common.tryAgain')} onPress={retry} testLabel={`itb${text('common.tryAgain')}`} />}
      {leave && <Button title={text('lbl.backToHome')} variant="grey" onPress={leave} />}
    </PageFoot>
  )
  const foot = (buttons || !isBarWithin) && (
    <>
      {!isBarWithin && bar}
      {buttons}
    </>
  )
  const end = <ReceiptEnd {...payment} receipt={receipt} />
  // A page that pays nothing, such as an invitation, is opened for its code.
  const isEndBelow = isBarWithin && !isCard && !page.flow.isDirectReceipt
  return (
    <View style={styles.view}>
      <ScrollPage foot={foot} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        <CaptureRegion ref={region}>
          <ReceiptContent {...payment} receipt={receipt} showsCodes={isCode} isLow={isLow} onFacts={setFactsEnd} />
          {isEndBelow ? <InPicture>{() => end}</InPicture> : end}
        </CaptureRegion>
        {isBarWithin && bar}
        {isEndBelow && end}
      </ScrollPage>
    </View>
  )
}
