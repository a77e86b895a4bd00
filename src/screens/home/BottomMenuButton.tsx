import { StyleSheet, View } from 'react-native'
import { resolveIcon } from '../../assets/resolveIcon'
import { ConfiguredIcon } from '../../components/ConfiguredIcon'
import { SvgIcon } from '../../components/SvgIcon'
import { TextView } from '../../components/TextView'
import { TouchableButton } from '../../components/TouchableButton'
import { useStyles, useTheme } from '../../components/theme'
import type { Theme } from '../../components/theme'
import type { ServiceItem } from '../../core/services'
import { isEmpty } from '../../core/validators'
import { getTitle } from '../../localisation/localised'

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
    scan: { backgroundColor: inks.ground },
  })

/** A whole button among the icons, with colours of its own. Here it has those of the theme. */
const SCAN_BUTTON = 'ic_scanpay'

function RaisedIcon({ name }: { name: string | undefined }) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  const isScan = name?.toLowerCase() === SCAN_BUTTON
  const side = { width: icon.tile, height: icon.tile }
  return (
    <View style={[styles.raised, isScan && styles.scan]}>
      {isScan ? <SvgIcon name="ic_qr-code-scan_ca" {...side} /> : <ConfiguredIcon icon={resolveIcon(name)} {...side} />}
    </View>
  )
}

type Props = {
  item: ServiceItem
  /** In place of the item's own. */
  icon?: string
  onPress: () => void
}

/** The entry of the open screen can't be pressed. */
export function BottomMenuButton({ item, icon = item.icon, onPress }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  const name = getTitle(item.title)
  const isOpen = item.default === true || item.default === 1
  const leadsOn = !isEmpty(item.screen_name)
  const side = { width: theme.icon.bar, height: theme.icon.bar }
  return (
    <TouchableButton label={name} disabled={isOpen} onPress={onPress} testLabel={`btn${name}`} style={styles.button}>
      {item.isLargeIcon ? (
        <>
          <RaisedIcon name={icon} />
          <View style={side} />
        </>
      ) : (
        <ConfiguredIcon icon={resolveIcon(icon)} {...side} enable={leadsOn} selected={isOpen} />
      )}
      {!isEmpty(name) && (
        <TextView kind="caption" weight="semibold" numberOfLines={1} ink={isOpen ? 'tone' : leadsOn ? 'ink' : 'quiet'}>
          {name}
        </TextView>
      )}
    </TouchableButton>
  )
}
