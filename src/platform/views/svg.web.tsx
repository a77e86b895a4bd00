import { memo } from 'react'
import type { SvgProps } from './svg'

/** As a picture of its own: the ids of a drawing placed in the page would meet those of all others. */
export const Svg = memo(({ text, width, height }: SvgProps) => (
  <img
    src={`data:image/svg+xml,${encodeURIComponent(text)}`}
    alt=""
    width={width}
    height={height}
    draggable={false}
    style={{ pointerEvents: 'none' }}
  />
))
