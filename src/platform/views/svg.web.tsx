import { memo } from 'react'
import type { SvgProps } from './svg'

/** An image, since the ids in inline SVG drawings would conflict with each other. */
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
