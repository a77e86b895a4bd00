import { StyleSheet, View } from 'react-native'
import { resolveMenuIcon } from '@/assets/resolveIcon'
import { svgs } from '@/assets/svgs'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { isEmpty } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'

const makeStyles = ({ uiColors, size }: Theme) =>
  StyleSheet.create({
    button: { flex: 1, minWidth: 0, alignItems: 'center', justifyContent: 'center', gap: size(3) },
    raised: {
      position: 'absolute',
      top: -size(22),
      width: size(60),
      height: size(60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size(30),
      borderWidth: size(3),
      borderColor: uiColors.card,
      backgroundColor: uiColors.card,
    },
    accent: { backgroundColor: uiColors.accentBackground },
  })

/** These icons are complete buttons with their own colours. Here another icon replaces them, in the theme's colours. */
const SCAN_BUTTONS = ['ic_scanpay', 'ic_scannpay_ca']

/** A white icon, or a picture, which is drawn in white, is on the accent colour. Others have a neutral background. */
function RaisedIcon({ name }: { name: string }) {
  const { icon: sizes, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const icon = resolveMenuIcon(SCAN_BUTTONS.includes(name.toLowerCase()) ? 'IC_SCAN' : name)
  const isWhite = icon && ('image' in icon || ('svg' in icon && icon.svg && svgs[icon.svg][1] === 'white'))
  return (
    <View style={[styles.raised, isWhite && styles.accent]}>
      <ConfiguredIcon icon={icon} width={sizes.tile} height={sizes.tile} tint={uiColors.white} />
    </View>
  )
}

type Props = {
  item: ServiceItem
  /** Replaces the item's own icon. */
  icon?: ServiceItem['icon']
  onPress: () => void
}

/** The current screen's entry can't be pressed. */
export function BottomMenuButton({ item, onPress, ...rest }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const name = getTitle(item.title)
  const icon = getTitle(rest.icon ?? item.icon)
  const isOpen = item.default === true || item.default === 1
  const hasScreen = !isEmpty(item.screen_name)
  const color = isOpen ? 'accentText' : hasScreen ? 'text' : 'textMuted'
  const side = { width: theme.icon.bar, height: theme.icon.bar }
  return (
    <TouchableButton label={name} disabled={isOpen} onPress={onPress} testLabel={`btn${name}`} style={styles.button}>
      {item.isLargeIcon ? (
        <>
          <RaisedIcon name={icon} />
          <View style={side} />
        </>
      ) : (
        <ConfiguredIcon
          icon={resolveMenuIcon(icon)}
          {...side}
          tint={theme.uiColors[color]}
          enable={hasScreen}
          selected={isOpen}
        />
      )}
      {!isEmpty(name) && (
        <TextView isWording kind="caption" weight="semibold" numberOfLines={1} color={color}>
          {name}
        </TextView>
      )}
    </TouchableButton>
  )
}
