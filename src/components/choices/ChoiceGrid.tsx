import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewProps } from 'react-native'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/page/options'
import { moveFocus } from '@/platform/screen/moveFocus'
import { useTheme } from '../theme'

/** Letters that a cell has room for, by the number of columns. */
const ROOM = { 3: 9, 2: 32 }

/** As many columns as long words leave room for. */
function countColumns(items: readonly ChoiceItem[], most: number) {
  const longest = Math.max(...items.map((item) => choiceText(item).length))
  return Math.min(most, longest <= ROOM[3] ? 3 : longest <= ROOM[2] ? 2 : 1)
}

type Props = Pick<ViewProps, 'role' | 'aria-label'> & {
  items: readonly ChoiceItem[]
  /** At most; three, or fewer for fewer choices, unless given. */
  columns?: number
  /** Choices without a border of their own need no room between them. */
  isTight?: boolean
  children: (item: ChoiceItem, index: number) => ReactNode
}

/** Short choices beside each other. Arrow keys lead from one to the next. */
export function ChoiceGrid({ items, columns: most = Math.min(items.length, 3), isTight, children, ...named }: Props) {
  const { space } = useTheme()
  const columns = countColumns(items, most)
  const rows = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => row * columns)
  return (
    <View {...named} onKeyDown={moveFocus} style={!isTight && { gap: space(2) }}>
      {rows.map((first) => (
        <View key={first} style={[styles.row, { gap: space(2) }]}>
          {Array.from({ length: columns }, (_, column) => {
            const item = items[first + column]
            return (
              <View key={column} style={styles.cell}>
                {item && children(item, first + column)}
              </View>
            )
          })}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, cell: { flex: 1 } })
