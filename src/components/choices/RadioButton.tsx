import { StyleSheet } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'
import type { MarkState } from './marks'

const makeStyles = ({ uiColors, space, touch }: Theme) =>
  StyleSheet.create({
    box: {
      minWidth: 0,
      minHeight: touch,
      paddingHorizontal: space(1),
      paddingVertical: 1,
      alignItems: 'center',
      borderWidth: 1,
      borderColor: uiColors.border,
      backgroundColor: uiColors.card,
    },
    chosen: { borderColor: uiColors.accentBackground, backgroundColor: uiColors.accentBackground },
    wrong: { borderWidth: 2, borderColor: uiColors.error, paddingVertical: 0 },
    disabled: { borderColor: 'transparent', backgroundColor: uiColors.disabled },
    label: { textAlign: 'center' },
  })

type Props = MarkState & {
  label: string
  onPress: () => void
  /** Use "checkbox" if the user can choose several. */
  role?: 'radio' | 'checkbox'
  tabIndex?: 0 | -1
  testLabel?: string
  style?: StyleProp<ViewStyle>
}

/** One of a few short choices beside each other. */
export function RadioButton({ label, isChosen = false, isDisabled, isWrong, role = 'radio', style, ...rest }: Props) {
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton
      testLabel={`itb${label}`}
      {...rest}
      role={role}
      label={label}
      aria-checked={isChosen}
      disabled={isDisabled}
      style={[styles.box, isWrong && styles.wrong, isChosen && styles.chosen, isDisabled && styles.disabled, style]}
    >
      <TextView weight="bold" color={isDisabled ? 'textDisabled' : isChosen ? 'white' : 'text'} style={styles.label}>
        {label}
      </TextView>
    </TouchableButton>
  )
}
