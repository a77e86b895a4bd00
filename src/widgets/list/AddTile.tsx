import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { getCardStyle } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import type { AddTileOptions as Tile } from '@/forms/options/listOptions'
import { useText } from '@/localisation/strings'
import { classedStyle } from '../wordsStyle'
import { lengthOf } from './ListCellGrid'

function Line({ words = {}, weight }: { words: Tile['title']; weight: 'regular' | 'semibold' }) {
  const theme = useTheme()
  if (words.label === undefined) return null
  return (
    <TextView
      color="textMuted"
      weight={weight}
      numberOfLines={1}
      style={classedStyle(words, theme)}
      testLabel="tvLabelValueAdd"
    >
      {words.label}
    </TextView>
  )
}

const borderStyles: readonly (string | undefined)[] = ['solid', 'dashed', 'dotted']

/** A tile after the last record. It opens the page that adds one. */
export function AddTile({ tile, onPress }: { tile: Tile; onPress: () => void }) {
  const theme = useTheme()
  const text = useText()
  const { title, value, icon, iconWidth, iconHeight, iconColor, iconPosition, type, showBorder = {} } = tile
  const { enabled, borderType, borderColor } = showBorder
  const label = [title?.label, value?.label].filter(Boolean).join(', ')
  return (
    <TouchableButton
      label={label || text('common.add')}
      onPress={onPress}
      style={[
        getCardStyle(theme),
        styles.tile,
        { padding: theme.space(3), gap: theme.space(2), minHeight: theme.touch },
        type !== 'card' && { boxShadow: 'none' },
        { borderWidth: 1, borderColor: (enabled && borderColor) || theme.uiColors.border },
        enabled && borderStyles.includes(borderType) && { borderStyle: borderType as 'dashed' },
        iconPosition === 'postfix' && { flexDirection: 'row-reverse' },
      ]}
    >
      <ConfiguredIcon
        icon={resolveIcon(icon)}
        width={theme.size(lengthOf(iconWidth))}
        height={theme.size(lengthOf(iconHeight))}
        tint={iconColor ?? theme.uiColors.accentText}
        testLabel="itbStatus"
      />
      <View style={styles.words}>
        <Line words={title} weight="regular" />
        <Line words={value} weight="semibold" />
      </View>
    </TouchableButton>
  )
}

const styles = StyleSheet.create({
  tile: { flexDirection: 'row', alignItems: 'center', flexGrow: 1 },
  words: { flex: 1 },
})
