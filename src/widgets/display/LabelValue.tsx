import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isDark } from '@/core/theme/contrast'
import type { LabelValueField } from '@/forms/options/fieldOptions'
import { textEnd } from '@/platform/screen/mirror'
import { fontSizeStyle } from '../wordsStyle'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    pair: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: space(1), paddingEnd: space(1) },
    second: { justifyContent: 'flex-end', paddingStart: space(1), paddingEnd: 0 },
    line: { paddingBottom: space(1), borderBottomWidth: 1, borderBottomColor: uiColors.divider },
    words: { flexShrink: 1 },
    end: { alignItems: 'flex-end' },
    endText: { textAlign: textEnd() },
    tag: { paddingHorizontal: space(2), borderRadius: size(14), overflow: 'hidden' },
  })

type Props = Readonly<{
  look: LabelValueField
  label: string
  value: string
  /** In the card, counted from 0. */
  position: number
}>

/** One value of a record, below its label. */
export function LabelValue({ look, label, value, position }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const { icon, isHighLight, bold, isTag = {}, isDivider } = look
  const isEnd = position % 2 === 1
  const testLabel = `tvLabelValue${position}`
  const { enabled, color = theme.uiColors.accentText } = isTag
  const tag = enabled && [styles.tag, { backgroundColor: color, color: isDark(color) ? '#fff' : '#000' }]
  return (
    <View style={[styles.pair, isEnd && styles.second, isDivider && styles.line]}>
      <ConfiguredIcon icon={resolveIcon(icon)} width={theme.icon.row} height={theme.icon.row} />
      <View style={[styles.words, isEnd && styles.end]}>
        {label !== '' && (
          <TextView isWording kind="caption" color="textMuted" style={isEnd && styles.endText} testLabel={testLabel}>
            {label}
          </TextView>
        )}
        {value !== '' && (
          <TextView
            weight={isHighLight || bold ? 'bold' : 'semibold'}
            color={isHighLight ? 'accentText' : 'text'}
            style={[isEnd && styles.endText, fontSizeStyle(look, theme), tag]}
            testLabel={testLabel}
          >
            {value}
          </TextView>
        )}
      </View>
    </View>
  )
}
