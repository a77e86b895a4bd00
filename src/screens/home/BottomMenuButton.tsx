import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { ServiceItem } from '@/core/records/services'
import { isEmpty } from '@/core/values/validators'
import { getTitle } from '@/localisation/localised'

const makeStyles = ({ inks, size }: Theme) =>
  StyleSheet.create({
    button: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: size(3) },
    raised: {
      position: 'absolute',
      top: -size(22),
      width: size(60),
      height: size(60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: size(30),
      borderWidth: size(3),
      borderColor: inks.card,
      backgroundColor: inks.card,
    },
    accent: { backgroundColor: inks.ground },
  })

/** A whole button among the icons, with colours of its own. Here it gets those of the theme. */
const SCAN_BUTTON = 'ic_scanpay'

/** Silhouettes stand white on the accent; icons that bring their colours need a quieter ground. */
function RaisedIcon({ name }: { name: string }) {
  const { icon: sizes, inks } = useTheme()
  const styles = useStyles(makeStyles)
  const icon = resolveIcon(name.toLowerCase() === SCAN_BUTTON ? 'IC_SCAN' : name)
  return (
    <View style={[styles.raised, icon && 'image' in icon && styles.accent]}>
      <ConfiguredIcon icon={icon} width={sizes.tile} height={sizes.tile} tint={inks.white} />
    </View>
  )
}

type Props = {
  item: ServiceItem
  /** In place of the item's own. */
  icon?: ServiceItem['icon']
  onPress: () => void
}

/** The entry of the open screen can't be pressed. */
export function BottomMenuButton({ item, onPress, ...given }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const name = getTitle(item.title)
  const icon = getTitle(given.icon ?? item.icon)
  const isOpen = item.default === true || item.default === 1
  const leadsOn = !isEmpty(item.screen_name)
  const ink = isOpen ? 'tone' : leadsOn ? 'ink' : 'quiet'
  const side = { width: theme.icon.bar, height: theme.icon.bar }
  return (
    <TouchableButton label={name} disabled={isOpen} onPress={onPress} testLabel={`btn${name}`} style={styles.button}>
      {item.isLargeIcon ? (
        <>
          <RaisedIcon name={icon} />
          <View style={side} />
        </>
      ) : (
        <ConfiguredIcon icon={resolveIcon(icon)} {...side} tint={theme.inks[ink]} ink={ink} />
      )}
      {!isEmpty(name) && (
        <TextView isWording kind="caption" weight="semibold" numberOfLines={1} ink={ink}>
          {name}
        </TextView>
      )}
    </TouchableButton>
  )
}
