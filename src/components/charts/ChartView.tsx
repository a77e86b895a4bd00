import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { formatNumber } from '@/store/bindings'
import { Columns } from './Columns'
import { NamedRing } from './NamedRing'
import { Ring } from './Ring'
import type { ChartItem, DrawnProps } from './shares'
import { StackedBar } from './StackedBar'

/** The items are parts of a bar, of a ring or of a thin ring with names, or columns above their labels. */
const kinds = {
  bar: StackedBar,
  donut: (props: DrawnProps) => <Ring {...props} hole={0.5} />,
  ring: NamedRing,
  columns: Columns,
}

type Props = {
  kind: keyof typeof kinds
  items: readonly ChartItem[]
  /** Used in turn, and repeated if there are more items. */
  colours: readonly string[]
  style?: StyleProp<ViewStyle>
  /** Shown in the hole. */
  children?: ReactNode
}

/** Screen readers say all items with their values. Columns have their own labels. */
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
