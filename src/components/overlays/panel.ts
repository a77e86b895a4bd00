import { StyleSheet } from 'react-native'
import { useAppWindow } from '@/platform/screen/appWindow'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const TABLET_SIDE = 600

const makeStyles = ({ uiColors, isNight, radius, shadow }: Theme) =>
  StyleSheet.create({
    panel: {
      maxHeight: '92%',
      backgroundColor: uiColors.background,
      borderRadius: radius.sheet,
      boxShadow: shadow.floating,
      ...(isNight && { borderColor: uiColors.textMuted, borderWidth: 1 }),
    },
  })

/** The box in the middle of the screen, which is narrower on a tablet in landscape. */
export function usePanelStyle() {
  const { panel } = useStyles(makeStyles)
  const { width, height } = useAppWindow()
  const isWideTablet = width > height && height >= TABLET_SIDE
  return [panel, { width: width * (isWideTablet ? 0.55 : 0.75) }]
}
