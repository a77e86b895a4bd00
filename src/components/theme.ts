import { useCallback } from 'react'
import { useWindowDimensions } from 'react-native'
import { normalizePixels } from '../core/dimensions'
import { themeColors } from '../core/theme'
import { flavour } from '../platform/build'
import { usePreference } from '../store/preferences'

/** Colours and sizes to draw with. They follow the user's choice, the bank's themes and the window. */
export function useTheme() {
  const mode = usePreference('KEY_Theme')
  const type = usePreference('KEY_ThemeType')
  const serverThemes = usePreference('KEY_THEME_JSON')
  const { width } = useWindowDimensions()
  /** Pixels in this window of a base size, such as those of `dimens`. */
  const size = useCallback((base: number) => normalizePixels(base, width), [width])
  return { colors: themeColors(mode, type, serverThemes, flavour), size }
}
