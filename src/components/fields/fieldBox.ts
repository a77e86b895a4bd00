import { StyleSheet } from 'react-native'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const EDGE = 2

const makeStyles = ({ uiColors, radius, size, space }: Theme) => {
  const strong = { borderWidth: EDGE, paddingHorizontal: space(2) - EDGE + 1 }
  return StyleSheet.create({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: size(45),
      paddingHorizontal: space(2),
      gap: space(2),
      borderWidth: 1,
      borderColor: uiColors.border,
      borderRadius: radius.field,
      backgroundColor: uiColors.background,
    },
    focused: { ...strong, borderColor: uiColors.accent },
    wrong: { ...strong, borderColor: uiColors.error },
    disabled: { borderColor: 'transparent', backgroundColor: uiColors.disabled },
    borderless: { borderColor: 'transparent' },
  })
}

type BoxState = {
  isFocused?: boolean
  error?: string
  isDisabled?: boolean
  isBorderless?: boolean
}

/** The style of the box round a field's value, in each of its states. */
export function useFieldBox({ isFocused, error, isDisabled, isBorderless }: BoxState) {
  const { box, focused, wrong, disabled, borderless } = useStyles(makeStyles)
  if (isDisabled) return [box, disabled]
  // The first wrong field gets the focus, and must still look wrong.
  return [box, isBorderless && borderless, isFocused && focused, !!error && wrong]
}
