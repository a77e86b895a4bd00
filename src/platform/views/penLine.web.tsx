import type { PenLineProps } from './penLine'

export const PenLine = ({ path, color, width, height }: PenLineProps) => (
  <svg width={width} height={height}>
    <path d={path} fill="none" stroke={color} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" />
  </svg>
)
