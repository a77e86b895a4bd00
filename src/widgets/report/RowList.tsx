import { Fragment, memo, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { ReactElement, ReactNode, Ref } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { SeenContext } from '@/components/layout/AnimatableItem'
import { CaptureRegion, InPicture } from '@/components/layout/CaptureRegion'
import type { Capture } from '@/components/layout/CaptureRegion'
import { ScrollPage } from '@/components/layout/ScrollPage'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import type { HistoryRow } from '@/core/records/serviceNames'
import { useText } from '@/localisation/strings'
import { tabStop } from '@/platform/screen/moveFocus'
import { DayHeader } from './DayHeader'
import { nameOfRow } from './groupByDay'
import type { ListDay, ListRow, Roles, RowProps } from './groupByDay'
import { rowTypeOf } from './rowTable'
import { SwipeRow } from './SwipeRow'
import { TableDay } from './TableRow'

/** A picture of more rows wouldn't fit into a cheap phone's memory, and would freeze the screen for seconds. */
export const MOST_IN_PICTURE = 50

/** Rows with a swipe action take long to draw, and touches have to wait meanwhile, so only a few are drawn at once. */
const fewAtOnce = { initialNumToRender: 4, maxToRenderPerBatch: 2 }

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    list: { flex: 1, overflow: 'hidden' },
    /** Takes up no space in the list. It is empty unless a picture is taken. */
    picture: { position: 'absolute', top: 0, start: 0, end: 0 },
    end: { marginTop: 'auto', paddingBottom: space(2) },
    inset: { paddingHorizontal: space(4) },
    /** Above a list that doesn't begin with a date, which would fill the rounded top of the page. */
    top: { paddingTop: space(2) },
  })

type Act = (row: HistoryRow) => void

export type RowActs = Readonly<{
  /** Without these, rows can't be pressed or deleted. */
  onListItemPress?: Act
  onDeletePress?: Act
}>

/** Returns a function that never changes, so that rows aren't redrawn. It calls the newest `act`. */
function useStableAct(act: Act | undefined): Act | undefined {
  const newest = useRef(act)
  useEffect(() => {
    newest.current = act
  })
  const steady = useCallback<Act>((row) => newest.current?.(row), [])
  return act && steady
}

/** Tells the people who receive the picture that it isn't the whole list. */
function PictureNote({ days }: { days: readonly ListDay[] }) {
  const text = useText()
  const { space } = useTheme()
  const total = days.reduce((sum, { rows }) => sum + rows.length, 0)
  if (total <= MOST_IN_PICTURE) return null
  return (
    <TextView weight="bold" style={{ textAlign: 'center', padding: space(4) }}>
      {text('passbook.firstOf', { count: MOST_IN_PICTURE, total })}
    </TextView>
  )
}

type LineProps = RowProps & Pick<Props, 'componentType' | 'seen'>

const Line = memo(function Line({ componentType, seen, ...props }: LineProps) {
  const { Row } = rowTypeOf(componentType)
  const { item, roles, onDelete } = props
  const [isSeen] = useState(() => seen.has(item.key))
  useEffect(() => void seen.add(item.key), [seen, item.key])
  return (
    <SeenContext value={isSeen}>
      {onDelete ? (
        <SwipeRow name={nameOfRow(item.row, roles)} onDelete={() => onDelete(item.row)} Row={Row} row={props} />
      ) : (
        <Row {...props} />
      )}
    </SeenContext>
  )
})

type Props = RowActs & {
  componentType: string
  days: readonly ListDay[]
  roles: Roles
  fields?: RowProps['fields']
  folded: ReadonlySet<string>
  /** The keys of the rows that were drawn before. They don't fade in again. */
  seen: Set<string>
  onFold: (day: string) => void
  /** The end of the list, which scrolls with it. */
  end?: ReactElement
  /** The buttons below the list, which stay in sight. */
  foot: ReactNode
  /** Takes a picture of the first rows, with a note if any are left out. */
  ref: Ref<{ capture: Capture }>
}

/** Draws only the rows near the screen. For a picture, it also draws rows that are off the screen. */
export function RowList(props: Props) {
  const { componentType, days, roles, fields, folded, seen, onFold, end, foot, ref, ...acts } = props
  const styles = useStyles(makeStyles)
  const press = useStableAct(acts.onListItemPress)
  const remove = useStableAct(acts.onDeletePress)
  const { days: kind } = rowTypeOf(componentType)
  const inset = kind === 'columns' && styles.inset

  const items = useMemo(
    () =>
      days.flatMap((day): readonly (ListDay | ListRow)[] => [
        ...(kind && day.day ? [day] : []),
        ...(kind === 'folded' && folded.has(day.day) ? [] : day.rows),
      ]),
    [days, kind, folded],
  )
  const draw = (item: ListDay | ListRow) => {
    if ('row' in item)
      return <Line {...{ componentType, item, roles, fields, seen }} onPress={press} onDelete={remove} />
    if (kind === 'columns') return <TableDay day={item.day} />
    if (kind === 'dated') return <DayHeader day={item.day} isFirst={item.isFirst} />
    return <DayHeader day={item.day} isFirst={item.isFirst} isFolded={folded.has(item.day)} onPress={onFold} />
  }
  const drawPicture = () => (
    <View style={inset}>
      <PictureNote days={days} />
      {days.map((day) => {
        const rows = day.rows.filter(({ position }) => position < MOST_IN_PICTURE)
        if (rows.length === 0) return null
        return (
          <Fragment key={day.key}>
            {kind && day.day ? draw(day) : null}
            {rows.map((row) => (
              <Fragment key={row.key}>{draw(row)}</Fragment>
            ))}
          </Fragment>
        )
      })}
    </View>
  )
  return (
    <View style={styles.list}>
      <FlatList
        data={items}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => draw(item)}
        windowSize={5}
        {...(remove && fewAtOnce)}
        {...(!press && !remove && tabStop(true))}
        contentContainerStyle={[inset, (!kind || !days[0]?.day) && styles.top]}
        ListFooterComponent={end}
        ListFooterComponentStyle={styles.end}
        renderScrollComponent={(props) => <ScrollPage {...props} foot={foot} />}
      />
      <CaptureRegion ref={ref} style={styles.picture}>
        <InPicture>{drawPicture}</InPicture>
      </CaptureRegion>
    </View>
  )
}
