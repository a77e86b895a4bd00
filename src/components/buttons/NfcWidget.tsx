import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { useText } from '@/localisation/strings'
import { Picture } from '../pictures/Picture'
import { TextView } from '../text/TextView'
import { useStyles, useTheme } from '../theme'
import type { Theme } from '../theme'
import { TouchableButton } from './TouchableButton'

const makeStyles = ({ uiColors, radius, size, space }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(45),
      paddingVertical: space(1),
      paddingHorizontal: space(3),
      gap: space(2),
      borderWidth: 1,
      borderColor: uiColors.border,
      backgroundColor: uiColors.chip,
    },
    disabled: { borderColor: 'transparent', backgroundColor: uiColors.disabled },
    words: { flexShrink: 1 },
    waves: {
      padding: space(1),
      borderRadius: radius.field,
      backgroundColor: uiColors.textMuted,
      transform: [{ rotate: '90deg' }],
    },
  })

/** Opens the payment by an NFC tag. */
export function NfcWidget({ onPress, disabled }: { onPress?: () => void; disabled?: boolean }) {
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const label = useText()('service.sendUsingNfc')
  return (
    <TouchableButton
      label={label}
      onPress={onPress}
      disabled={disabled}
      testLabel="btnNfc"
      style={[styles.bar, disabled && styles.disabled]}
    >
      <TextView
        isWording
        weight="bold"
        color={disabled ? 'textDisabled' : 'text'}
        style={styles.words}
        testLabel="tvUsingNFC"
      >
        {label}
      </TextView>
      <View style={styles.waves}>
        <Picture source={images.IC_NFC} width={icon.row} height={icon.row} tint={uiColors.background} />
      </View>
    </TouchableButton>
  )
}
