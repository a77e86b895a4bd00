import { Image } from 'expo-image'
import type { Picture as Packaged } from '../assets/images'

type Props = {
  /** A packaged picture, or the address of one. */
  source: Packaged | string
  width: number
  height: number
  /** Replaces every colour; for silhouettes. */
  tint?: string
  /** How it fills its size if the proportions differ. */
  fit?: 'contain' | 'cover' | 'fill'
}

/** A picture without meaning of its own. It keeps its place while it loads and if it can't be loaded. */
export const Picture = ({ source, width, height, tint, fit = 'contain' }: Props) => (
  <Image source={source} style={{ width, height }} tintColor={tint} contentFit={fit} accessible={false} aria-hidden />
)
