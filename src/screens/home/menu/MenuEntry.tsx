import { StyleSheet } from 'react-native'
import { images } from '@/assets/images'
import { resolveMenuIcon } from '@/assets/resolveIcon'
import { CardView } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { getTitle } from '@/localisation/localised'
import { onPressDynamicNavigation } from '@/navigation/onPressDynamicNavigation'

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    entry: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      minHeight: size(45),
      paddingVertical: space(1),
      backgroundColor: uiColors.surfaceMuted,
      boxShadow: 'none',
    },
    name: { flex: 1 },
  })

type Props = { entry: ServiceItem; name: string }

export function MenuEntry({ entry, name }: Props) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <CardView label={name} onPress={() => onPressDynamicNavigation(entry)} style={styles.entry}>
      <ConfiguredIcon icon={resolveMenuIcon(entry.icon)} width={icon.bar} height={icon.bar} tint={uiColors.accent} />
      <TextView
        isWording
        weight="semibold"
        color={entry.screen_name ? 'text' : 'textMuted'}
        testLabel={`tv${getTitle(entry.name) || name}`}
        style={styles.name}
      >
        {name}
      </TextView>
      <Picture
        source={images.IC_RightArrow}
        width={icon.row}
        height={icon.row}
        tint={uiColors.textMuted}
        isDirected
        testLabel={`itb${getTitle(entry.title) || name}`}
      />
    </CardView>
  )
}
