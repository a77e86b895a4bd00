import { use, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useInsets } from '@/components/layout/useInsets'
import { SpokenView } from '@/components/states/SpokenView'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { DateTimeUtils } from '@/core/time/dateTime'
import { isObjectEmpty } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { receiptNote } from '@/banking/receipt/receiptNote'
import { NOTHING, receiptRows, valuesForTexts } from '@/banking/receipt/receiptRows'
import { receiptIdOf } from '@/banking/receipt/receiptAnswer'
import { receiptToken } from '@/banking/receipt/receiptToken'
import type { ReceiptViewProps } from '@/banking/payment/types'
import { usualHeader } from '@/banking/receipt/receiptHeader'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { useAppWindow } from '@/platform/screen/appWindow'
import { UserAvatar } from '../person/UserAvatar'
import { AmountLink } from './AmountLink'
import { ReceiptContext } from './context'
import { QrCodeRow } from './QrCodeRow'
import { MMQRReceiptCard } from './MMQRReceiptCard'
import { ReceiptBalance } from './ReceiptBalance'
import { ReceiptDetailRow } from './ReceiptDetailRow'
import { ReceiptStatusHeader } from './ReceiptStatusHeader'
import { ReceiptToken } from './ReceiptToken'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    receipt: { paddingHorizontal: space(4), paddingBottom: space(2) },
    facts: { gap: space(2) },
    note: { textAlign: 'center', paddingHorizontal: space(3) },
  })

type Props = Omit<ReceiptViewProps, 'actions'> & {
  receipt: ReceiptConfiguration
  /** Nothing was paid: the user gets a QR code, with which other people can pay. */
  showsCodes?: boolean
  /** The window has little height. */
  isLow?: boolean
  /** Receives the bottom edge of the content. */
  onFacts?: (end: number) => void
}

/** What the user has to read of a receipt. Below it belongs a `ReceiptEnd`. */
export function ReceiptContent(props: Props) {
  const { page, transaction, status, receipt, isOfScheme, showsCodes = false, isLow, onFacts } = props
  const styles = useStyles(makeStyles)
  const { size } = useTheme()
  const { height } = useAppWindow()
  const { top, bottom } = useInsets()
  const [opened] = useState(() => new Date())
  const { userAvatarType } = use(ReceiptContext)
  // A page may have no header, unless the request has failed or is pending.
  const defaultHeader = status === 'failed' || status === 'pending' ? usualHeader : {}
  const header = showsCodes ? {} : (receipt.header ?? defaultHeader)
  const { avatarWithName, transaction: shown = {}, displayUpdatedBalance } = receipt
  const { request, answer, answeredAt, summary } = transaction
  const isCard = showsCodes && isOfScheme
  const transactionId = receiptIdOf(transaction)
  const payment = { transaction, serviceName: page.page_title, deductAmount: page.flow.deductAmount, isOfScheme }

  const lines = receiptRows(shown.details, transaction, { deductAmount: payment.deductAmount, showsCodes })
  const lacksQrCode = page.flow.isQRReceipt && !showsCodes
  const hidesEmpty = status === 'failed' || isOfScheme || lacksQrCode
  const rows = hidesEmpty ? lines.filter(({ value }) => value !== NOTHING) : lines
  const token = receiptToken(shown.displayAsCode, answer ?? summary)
  // With a large picture above more rows, the buttons for printing and sharing would be out of sight, or the reason of a
  // failure. The bars of a phone take the space of two rows.
  const rowsInSight = height - top - bottom < size(680) ? 2 : 4
  // A code is as high as three rows.
  const isLong = status !== 'confirm' && rows.length + (token ? 3 : 0) > rowsInSight
  const state = status === 'confirm' ? undefined : paymentStates[status]
  const note = status === 'confirm' || showsCodes ? '' : receiptNote(receipt, { ...payment, status })
  const isPaid = status === 'success'
  return (
    <View style={styles.receipt}>
      <View style={styles.facts} onLayout={({ nativeEvent: { layout } }) => onFacts?.(layout.y + layout.height)}>
        <ReceiptStatusHeader
          options={header}
          status={status}
          serviceName={payment.serviceName}
          read={(path) => getValueUsingKey(path, answer)}
          request={valuesForTexts(transaction)}
          hasTitle={!isObjectEmpty(header)}
          transactionId={shown.displayTransactionID ? transactionId : ''}
          time={
            shown.displayTransactionTime
              ? DateTimeUtils.convertDate(answeredAt ?? opened, 'DD MMMM YYYY - hh:mm:ss A')
              : ''
          }
          isLow={isLow || isLong}
        />
        {avatarWithName && <UserAvatar type={userAvatarType} {...avatarWithName} />}
        {isCard && <MMQRReceiptCard {...transaction} />}
        {isCard && request.page_id === Configuration.MMQRStaticQRGanerate && <AmountLink isOfScheme />}
        {!isCard && rows.length > 0 && (
          <View>
            {rows.map(({ isCode, hasLink, ...row }, index) => {
              const hasLine = index < rows.length - 1
              return isCode ? (
                <QrCodeRow key={index} label={row.label} picture={row.value} {...{ hasLink, hasLine }} />
              ) : (
                <ReceiptDetailRow
                  key={index}
                  {...row}
                  hasLine={hasLine}
                  valueLabel={showsCodes ? 'tvTrnStatus' : undefined}
                />
              )
            })}
          </View>
        )}
        {token && <ReceiptToken token={token} color={state?.token ?? 'text'} />}
        {!!note && (
          // Screen readers say at once why the payment has failed, or that the user must check before they pay again.
          <SpokenView words={isPaid ? '' : note} role={isPaid ? 'none' : 'alert'}>
            <TextView
              isWording
              kind="caption"
              weight="semibold"
              color={state?.note}
              style={styles.note}
              testLabel="tvReceiptNote"
            >
              {note}
            </TextView>
          </SpokenView>
        )}
        {displayUpdatedBalance && <ReceiptBalance {...payment} isConfirm={status === 'confirm'} />}
      </View>
    </View>
  )
}
