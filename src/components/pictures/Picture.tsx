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
  /** A user's photo or document, which the phone must not store. */
  isPrivate?: boolean
  /** The picture points to one side, like an arrow, so it is mirrored in a layout from right to left. */
  isDirected?: boolean
  /** Browsers load it at once, and not only when it is about to become visible. */
  isEager?: boolean
  /** Called when the picture has loaded, with its size in pixels. */
  onLoad?: (size: { width: number; height: number }) => void
  testLabel?: string
}

/**
 * The disk cache isn't encrypted, and outlives the login, so it is only for pictures of the app and the bank. Data URLs
 * contain the user's own pictures. Files on the phone need no copy, which would be outdated after a change.
 */
const cacheOf = (source: PictureSource, isPrivate: boolean) =>
  typeof source === 'string' && (isPrivate || /^(data|file):/i.test(source)) ? 'memory' : 'disk'

/** A picture that screen readers ignore. It keeps its size while it loads, and if it can't be loaded. */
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
  testLabel,
}: Props) => (
  <Image
    source={source}
    style={[{ width, height }, isDirected && isRightToLeft() && mirrored]}
    tintColor={tint}
    contentFit={fit}
    cachePolicy={cacheOf(source, isPrivate)}
    loading={isEager ? 'eager' : undefined}
    onLoad={onLoad && (({ source: loaded }) => onLoad(loaded))}
    testID={testLabel}
    accessible={false}
    aria-hidden
  />
)
