import { StyleSheet, View } from 'react-native'
import type { Icon } from '@/assets/resolveIcon'
import { getCardStyle } from '@/components/layout/CardView'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'

const makeStyles = (theme: Theme) => {
  const side = theme.size(50)
  return StyleSheet.create({
    button: { flex: 1, maxWidth: theme.size(76), alignItems: 'center', gap: theme.space(1) },
    card: {
      ...getCardStyle(theme),
      width: side,
      height: side,
      padding: 0,
      alignItems: 'center',
      justifyContent: 'center',
    },
    name: { textAlign: 'center' },
  })
}

type Props = {
  name: string
  icon: Icon
  /** Without it, the action is done. */
  onPress?: () => void
}

/** One of several actions beside each other. */
export function ActionCard({ name, icon, onPress }: Props) {
  const theme = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton label={name} onPress={onPress} disabled={!onPress} type="TouchableOpacity" style={styles.button}>
      <View testID="itbBottomIcon" style={styles.card}>
        <ConfiguredIcon icon={icon} width={theme.icon.bar} height={theme.icon.bar} tint={theme.uiColors.accent} />
      </View>
      <TextView
        isWording
        kind="caption"
        weight="bold"
        color="accentText"
        numberOfLines={2}
        style={styles.name}
        testLabel="tvtitle"
      >
        {name}
      </TextView>
    </TouchableButton>
  )
}
