import { StyleSheet, View } from 'react-native'
import type { TextStyle } from 'react-native'
import { HtmlViewer } from '@/components/web/HtmlViewer'
import { parseClassName } from '@/components/parseClassName'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getAlignment } from '@/core/records/configured'
import { plainWords } from '@/core/text/markup'
import { readable } from '@/core/theme/contrast'
import { asText, parseIntVal } from '@/core/values/convert'
import { readOwn } from '@/core/values/objects'
import type { FieldOptions } from '@/forms/page/types'
import { textEnd, textStart } from '@/platform/screen/mirror'
import { CopyButton } from '../entry/CopyButton'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { ShareLink } from '../entry/ShareLink'

const fontStyles: Readonly<Record<string, (theme: Theme) => TextStyle>> = {
  bold: ({ fonts }) => ({ fontFamily: fonts.bold }),
  italic: () => ({ fontStyle: 'italic' }),
  underline: () => ({ textDecorationLine: 'underline' }),
}

function letters({ fontSize }: FieldOptions, { size, text }: Theme): TextStyle {
  const letter = size(parseIntVal(fontSize))
  if (!(letter > 0)) return {}
  return { fontSize: letter, lineHeight: Math.round((letter * text.body.lineHeight) / text.body.fontSize) }
}

/** How the page wants its words. */
function wordsStyle(options: FieldOptions, theme: Theme): TextStyle {
  const { className = '', color, fontStyle = [] } = options
  return Object.assign(
    letters(options, theme),
    className.includes('label-font-weight-normal') && { fontFamily: theme.fonts.regular },
    color !== undefined && { color: readable(color, theme.inks.page) },
    ...fontStyle.map((name) => readOwn(fontStyles, asText(name).toLowerCase())?.(theme)),
  ) as TextStyle
}

/** A line to be read: some words, a value, or both. */
export function Label({ style }: WidgetProps) {
  const { options } = useField()
  const { shownText = '', shownValue = '', isHighLight, className, allowCopy, allowShare } = options
  const theme = useTheme()
  const isBound = Boolean(
    options.displayValue?.enabled ||
    (typeof options.compareWith === 'object' && options.compareWith.enabled) ||
    options.responseBindFrom !== undefined,
  )
  if (!shownText && !shownValue) return null

  const own = wordsStyle(options, theme)
  const hasBoth = shownText !== '' && shownValue !== ''
  const isMarked = isHighLight && !isBound && !hasBoth
  const side = getAlignment({ align: options.labelAlignment, isText: true })
  const textAlign = side === 'right' ? textEnd() : side === 'center' ? side : textStart()
  return (
    <View
      style={[
        { flexDirection: 'row', alignItems: 'center', gap: theme.space(2) },
        style,
        parseClassName(className, theme),
      ]}
    >
      {!!shownText && (
        <TextView
          isWording
          weight={isMarked ? 'semibold' : 'regular'}
          ink={isMarked ? 'tone' : 'quiet'}
          style={[styles.fill, !hasBoth && { textAlign }, own]}
          testLabel="tvLabelText"
        >
          {shownText}
        </TextView>
      )}
      {!!shownValue && (
        <TextView
          weight="semibold"
          ink={isBound && isHighLight ? 'tone' : 'ink'}
          numberOfLines={3}
          style={hasBoth ? [{ maxWidth: '60%', textAlign: textEnd() }, letters(options, theme)] : [styles.fill, own]}
          testLabel="tvLabelValue"
        >
          {shownValue}
        </TextView>
      )}
      {allowCopy?.enabled && <CopyButton label={plainWords(shownText)} value={shownValue} {...allowCopy} />}
      {allowShare?.enabled && <ShareLink {...allowShare} value={shownValue} path={options.responseBindFrom} />}
    </View>
  )
}

// Browsers break a long word only where the text may be narrower.
const styles = StyleSheet.create({ fill: { flex: 1, minWidth: 0 } })

/** A note may be a page of its own. */
export function NoteText({ style }: WidgetProps) {
  const { options } = useField()
  if (!options.webView) return <Label style={style} />
  return (
    <View style={style}>
      <HtmlViewer label={options.label ?? ''} data={options.text} scrollEnabled={false} />
    </View>
  )
}
