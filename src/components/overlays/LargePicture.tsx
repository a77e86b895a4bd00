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
  /** Describes the picture for screen readers. */
  label: string
  /** For documents, which have to be readable: uses most of the window's height, not just half of it. */
  isTall?: boolean
  onClose: () => void
}

/** Shows a private picture over the whole window, while this is mounted. */
export function LargePicture({ source, label, isTall = false, onClose }: Props) {
  const { icon, size } = useTheme()
  const { width, height } = useAppWindow()
  const text = useText()
  const half = height * 0.54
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
        <Picture
          source={source}
          width={width}
          height={isTall ? Math.max(half, height - size(200)) : half}
          isPrivate
          testLabel="itbViewUser"
        />
      </Centre>
    </OwnedOverlay>
  )
}
