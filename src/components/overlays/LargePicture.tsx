import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'
import { ImageTextButton } from '../buttons/ImageTextButton'
import { Picture } from '../pictures/Picture'
import { useTheme } from '../theme'
import { Centre } from './Frames'
import { OwnedOverlay } from './OwnedOverlay'

type Props = {
  /** Address of the picture. */
  source: string
  /** What it shows, for whoever doesn't see it. */
  label: string
  onClose: () => void
}

/** A picture of the user's that fills the window, as long as this is drawn. */
export function LargePicture({ source, label, onClose }: Props) {
  const { icon } = useTheme()
  const { width, height } = useAppWindow()
  const text = useText()
  return (
    <OwnedOverlay requestClose={onClose}>
      <Centre aria-label={label}>
        <ImageTextButton
          label={text('common.close')}
          icon="IC_CLOSE_CIRCLE"
          iconSize={icon.tile}
          color="white"
          onPress={onClose}
          testLabel="itbCloseSelectedImage"
          style={{ alignSelf: 'flex-end' }}
        />
        <Picture source={source} width={width} height={height * 0.54} isPrivate />
      </Centre>
    </OwnedOverlay>
  )
}
