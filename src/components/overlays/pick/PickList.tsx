import { useMemo, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { searchChoices } from '@/forms/page/choiceItems'
import { choiceLines } from '@/forms/page/choiceLines'
import { choiceText, findItem } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import type { OverlayKinds, PickOptions } from '@/navigation/overlays/overlayKinds'
import { useAppWindow } from '@/platform/screen/appWindow'
import { moveFocus } from '@/platform/screen/moveFocus'
import { SearchBox } from '../../fields/SearchBox'
import { SpokenView } from '../../states/SpokenView'
import { TextView } from '../../text/TextView'
import { useStyles, useTheme } from '../../theme'
import type { Theme } from '../../theme'
import { cardHeight, PickCard, PickRow, rowHeight } from './rows'

/** Longer lists have a search. */
const MAX_WITHOUT_SEARCH = 6

/** The visible rows of a list beside a field. Half a row shows that there are more. */
export const MOST_ROWS = 5.5

/** Longer labels may need more than the two lines of an even row. */
const MAX_EVEN_LABEL = 40

const isEvenRow = (item: ChoiceItem) =>
  choiceLines(item).length === 0 && !item.description && choiceText(item).length <= MAX_EVEN_LABEL

export const isSearched = ({ searchable, items }: PickOptions) => searchable ?? items.length > MAX_WITHOUT_SEARCH

const makeStyles = ({ uiColors, radius, space }: Theme) =>
  StyleSheet.create({
    fill: { flexShrink: 1 },
    search: { flexDirection: 'row', borderBottomWidth: 1, borderColor: uiColors.divider },
    searchInSheet: { borderWidth: 1, borderColor: uiColors.border, borderRadius: radius.field, marginBottom: space(2) },
    searchBox: { marginHorizontal: 0 },
    /** Continues into the padding at the end of the sheet. */
    listInSheet: { marginBottom: -space(4) },
    endOfSheet: { paddingBottom: space(4) },
    message: { padding: space(3), textAlign: 'center' },
  })

type Props = {
  shows: OverlayKinds['pick']['shows']
  onPick: (item: ChoiceItem) => void
  /** Gets the height of all rows, some of which may have more than two lines. */
  onHeight?: (height: number) => void
}

/** The items, with a search above them unless they are few. Forms always have one. */
export function PickList({ shows, onPick, onHeight }: Props) {
  const { title, items, chosen, start, searchHint, searchKeys, card, place } = shows
  const hasCards = !place
  const { height } = useAppWindow()
  const styles = useStyles(makeStyles)
  const length = (hasCards ? cardHeight : rowHeight)(useTheme())
  const text = useText()
  const [search, setSearch] = useState('')

  const hasSearch = isSearched(shows)
  const found = searchChoices(items, search, searchKeys)
  const nothing = search ? text('common.textNotFound', { text: search }) : text('common.noRecordsFound')
  const marked = findItem(items, chosen)
  // Phones draw the rows above the first visible one only after a scroll, so a list that fits starts at its top.
  const scrolls = found.length > (place ? MOST_ROWS : height / length)
  const first = scrolls && (marked ?? start)
  const isEven = useMemo(() => !card?.isVoucher && items.every(isEvenRow), [items, card])
  const Item = hasCards ? PickCard : PickRow
  /** For users who type a name and press Return: takes the only item that has it. */
  function pickOnly() {
    const [only] = found
    if (search !== '' && found.length === 1 && only && !only.isDisabled) onPick(only)
  }
  return (
    // Always has its full height, so that the search box doesn't move when there are fewer results.
    <View onKeyDownCapture={moveFocus} style={[styles.fill, hasSearch && { height }]}>
      {hasSearch && (
        <View style={[styles.search, !place && styles.searchInSheet]}>
          <SearchBox
            hasIcon
            isClear
            onSearchText={setSearch}
            onSubmit={pickOnly}
            searchHint={searchHint}
            style={styles.searchBox}
            testLabel="tiSearchInputDorpdown"
          />
        </View>
      )}
      {found.length === 0 ? (
        <SpokenView role="status" words={nothing}>
          <TextView color="textMuted" style={styles.message} testLabel="tvNoSearchResult">
            {nothing}
          </TextView>
        </SpokenView>
      ) : (
        <FlatList
          key={search}
          role="radiogroup"
          aria-label={title}
          data={found}
          keyExtractor={(_, index) => `${index}`}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={(_, contentHeight) => onHeight?.(contentHeight)}
          style={hasCards && styles.listInSheet}
          contentContainerStyle={hasCards && styles.endOfSheet}
          {...(isEven && {
            getItemLayout: (_, index) => ({ length, offset: length * index, index }),
            initialScrollIndex: first ? Math.max(0, found.indexOf(first)) : 0,
          })}
          renderItem={({ item, index }) => (
            <Item
              item={item}
              card={card}
              isChosen={item === marked}
              isDisabled={Boolean(item.isDisabled)}
              onPress={() => onPick(item)}
              testLabel={`btnListSelect${index}`}
            />
          )}
        />
      )}
    </View>
  )
}
