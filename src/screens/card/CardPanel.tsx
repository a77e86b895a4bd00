import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { isDark } from '@/core/theme/contrast'
import { getTitle } from '@/localisation/localised'
import { cardText } from './cardLayout'
import type { Card, CardLayout } from './cardLayout'

const makeStyles = ({ colors, radius, space }: Theme) =>
  StyleSheet.create({
    panel: {
      gap: space(3),
      marginHorizontal: space(4),
      padding: space(4),
      borderRadius: radius.sheet,
      backgroundColor: colors.accentSecond,
    },
    logo: { alignItems: 'center' },
  })

type Props = { config: NonNullable<CardLayout['cardConfig']>; card: Card }

/** The user's plastic card, drawn as the bank has configured it. */
export function CardPanel({ config: { showLogo, displayFields = [] }, card }: Props) {
  const { colors, size } = useTheme()
  const styles = useStyles(makeStyles)
  const height = size(35)
  // In many themes white text is hard to read on the second accent colour.
  const color = isDark(colors.accentSecond) ? 'white' : 'black'
  const logo = showLogo?.default ? undefined : showLogo?.url
  return (
    <View style={styles.panel}>
      {showLogo?.enabled && (
        <View style={styles.logo}>
          <Picture source={logo ?? images.IC_APP_ICON} width={logo ? 3 * height : height} height={height} />
        </View>
      )}
      {displayFields.map(({ title, value }, index) => (
        <View key={index}>
          <TextView isWording kind="caption" color={color}>
            {getTitle(title)}
          </TextView>
          <TextView kind="heading" weight="bold" color={color}>
            {cardText(card, value)}
          </TextView>
        </View>
      ))}
    </View>
  )
}
