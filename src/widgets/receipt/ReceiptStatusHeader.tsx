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
    // What has no room beside the picture stands below it.
    left: { flexDirection: 'row', flexWrap: 'wrap' },
    right: { flexDirection: 'row-reverse', flexWrap: 'wrap' },
    top: { flexDirection: 'column' },
    bottom: { flexDirection: 'column-reverse' },
    centred: { textAlign: 'center', maxWidth: '100%' },
    word: { flexShrink: 1 },
    lines: { maxWidth: '100%' },
  })
}
const places = ['left', 'right', 'top', 'bottom'] as const

type Props = {
  options: HeaderOptions
  /** One of `Receipt.Status` or `Receipt.Other`, or the name of a state. */
  status: unknown
  serviceName?: string
  /** Finds what the bank's page names by a path. */
  read?: (path: string) => unknown
  /** What the bank's titles may name. */
  request?: SavedData
  /** Names the state even where it has no picture. */
  hasTitle?: boolean
  transactionId?: string
  /** When the payment was answered, ready to be read. */
  time?: string
  /** Nothing else says the state to whoever can't see it. */
  isSpoken?: boolean
  /** Leaves room for what stands below: the word beside a smaller picture. */
  isLow?: boolean
}

/** In what state a payment is. */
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
  const place = places.find((name) => name === options.image?.position) ?? 'top'
  const { color: ownColor } = parseClassName(options.className, theme)
  const { displayDateTime } = options
  const lines = [
    transactionId && `${text('common.transactionId')} : ${transactionId}`,
    displayDateTime?.enabled ? (date ?? DateTimeUtils.convertDate(opened, displayDateTime.format)) : '',
    time,
  ].filter((line) => line !== '')
  const isBeside = isLow && place === 'top'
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
          {lines.map((line) => (
            <TextView key={line} kind="caption" color="textMuted" style={styles.centred}>
              {line}
            </TextView>
          ))}
        </View>
      )}
    </>
  )
  const style = [styles.header, styles[place]]
  return isSpoken ? (
    <SpokenView words={hasWords ? title : ''} style={style}>
      {content}
    </SpokenView>
  ) : (
    <View style={style}>{content}</View>
  )
}
