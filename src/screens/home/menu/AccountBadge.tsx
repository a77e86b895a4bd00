import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { parseClassName } from '@/components/parseClassName'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import { openRoute } from '@/navigation/navigator'
import { useAccount } from '@/store/account'
import type { Badges } from './drawerLayout'

const icons = new Map([
  ['badge-verified', images.IC_BADGE_VERIFIED],
  ['badge-pending', images.IC_BADGE_PENDING],
  ['badge-inprogress', images.IC_BADGE_INPROCESS],
])

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(1),
      minHeight: size(27),
      paddingHorizontal: space(2),
      borderRadius: size(27) / 2,
      backgroundColor: 'rgba(0, 0, 0, 0.2)',
    },
    badge: { marginEnd: space(2) },
  })

/** The state of the bank's identity check of the user. */
export function AccountBadge({ enabled, responseParam, mapping = [] }: Badges) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const { answer } = useAccount()
  const value = enabled && responseParam && answer ? getValueUsingKey(responseParam, answer) : undefined
  const badge = mapping.find((one) => one.value !== undefined && one.value === value)
  if (!badge) return null
  const { label = '', icon = '', className, screen_name: screen } = badge
  const picture = icons.get(icon)
  const side = theme.size(15)
  const { color, ...box } = parseClassName(className, theme)
  const chip = (
    <View style={[styles.chip, box]}>
      {picture !== undefined && <Picture source={picture} width={side} height={side} tint={theme.uiColors.white} />}
      <TextView isWording kind="caption" weight="semibold" color="white" style={color !== undefined && { color }}>
        {label}
      </TextView>
    </View>
  )
  if (!screen) return <View style={styles.badge}>{chip}</View>
  return (
    <TouchableButton label={label} onPress={() => openRoute(screen)} style={styles.badge}>
      {chip}
    </TouchableButton>
  )
}
