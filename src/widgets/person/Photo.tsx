import { resolveIcon } from '@/assets/resolveIcon'
import { ConfiguredIcon } from '@/components/pictures/ConfiguredIcon'
import { Picture } from '@/components/pictures/Picture'

type Props = {
  /** The key of a drawing, or the address of a photo. */
  picture: string
  side: number
}

/** The picture of a person. Photos are cropped to a square. */
export function Photo({ picture, side }: Props) {
  const icon = resolveIcon(picture)
  return icon && 'address' in icon ? (
    <Picture source={icon.address} width={side} height={side} fit="cover" isPrivate />
  ) : (
    <ConfiguredIcon icon={icon} width={side} height={side} />
  )
}
