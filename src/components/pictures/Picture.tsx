import { Image } from 'expo-image'
import type { DimensionValue } from 'react-native'
import type { ImageSource as Packaged } from '@/assets/images'
import { isRightToLeft } from '@/platform/screen/direction'

const mirrored = { transform: [{ scaleX: -1 }] }

/** A packaged picture, or the address of one. */
export type PictureSource = Packaged | string

type Props = {
  source: PictureSource
  width: DimensionValue
  height: DimensionValue
  /** Replaces every colour; for silhouettes. */
  tint?: string
  /** How it fills its size if the proportions differ. */
  fit?: 'contain' | 'cover' | 'fill'
  /** Somebody's photo or paper, which the phone must not keep. */
  isPrivate?: boolean
  /** An arrow, or what leans to one side: it turns round where the layout runs from right to left. */
  isDirected?: boolean
  /** A browser loads it at once, and not only when it is about to come into view. */
  isEager?: boolean
  /** The picture has come, with this size in pixels. */
  onLoad?: (size: { width: number; height: number }) => void
}

/**
 * The phone keeps pictures of the app and the bank on its disk, in the clear and beyond the login. One that comes as data is
 * the user's own, and a file of the phone needs no copy, which would still show when the file has changed.
 */
const cacheOf = (source: PictureSource, isPrivate: boolean) =>
  typeof source === 'string' && (isPrivate || /^(data|file):/i.test(source)) ? 'memory' : 'disk'

/** A picture without meaning of its own. It keeps its place while it loads and if it can't be loaded. */
export const Picture = ({
  source,
  width,
  height,
  tint,
  fit = 'contain',
  isPrivate = false,
  isDirected = false,
  isEager = false,
  onLoad,
}: Props) => (
  <Image
    source={source}
    style={[{ width, height }, isDirected && isRightToLeft() && mirrored]}
    tintColor={tint}
    contentFit={fit}
    cachePolicy={cacheOf(source, isPrivate)}
    loading={isEager ? 'eager' : undefined}
    onLoad={onLoad && (({ source: loaded }) => onLoad(loaded))}
    accessible={false}
    aria-hidden
  />
)
