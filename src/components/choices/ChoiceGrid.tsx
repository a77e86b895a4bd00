import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ViewProps } from 'react-native'
import { hasBurmese } from '@/core/theme/fonts'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useAppWindow } from '@/platform/screen/appWindow'
import { moveFocus } from '@/platform/screen/moveFocus'
import { useTheme } from '../theme'

/** How many letters fit into a cell if there is one column, if there are two, and so on. */
const LETTERS = [Infinity, 32, 9, 6, 4, 3, 2]
/** In pixels: the width that a finger needs, and the gap between short choices. */
const FINGER = 44
const NARROW = 4

/** The width in Latin letters. Burmese letters are wider, but the marks above and below them need no width. */
const lengthOf = (words: string) =>
  Array.from(words.replace(/\p{Mn}/gu, '')).reduce((sum, letter) => sum + (hasBurmese(letter) ? 1.3 : 1), 0)

/** The number of columns that leaves enough space for the longest text and for a finger. */
function countColumns(items: readonly ChoiceItem[], most: number, width: number) {
  const longest = Math.max(...items.map((item) => lengthOf(choiceText(item))))
  const forWords = LETTERS.findLastIndex((letters) => longest <= letters) + 1
  const forFingers = Math.floor((width + NARROW) / (FINGER + NARROW))
  return Math.max(1, Math.min(most, forWords, forFingers))
}

type Props = Pick<ViewProps, 'role' | 'aria-label'> & {
  items: readonly ChoiceItem[]
  /** The largest number of columns; three by default, or fewer for fewer choices. */
  columns?: number
  /** The last choice has a longer text, and fills the rest of its row. */
  isLastWide?: boolean
  /** For choices without borders, which need no gaps. */
  isTight?: boolean
  children: (item: ChoiceItem, index: number) => ReactNode
}

/** Short choices beside each other. Arrow keys move from one to the next. */
export function ChoiceGrid(props: Props) {
  const { items, columns: most = Math.min(props.items.length, 3), isLastWide, isTight, children, ...named } = props
  const { space } = useTheme()
  const width = useAppWindow().width - 2 * space(4)
  const columns = countColumns(isLastWide ? items.slice(0, -1) : items, most, width)
  const gap = columns > 3 ? NARROW : space(2)
  const rows = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => row * columns)
  return (
    <View {...named} onKeyDown={moveFocus} style={!isTight && { gap }}>
      {rows.map((first) => (
        <View key={first} style={[styles.row, { gap }]}>
          {Array.from({ length: columns }, (_, column) => {
            const index = first + column
            const item = items[index]
            if (isLastWide && !item) return null
            const left = isLastWide && index === items.length - 1 ? columns - column : 1
            return (
              <View key={column} style={[styles.cell, { flexGrow: left, flexBasis: (left - 1) * gap }]}>
                {item && children(item, index)}
              </View>
            )
          })}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, cell: { flexShrink: 1 } })
