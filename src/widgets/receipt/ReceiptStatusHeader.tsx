import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { parseClassName } from '@/components/parseClassName'
import { SpokenView } from '@/components/states/SpokenView'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { DateTimeUtils } from '@/core/time/dateTime'
import { receiptHeader } from '@/banking/receipt/receiptHeader'
import type { HeaderOptions } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import { useText } from '@/localisation/strings'

const makeStyles = ({ space }: Theme) => {
  const box = { alignItems: 'center', gap: space(2) } as const
  return StyleSheet.create({
    header: { ...box, paddingVertical: space(1) },
    part: { ...box, flexDirection: 'row' },
    // Texts that don't fit beside the picture are below it.
    left: { flexDirection: 'row', flexWrap: 'wrap' },
    right: { flexDirection: 'row-reverse', flexWrap: 'wrap' },
    top: { flexDirection: 'column' },
    bottom: { flexDirection: 'column-reverse' },
    centred: { textAlign: 'center', maxWidth: '100%' },
    word: { flexShrink: 1 },
    lines: { maxWidth: '100%' },
  })
}
const positions = ['left', 'right', 'top', 'bottom'] as const

type Props = {
  options: HeaderOptions
  /** One of `Receipt.Status` or `Receipt.Other`, or the name of a state. */
  status: unknown
  serviceName?: string
  /** Reads the value for a path in the bank's page. */
  read?: (path: string) => unknown
  /** The values that the bank's titles may contain. */
  request?: SavedData
  /** Shows the title even without a picture. */
  hasTitle?: boolean
  transactionId?: string
  /** The formatted time of the bank's answer. */
  time?: string
  /** Screen readers read the title aloud. Needed where the page has no other text about the state. */
  isSpoken?: boolean
  /** Saves height: the title is beside a smaller picture. */
  isLow?: boolean
}

/** The header of a receipt, with the state of the payment. */
export function ReceiptStatusHeader(props: Props) {
  const {
    options,
    hasTitle = false,
    transactionId = '',
    time = '',
    isSpoken = false,
    isLow = false,
    ...context
  } = props
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const [opened] = useState(() => new Date())
  const { title, picture, color, date } = receiptHeader(options, context)
  const icon = resolveIcon(picture)
  const position = positions.find((name) => name === options.image?.position) ?? 'top'
  const { color: ownColor } = parseClassName(options.className, theme)
  const { displayDateTime } = options
  const lines = (
    [
      [
        'tvDateTimeText',
        displayDateTime?.enabled ? (date ?? DateTimeUtils.convertDate(opened, displayDateTime.format)) : '',
      ],
      ['tvTransactionId', transactionId && `${text('common.transactionId')} : ${transactionId}`],
      ['tvTime', time],
    ] as const
  ).filter(([, line]) => line !== '')
  const isBeside = isLow && position === 'top'
  const side = isBeside ? theme.icon.tile : theme.icon.outcome
  const hasWords = !!title && (!!icon || hasTitle)
  if (!icon && !hasWords && lines.length === 0) return null

  const state = (
    <>
      {icon && <ConfiguredIcon icon={icon} width={side} height={side} tint={theme.uiColors[color]} />}
      {hasWords && (
        <TextView
          isWording
          kind="heading"
          weight="bold"
          color={color}
          role="heading"
          aria-level={2}
          style={[styles.centred, styles.word, color === 'accentText' && { color: ownColor }]}
          testLabel="tvHeaderText"
        >
          {title}
        </TextView>
      )}
    </>
  )
  const content = (
    <>
      {isBeside ? <View style={styles.part}>{state}</View> : state}
      {lines.length > 0 && (
        <View style={styles.lines}>
          {lines.map(([testLabel, line]) => (
            <TextView key={testLabel} kind="caption" color="textMuted" style={styles.centred} testLabel={testLabel}>
              {line}
            </TextView>
          ))}
        </View>
      )}
    </>
  )
  const style = [styles.header, styles[position]]
  return isSpoken ? (
    <SpokenView words={hasWords ? title : ''} style={style}>
      {content}
    </SpokenView>
  ) : (
    <View style={style}>{content}</View>
  )
}
