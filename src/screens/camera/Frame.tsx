import { CornerFrame } from '@/components/camera/CornerFrame'
import { useTheme } from '@/components/theme'
import { useAppWindow } from '@/platform/screen/appWindow'

/** Marks where the user should hold the face or the card. */
export function Frame({ isFace }: { isFace: boolean }) {
  const { size } = useTheme()
  const { width: screen, height: screenHeight } = useAppWindow()
  const isLow = screen > 300 && screenHeight < 600
  const width = (isLow ? size(isFace ? 250 : 300) : screen) - 2 * size(25)
  return <CornerFrame width={width} height={isFace ? width : width - size(50)} />
}
