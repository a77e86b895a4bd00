import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { CaptureRegion } from '@/components/layout/CaptureRegion'
import { PageFoot } from '@/components/layout/PageFoot'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { clear } from '@/core/theme/contrast'
import { isObjectEmpty } from '@/core/values/objects'
import type { ReceiptViewProps } from '@/banking/payment/types'
import { paymentRecord } from '@/banking/receipt/paymentRecord'
import { usualHeader } from '@/banking/receipt/receiptHeader'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { useText } from '@/localisation/strings'
import { awaitPayer } from '@/navigation/consent'
import { useAppWindow } from '@/platform/screen/appWindow'
import { ReceiptActionBar } from './ReceiptActionBar'
import { ReceiptContent } from './ReceiptContent'
import { useKeeping } from './useKeeping'

/** Of a page that says nothing of its receipt. Whoever has paid still hears how it went. */
const plainReceipt: ReceiptConfiguration = {
  header: usualHeader,
  transaction: { displayTransactionID: true },
  utilities: { isTryAgain: { enabled: true } },
}

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    view: { flex: 1 },
    lowest: { paddingBottom: space(4) },
    /** Lies over the receipt's lower edge; at its end, over nothing. */
    edge: { height: space(4), marginTop: -space(4), pointerEvents: 'none' },
    long: { paddingBottom: space(2) },
  })

/** The confirmation of a payment, and its receipt. */
export function ReceiptView({ actions, ...payment }: ReceiptViewProps) {
  const { page, status, isOfScheme } = payment
  const { onConfirm, onTryAgain, onBackToHome } = actions
  const { inks } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const region = useRef<ComponentRef<typeof CaptureRegion>>(null)
  const configured = status === 'confirm' ? page.confirm_configuration : page.receipt_configuration
  const isOver = status === 'success' || status === 'failed'
  const receipt = isObjectEmpty(configured) ? plainReceipt : (readReceipt(configured) ?? {})
  // What went wrong or is late is told in words, also where a code was asked for.
  const showsCodes = status === 'success' && page.flow.isQRReceipt && !isObjectEmpty(receipt.fieldConfiguration)
  useEffect(() => {
    if (showsCodes) awaitPayer()
  }, [showsCodes])
  const isCard = showsCodes && isOfScheme
  const { isLow, isFlat } = useAppWindow()
  const [room, setRoom] = useState(0)
  const [length, setLength] = useState(0)
  const [linesEnd, setLinesEnd] = useState(0)
  // It stays so: once the actions have moved, there is room again.
  const [isCrowded, setCrowded] = useState(false)
  if (!isCrowded && room > 0 && linesEnd > Math.ceil(room)) setCrowded(true)
  // Actions below the receipt would leave no room for what was paid.
  const isBarWithin = isLow || isCrowded || isCard
  const isLong = length > Math.ceil(room)
  const keeping = useKeeping(receipt, payment.transaction, showsCodes)
  const bar = status !== 'confirm' && (
    <ReceiptActionBar
      utilities={receipt.utilities}
      status={paymentStates[status].code}
      capture={() => region.current!.capture()}
      rows={[paymentRecord(payment.transaction)]}
      handlers={{ tryAgain: onTryAgain, ...keeping }}
      style={!isOver && styles.lowest}
    />
  )
  const foot = (
    <>
      {/* The receipt goes on below. */}
      {isLong && !isFlat && <LinearGradient colors={[clear(inks.page), inks.page]} style={styles.edge} />}
      {!isBarWithin && bar}
      {status === 'confirm' && onConfirm && (
        <PageFoot>
          <Button title={text('common.confirm')} isDisableAfterClick={false} onPress={onConfirm} />
        </PageFoot>
      )}
      {isOver && !isCard && onBackToHome && (
        <PageFoot>
          <Button title={text('lbl.backToHome')} variant="grey" onPress={onBackToHome} />
        </PageFoot>
      )}
    </>
  )
  return (
    <View style={styles.view}>
      <ScrollPage
        foot={foot}
        contentContainerStyle={isLong && styles.long}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
        onContentSizeChange={(_width, height) => setLength(height)}
      >
        <CaptureRegion ref={region}>
          <ReceiptContent {...payment} receipt={receipt} showsCodes={showsCodes} isLow={isLow} onLines={setLinesEnd} />
        </CaptureRegion>
        {isBarWithin && bar}
      </ScrollPage>
    </View>
  )
}
