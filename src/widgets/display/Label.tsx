import { StyleSheet, View } from 'react-native'
import { labelledLine, useSpokenWords } from '@/components/layout/spokenLines'
import { HtmlViewer } from '@/components/web/HtmlViewer'
import { parseClassName } from '@/components/parseClassName'
import { isWhole } from '@/components/text/pairStyles'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isLong } from '@/banking/receipt/receiptRows'
import { getAlignment } from '@/core/records/configured'
import { isSecretName } from '@/core/log/redact'
import { plainWords } from '@/core/text/markup'
import { contrast } from '@/core/theme/contrast'
import type { UiColor } from '@/core/theme/uiColors'
import type { FieldOptions } from '@/forms/page/types'
import { getTitle } from '@/localisation/localised'
import { textEnd, textStart } from '@/platform/screen/mirror'
import { CopyButton } from '../entry/CopyButton'
import { useField } from '../field'
import { backgroundOf, fontSizeStyle, wordsStyle } from '../wordsStyle'
import type { WidgetProps } from '../field'
import { ShareLink } from '../entry/ShareLink'

/** What screen readers say when the page opens: no fixed texts, and no secrets, which others nearby could hear. */
function wordsToSpeak(options: FieldOptions) {
  const { text, label, name = '', responseBindFrom = '', shownText = '', shownValue, spokenText = '' } = options
  const sources = getTitle(text ?? label).match(/\{[^}]*\}/g) ?? []
  const isFixed = !shownValue && sources.length === 0
  if (isFixed || [name, responseBindFrom, ...sources].some((one) => isSecretName(one))) return ''
  return shownValue ? labelledLine(shownText, shownValue) : spokenText
}

/** Whether the label shows a value of the user or the bank. */
const isBound = ({ displayValue, compareWith, responseBindFrom }: FieldOptions) =>
  Boolean(
    displayValue?.enabled || (typeof compareWith === 'object' && compareWith.enabled) || responseBindFrom !== undefined,
  )

/** The theme's colours are readable on the page, but maybe not on the label's own background. */
function colorOn(background: string | undefined, color: UiColor, { uiColors }: Theme) {
  if (background === undefined || contrast(uiColors[color], background) >= 4.5) return undefined
  return { color: contrast('#fff', background) < 4.5 ? '#000' : '#fff' }
}

/** The label, the value, or both. A long value is below its label. */
function Words({ options }: { options: FieldOptions }) {
  const { shownText = '', shownValue = '', isHighLight, className } = options
  const theme = useTheme()
  const hasBoth = shownText !== '' && shownValue !== ''
  const isPair = hasBoth && !isLong(shownValue)
  const staysWhole = isPair && isWhole(shownValue)
  const isMarked = isHighLight && !isBound(options) && !hasBoth
  const textColor = isMarked ? 'accentText' : 'textMuted'
  const valueColor = isBound(options) && isHighLight ? 'accentText' : 'text'
  const own = wordsStyle(options, theme)
  const background = backgroundOf(className, theme)
  const side = getAlignment({ align: options.labelAlignment, isText: true })
  const textAlign = side === 'right' ? textEnd() : side === 'center' ? side : textStart()
  const words = (
    <>
      {!!shownText && (
        <TextView
          isWording
          weight={isMarked ? 'semibold' : 'regular'}
          color={textColor}
          style={[
            (isPair || !hasBoth) && styles.fill,
            staysWhole && { flexBasis: theme.size(80) },
            !hasBoth && { textAlign },
            colorOn(background, textColor, theme),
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
              (staysWhole ? [styles.whole, { textAlign: textStart() }] : [styles.wrapped, { textAlign: textEnd() }]),
            colorOn(background, valueColor, theme),
            hasBoth ? fontSizeStyle(options, theme) : [styles.fill, own],
          ]}
          testLabel="tvLabelValue"
        >
          {shownValue}
        </TextView>
      )}
    </>
  )
  if (!hasBoth) return words
  return <View style={[styles.fill, isPair && [styles.pair, { columnGap: theme.space(2) }]]}>{words}</View>
}

/** A line with a label, a value, or both, as on receipts. */
export function Label({ style }: WidgetProps) {
  const { options } = useField()
  const { shownText = '', shownValue = '', className, allowCopy, allowShare } = options
  const theme = useTheme()
  useSpokenWords(wordsToSpeak(options))
  if (!shownText && !shownValue && !allowShare?.enabled) return null
  const hasBoth = shownText !== '' && shownValue !== ''
  return (
    <View
      style={[
        styles.line,
        { columnGap: theme.space(2) },
        hasBoth && allowShare?.enabled && styles.lines,
        style,
        parseClassName(className, theme),
      ]}
    >
      <Words options={options} />
      {allowCopy?.enabled && <CopyButton label={plainWords(shownText)} value={shownValue} {...allowCopy} />}
      {allowShare?.enabled && (
        <View style={hasBoth ? styles.below : styles.beside}>
          <ShareLink {...allowShare} value={shownValue} path={options.responseBindFrom} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  // Browsers break long words only with `minWidth: 0`.
  fill: { flex: 1, minWidth: 0 },
  // If there is no space for both, a short value is below, since half an amount looks like another one.
  pair: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  whole: { maxWidth: '100%' },
  wrapped: { maxWidth: '60%' },
  // A label, a value and an icon leave no space for a link, so it is below them.
  lines: { flexWrap: 'wrap' },
  below: { width: '100%', alignItems: 'flex-start' },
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
