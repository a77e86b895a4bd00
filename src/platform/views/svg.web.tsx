import { memo } from 'react'
import type { SvgProps } from './svg'

/** An image, since the ids in inline SVG drawings would conflict with each other. */
export const Svg = memo(({ text, width, height, testID }: SvgProps) => (
  <img
    src={`data:image/svg+xml,${encodeURIComponent(text)}`}
    alt=""
    width={width}
    height={height}
    data-testid={testID}
    draggable={false}
    style={{ pointerEvents: 'none' }}
  />
))
