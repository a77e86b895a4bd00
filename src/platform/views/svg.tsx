import { memo } from 'react'
import { SvgXml } from 'react-native-svg'

export type SvgProps = { text: string; width: number; height: number; testID?: string }

/** Draws a whole SVG document in the given size. Screen readers ignore it. */
export const Svg = memo(({ text, ...rest }: SvgProps) => (
  <SvgXml {...rest} xml={text} pointerEvents="none" aria-hidden />
))
