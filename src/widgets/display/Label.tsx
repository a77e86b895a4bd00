import { StyleSheet, View } from 'react-native'
import { labelledLine, useSpokenWords } from '@/components/layout/spokenLines'
import { HtmlViewer } from '@/components/web/HtmlViewer'
import { parseClassName } from '@/components/parseClassName'
import { isWhole } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { isLong } from '@/banking/receipt/receiptRows'
import { getAlignment } from '@/core/records/configured'
import { isSecretName } from '@/core/log/redact'
import { plainWords } from '@/core/text/markup'
import { contrast } from '@/core/theme/contrast'
import type { UiColor } from '@/core/theme/uiColors'
import { getTitle } from '@/localisation/localised'
import { textEnd, textStart } from '@/platform/screen/mirror'
import { CopyButton } from '../entry/CopyButton'
import { useField } from '../field'
import { backgroundOf, fontSizeStyle, wordsStyle } from '../wordsStyle'
import type { WidgetProps } from '../field'
import { ShareLink } from '../entry/ShareLink'

/** A line with a label, a value, or both. A long value is below its label, as on receipts. */
export function Label({ style }: WidgetProps) {
  const { options } = useField()
  const { shownText = '', spokenText = '', shownValue = '', isHighLight, className, allowCopy, allowShare } = options
  const theme = useTheme()
  const isBound = Boolean(
    options.displayValue?.enabled ||
    (typeof options.compareWith === 'object' && options.compareWith.enabled) ||
    options.responseBindFrom !== undefined,
  )
  const sources = getTitle(options.text ?? options.label).match(/\{[^}]*\}/g) ?? []
  // When the page opens, screen readers skip fixed texts, and secrets, which others nearby could hear.
  const isSpoken =
    (shownValue !== '' || sources.length > 0) &&
    ![options.name, options.responseBindFrom, ...sources].some((name) => isSecretName(name ?? ''))
  const spoken = shownValue ? labelledLine(shownText, shownValue) : spokenText
  useSpokenWords(isSpoken ? spoken : '')
  if (!shownText && !shownValue && !allowShare?.enabled) return null

  const own = wordsStyle(options, theme)
  const background = backgroundOf(className, theme)
  /** The theme's colours are readable on the page, but maybe not on the label's own background. */
  const onOwn = (color: UiColor) =>
    background !== undefined &&
    contrast(theme.uiColors[color], background) < 4.5 && { color: contrast('#fff', background) < 4.5 ? '#000' : '#fff' }
  const hasBoth = shownText !== '' && shownValue !== ''
  const isBlock = hasBoth && isLong(shownValue)
  const isPair = hasBoth && !isBlock
  const staysWhole = isPair && isWhole(shownValue)
  const isMarked = isHighLight && !isBound && !hasBoth
  const textColor = isMarked ? 'accentText' : 'textMuted'
  const valueColor = isBound && isHighLight ? 'accentText' : 'text'
  const side = getAlignment({ align: options.labelAlignment, isText: true })
  const textAlign = side === 'right' ? textEnd() : side === 'center' ? side : textStart()
  const columnGap = theme.space(2)
  const words = (
    <>
      {!!shownText && (
        <TextView
          isWording
          weight={isMarked ? 'semibold' : 'regular'}
          color={textColor}
          style={[
            !isBlock && styles.fill,
            staysWhole && { flexBasis: theme.size(80) },
            !hasBoth && { textAlign },
            onOwn(textColor),
            own,
          ]}
          testLabel="tvLabelText"
        >
          {shownText}
        </TextView>
      )}
      {!!shownValue && (
        <TextView
          weight="semibold"
          color={valueColor}
          style={[
            isPair &&
              (staysWhole ? { maxWidth: '100%', textAlign: textStart() } : { maxWidth: '60%', textAlign: textEnd() }),
            onOwn(valueColor),
            hasBoth ? fontSizeStyle(options, theme) : [styles.fill, own],
          ]}
          testLabel="tvLabelValue"
        >
          {shownValue}
        </TextView>
      )}
    </>
  )
  return (
    <View
      style={[
        { flexDirection: 'row', alignItems: 'center', columnGap },
        hasBoth && allowShare?.enabled && styles.lines,
        style,
        parseClassName(className, theme),
      ]}
    >
      {hasBoth ? <View style={[styles.fill, isPair && [styles.pair, { columnGap }]]}>{words}</View> : words}
      {allowCopy?.enabled && <CopyButton label={plainWords(shownText)} value={shownValue} {...allowCopy} />}
      {allowShare?.enabled && (
        <View style={hasBoth ? styles.line : styles.beside}>
          <ShareLink {...allowShare} value={shownValue} path={options.responseBindFrom} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // Browsers break long words only with `minWidth: 0`.
  fill: { flex: 1, minWidth: 0 },
  // If there is no space for both, a short value is below, since half an amount looks like another one.
  pair: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  // A label, a value and an icon leave no space for a link, so it is below them.
  lines: { flexWrap: 'wrap' },
  line: { width: '100%', alignItems: 'flex-start' },
  beside: { maxWidth: '50%' },
})

/** A note, which may be a web page. */
export function NoteText({ style }: WidgetProps) {
  const { options } = useField()
  if (!options.webView) return <Label style={style} />
  return (
    <View style={style}>
      <HtmlViewer label={options.label ?? ''} data={options.text} scrollEnabled={false} />
    </View>
  )
}
