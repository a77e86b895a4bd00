import type { ViewStyle } from 'react-native'
import type { Theme } from '../theme'

/** The frame round a separate code: `useStyles(dashedFrame)`. */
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
