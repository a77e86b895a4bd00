import { createContext, use, useEffect } from 'react'
import type { ComponentRef, ReactElement, ReactNode } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import type { ScrollView } from 'react-native'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { useTheme } from '@/components/theme'
import { parseIntVal } from '@/core/values/convert'
import { inRows } from '@/core/values/inRows'
import type { ListLine } from '@/forms/records/recordLines'
import { useText } from '@/localisation/strings'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { AddTile } from './AddTile'
import type { PrintedList } from './makeListFile'
import { RecordRow } from './RecordRow'
import { useRecords } from './useRecords'
import type { Records } from './useRecords'

type PageScroll = ComponentRef<typeof ScrollView>

const ONE_COLUMN = ['100%']

/** Shown while there are no records: they are loading, have failed to load, or there are none. */
function NoRecords({ status, reason, retry, tile, add }: Records) {
  const text = useText()
  if (status === 'loading') return <ListLoader />
  if (status === 'failed') {
    return (
      <>
        <CouldNotLoad reason={reason} onRetry={retry} />
        {/* Some banks refuse to send an empty list. The user can still add the first record. */}
        {tile && <AddTile tile={tile} onPress={add} />}
      </>
    )
  }
  return tile ? null : <ListEmptyComponent message={text('common.noRecordsFound')} descriptions="" />
}

type Item = ListLine | 'tile' | 'blank'

/** The items to draw: the records, then the tile, and blanks that fill the last row. */
function useItems(records: Records) {
  const { options } = useField()
  const { itemNumColumns = [], withCard, separator, numberOfColumns } = options
  const widths = itemNumColumns.length > 0 ? itemNumColumns : ONE_COLUMN
  const { lines, tile, press, add, status } = records
  const columns = Math.max(1, parseIntVal(numberOfColumns) || 1)
  const shown: readonly Item[] = tile && status === 'ready' ? [...lines, 'tile'] : lines
  const blanks = (columns - (shown.length % columns)) % columns
  const items = blanks > 0 ? [...shown, ...Array<Item>(blanks).fill('blank')] : shown
  function draw(item: Item, index: number) {
    if (item === 'blank') return null
    if (item === 'tile') return <AddTile tile={tile!} onPress={add} />
    return <RecordRow line={item} onPress={press} hasSeparator={!!separator && index > 0} {...{ widths, withCard }} />
  }
  return { items, draw, columns, widths }
}

/** The visible lists of a page, by the ids of their fields. */
export type ShownLists = Map<string | undefined, PrintedList & Pick<Records, 'status'>>
export const ShownListsContext = createContext<ShownLists>(new Map())

/** Lets the page create files of the list while it is visible. */
function useFiles({ lines, status }: Records, columns: number) {
  const shown = use(ShownListsContext)
  const { isVisible, options } = useField()
  const { id } = options
  useEffect(() => {
    if (!isVisible) return undefined
    shown.set(id, { lines, columns, status })
    return () => void shown.delete(id)
  }, [shown, isVisible, id, lines, status, columns])
}

/** A list among other fields. It draws all its records. */
export function ListWidget({ style }: WidgetProps) {
  const { space } = useTheme()
  const records = useRecords()
  const { items, draw, columns, widths } = useItems(records)
  useFiles(records, widths.length)
  const gap = { gap: space(2) }
  return (
    <View style={[gap, style]}>
      {records.lines.length === 0 && <NoRecords {...records} />}
      {inRows(items, columns).map((row, line) => (
        <View key={line} style={[styles.row, gap]}>
          {row.map((item, index) => (
            <View key={index} style={styles.cell}>
              {draw(item, line * columns + index)}
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

type Props = {
  /** The fields above and below the list scroll with it. */
  above: ReactElement
  below: ReactElement
  /** The buttons of the page. */
  foot: ReactNode
  attach: (view: PageScroll | null) => void
}

/** The first list of a page. It scrolls itself, so it draws only the records near the screen. */
export function ScrollingList({ above, below, foot, attach }: Props) {
  const theme = useTheme()
  const { isVisible } = useField()
  const records = useRecords()
  const { items, draw, columns, widths } = useItems(records)
  useFiles(records, widths.length)
  const gap = { gap: theme.space(2) }
  return (
    <FlatList
      // A `FlatList` can't change its number of columns, so this creates a new one.
      key={columns}
      ref={(list) => attach((list?.getNativeScrollRef() as PageScroll | undefined) ?? null)}
      data={isVisible ? items : []}
      numColumns={columns}
      keyExtractor={(item, index) => (item === 'tile' ? item : String(index))}
      renderItem={({ item, index }) => <View style={styles.cell}>{draw(item, index)}</View>}
      windowSize={5}
      columnWrapperStyle={columns > 1 && gap}
      ListHeaderComponent={above}
      ListEmptyComponent={isVisible ? <NoRecords {...records} /> : undefined}
      ListFooterComponent={below}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={(props) => <ScrollPage {...props} foot={foot} />}
      contentContainerStyle={[styles.page, gap, { paddingTop: theme.space(1), paddingHorizontal: theme.space(4) }]}
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, minWidth: 0 },
  page: { flexGrow: 1 },
})
