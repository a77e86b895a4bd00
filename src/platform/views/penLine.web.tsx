import type { PenLineProps } from './penLine'

export const PenLine = ({ path, ink, width, height }: PenLineProps) => (
  <svg width={width} height={height}>
    <path d={path} fill="none" stroke={ink} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" />
  </svg>
)
