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
  onClose: () => void
}

/** Shows a private picture over the whole window, while this is mounted. */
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
        <Picture source={source} width={width} height={height * 0.54} isPrivate testLabel="itbViewUser" />
      </Centre>
    </OwnedOverlay>
  )
}
