import { dialogs } from '@/assets/images'
import { getImageHeightFromRatio } from '@/core/text/formats'
import { useAppWindow } from '@/platform/screen/appWindow'
import { Picture } from '../pictures/Picture'
import { useTheme } from '../theme'
import { SHEET_WIDTH } from './Frames'

/** The drawing at the top of a sheet. On a low screen, it is smaller, to leave space for the text. */
export function DialogPicture({ image }: { image: keyof typeof dialogs }) {
  const { space } = useTheme()
  const window = useAppWindow()
  const width = Math.min(window.width, SHEET_WIDTH)
  const height = Math.min(getImageHeightFromRatio(2.3, width - 20), window.height * 0.3)
  return <Picture source={dialogs[image]} width={width - 2 * space(4)} height={height} testLabel="itbimage" />
}
