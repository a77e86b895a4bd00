import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SchemeLogo } from '@/components/pictures/SchemeLogo'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration, UserAvatarType } from '@/core/constants'
import { DateTimeUtils } from '@/core/time/dateTime'
import { isObjectEmpty } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { receiptNote } from '@/banking/receipt/receiptNote'
import { NOTHING, receiptRows } from '@/banking/receipt/receiptRows'
import { receiptIdOf } from '@/banking/receipt/receiptAnswer'
import { receiptToken } from '@/banking/receipt/receiptToken'
import type { ReceiptViewProps } from '@/banking/payment/types'
import { usualHeader } from '@/banking/receipt/receiptHeader'
import type { ReceiptConfiguration } from '@/forms/options/receiptOptions'
import { paymentStates } from '@/banking/receipt/receiptStates'
import { useText } from '@/localisation/strings'
import { forCustomer } from '@/platform/app/build'
import { QrCode } from '../display/QrCode'
import { UserAvatar } from '../person/UserAvatar'
import { AmountLink } from './AmountLink'
import { CodeRow } from './CodeRow'
import { MMQRReceiptCard } from './MMQRReceiptCard'
import { ReceiptBalance } from './ReceiptBalance'
import { ReceiptDetailRow } from './ReceiptDetailRow'
import { ReceiptStatusHeader } from './ReceiptStatusHeader'
import { ReceiptToken } from './ReceiptToken'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    receipt: { paddingHorizontal: space(4), paddingBottom: space(2), gap: space(2) },
    centred: { alignItems: 'center' },
    note: { textAlign: 'center', paddingHorizontal: space(3) },
  })

type Props = Omit<ReceiptViewProps, 'actions'> & {
  receipt: ReceiptConfiguration
  /** Nothing was paid: the user gets a code to be paid by. */
  showsCodes?: boolean
  /** The window has little room. */
  isLow?: boolean
  /** Hears how far down the lines reach that say what was paid. */
  onLines?: (end: number) => void
}

/** All that a picture of the receipt holds. */
export function ReceiptContent(props: Props) {
  const { page, transaction, status, receipt, isOfScheme, showsCodes = false, isLow, onLines } = props
  const styles = useStyles(makeStyles)
  const text = useText()
  const [opened] = useState(() => new Date())
  // Pages that only show something may do without a head, but not if that went wrong.
  const usual = status === 'failed' || status === 'pending' ? usualHeader : {}
  const header = showsCodes ? {} : (receipt.header ?? usual)
  const { avatarWithName, transaction: shown = {}, displayUpdatedBalance, displayTransactionQR } = receipt
  const { request, answer, answeredAt, summary } = transaction
  const isCard = showsCodes && isOfScheme
  const transactionId = receiptIdOf(transaction)
  const payment = { transaction, serviceName: page.page_title, deductAmount: page.flow.deductAmount, isOfScheme }

  const lines = receiptRows(shown.details, transaction, { deductAmount: payment.deductAmount, showsCodes })
  const lacksCode = page.flow.isQRReceipt && !showsCodes
  const hidesEmpty = status === 'failed' || isOfScheme || lacksCode
  const rows = hidesEmpty ? lines.filter(({ value }) => value !== NOTHING) : lines
  const token = receiptToken(shown.displayAsCode, answer ?? summary)
  const state = status === 'confirm' ? undefined : paymentStates[status]
  const note = status === 'confirm' || showsCodes ? '' : receiptNote(receipt, { ...payment, status })
  return (
    <View style={styles.receipt}>
      <ReceiptStatusHeader
        options={header}
        status={status}
        serviceName={payment.serviceName}
        read={(path) => getValueUsingKey(path, answer)}
        request={request}
        hasTitle={!isObjectEmpty(header)}
        transactionId={shown.displayTransactionID ? transactionId : ''}
        time={
          shown.displayTransactionTime
            ? DateTimeUtils.convertDate(answeredAt ?? opened, 'DD MMMM YYYY - hh:mm:ss A')
            : ''
        }
        isLow={isLow}
      />
      {avatarWithName && <UserAvatar type={UserAvatarType.GenerateQRCode} {...avatarWithName} />}
      {isCard && <MMQRReceiptCard {...transaction} />}
      {isCard && request.page_id === Configuration.MMQRStaticQRGanerate && <AmountLink isOfScheme />}
      {!isCard && rows.length > 0 && (
        <View onLayout={({ nativeEvent: { layout } }) => onLines?.(layout.y + layout.height)}>
          {rows.map(({ isCode, hasLink, ...row }, place) =>
            isCode ? (
              <CodeRow key={place} label={row.label} picture={row.value} hasLink={hasLink} />
            ) : (
              <ReceiptDetailRow key={place} {...row} hasLine={place < rows.length - 1} />
            ),
          )}
        </View>
      )}
      {token && <ReceiptToken token={token} color={state?.token ?? 'textMuted'} />}
      {!!note && (
        <TextView isWording kind="caption" color={state?.note} style={styles.note} testLabel="tvReceiptNote">
          {note}
        </TextView>
      )}
      {displayUpdatedBalance && <ReceiptBalance {...payment} isConfirm={status === 'confirm'} />}
      {displayTransactionQR && !!transactionId && (
        <View style={styles.centred}>
          <QrCode text={transactionId} label={text('common.transactionId')} />
        </View>
      )}
      {isOfScheme && forCustomer(true, false) && (
        <View style={styles.centred}>
          <SchemeLogo />
        </View>
      )}
    </View>
  )
}
