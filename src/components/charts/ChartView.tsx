import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { formatNumber } from '@/store/bindings'
import { Columns } from './Columns'
import { NamedRing } from './NamedRing'
import { Ring } from './Ring'
import type { ChartItem, DrawnProps } from './shares'
import { StackedBar } from './StackedBar'

/** Side by side in one bar, round a hole, round a larger one with their names, or as columns over their labels. */
const kinds = {
  bar: StackedBar,
  donut: (props: DrawnProps) => <Ring {...props} hole={0.5} />,
  ring: NamedRing,
  columns: Columns,
}

type Props = {
  kind: keyof typeof kinds
  items: readonly ChartItem[]
  /** Taken in turn; they begin anew if there are more items. */
  colours: readonly string[]
  style?: StyleProp<ViewStyle>
  /** Stands in the hole. */
  children?: ReactNode
}

/** A screen reader hears every item with its value; a column says its own. */
export function ChartView({ kind, items, colours, style, children }: Props) {
  const Drawn = kinds[kind]
  const spoken = items.map(({ label, value }) => `${label}: ${formatNumber(value)}`).join(', ')
  return (
    <View style={style}>
      <View {...(kind !== 'columns' && { accessible: true, role: 'img', 'aria-label': spoken })}>
        <Drawn items={items} colourOf={(index) => colours[index % colours.length] ?? 'grey'} />
      </View>
      {!!children && <View style={middle}>{children}</View>}
    </View>
  )
}

const middle: ViewStyle = {
  position: 'absolute',
  inset: 0,
  alignItems: 'center',
  justifyContent: 'center',
  pointerEvents: 'none',
}
