import Svg, { Path } from 'react-native-svg'

export type PenLineProps = { path: string; color: string; width: number; height: number }

/** What a pen has drawn. It may change with each move of a finger. */
export const PenLine = ({ path, color, width, height }: PenLineProps) => (
  <Svg width={width} height={height}>
    <Path d={path} fill="none" stroke={color} strokeWidth={5} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)
