import Svg, { Path } from 'react-native-svg'

export type PenLineProps = { path: string; color: string; width: number; height: number }

/** A line that the user draws. It may change with each move of the finger. */
export const PenLine = ({ path, color, width, height }: PenLineProps) => (
  <Svg width={width} height={height}>
    <Path d={path} fill="none" stroke={color} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)
