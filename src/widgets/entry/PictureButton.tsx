import { useState } from 'react'
import { LargePicture } from '@/components/overlays/LargePicture'
import { Picture } from '@/components/pictures/Picture'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { useTheme } from '@/components/theme'

type Props = {
  /** Address of the picture. */
  source: string
  /** Describes the picture for screen readers. */
  label: string
}

/** A small picture of the user's. A press shows it in full size. */
export function PictureButton({ source, label }: Props) {
  const { size } = useTheme()
  const [isLarge, setLarge] = useState(false)
  return (
    <TouchableButton label={label} onPress={() => setLarge(true)} style={{ alignItems: 'center' }}>
      <Picture source={source} width={size(50)} height={size(50)} isPrivate />
      {isLarge && <LargePicture source={source} label={label} onClose={() => setLarge(false)} />}
    </TouchableButton>
  )
}
