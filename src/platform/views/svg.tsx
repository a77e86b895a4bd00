import { memo } from 'react'
import { SvgXml } from 'react-native-svg'

export type SvgProps = { text: string; width: number; height: number }

/** Draws a whole SVG document in the given size. Screen readers ignore it. */
export const Svg = memo(({ text, width, height }: SvgProps) => (
  <SvgXml xml={text} width={width} height={height} pointerEvents="none" aria-hidden />
))
