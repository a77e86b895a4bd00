import type { ViewStyle } from 'react-native'
import type { Theme } from '../theme'

/** Round a code that stands by itself: `useStyles(dashedFrame)`. */
export const dashedFrame = ({ uiColors, radius, space }: Theme): ViewStyle => ({
  alignSelf: 'center',
  maxWidth: '100%',
  alignItems: 'center',
  paddingVertical: space(2),
  paddingHorizontal: space(4),
  borderWidth: 1,
  borderStyle: 'dashed',
  borderColor: uiColors.border,
  borderRadius: radius.field,
})
