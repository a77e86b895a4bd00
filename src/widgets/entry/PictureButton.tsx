import { useState } from 'react'
import { ImageTextButton } from '@/components/buttons/ImageTextButton'
import { Centre } from '@/components/overlays/Frames'
import { OwnedOverlay } from '@/components/overlays/OwnedOverlay'
import { Picture } from '@/components/pictures/Picture'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'
import { useText } from '@/localisation/strings'
import { useAppWindow } from '@/platform/screen/appWindow'

type Props = {
  /** Address of the picture. */
  source: string
  /** What it shows, for whoever doesn't see it. */
  label: string
}

/** A small picture that fills the window when it is pressed. */
export function PictureButton({ source, label }: Props) {
  const { icon, size } = useTheme()
  const { width, height } = useAppWindow()
  const text = useText()
  const [isLarge, setLarge] = useState(false)
  const close = () => setLarge(false)
  return (
    <TouchableButton label={label} onPress={() => setLarge(true)} style={{ alignItems: 'center' }}>
      <Picture source={source} width={size(50)} height={size(50)} />
      {isLarge && (
        <OwnedOverlay requestClose={close}>
          <Centre aria-label={label}>
            <ImageTextButton
              label={text('common.cancel')}
              icon="IC_CLOSE_CIRCLE"
              iconSize={icon.tile}
              ink="white"
              onPress={close}
              style={{ alignSelf: 'flex-end' }}
            />
            <Picture source={source} width={width} height={height * 0.54} />
          </Centre>
        </OwnedOverlay>
      )}
    </TouchableButton>
  )
}
