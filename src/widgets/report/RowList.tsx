import { Fragment, memo, useCallback, useEffect, useMemo, useRef } from 'react'
import type { ReactNode, Ref } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { CaptureRegion, useCapturing } from '@/components/layout/CaptureRegion'
import type { Capture } from '@/components/layout/CaptureRegion'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { asText } from '@/core/values/convert'
import type { HistoryRow } from '@/core/records/serviceNames'
import { tabStop } from '@/platform/screen/moveFocus'
import { DayHeader } from './DayHeader'
import { readRole } from './groupByDay'
import type { ListDay, ListRow, Roles, RowProps } from './groupByDay'
import { rowTypeOf } from './rowTable'
import { SwipeRow } from './SwipeRow'
import { TableDay } from './TableRow'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    list: { flex: 1, overflow: 'hidden' },
    /** As long as it is empty, it takes no place. */
    picture: { position: 'absolute', top: 0, start: 0, end: 0 },
    inset: { paddingHorizontal: space(4) },
  })

type Act = (row: HistoryRow) => void

export type RowActs = Readonly<{
  /** Without these, rows can't be pressed or deleted. */
  onListItemPress?: Act
  onDeletePress?: Act
}>

/** The same function for good, so that rows aren't drawn anew. It calls the newest one. */
function useSteady(act: Act | undefined): Act | undefined {
  const newest = useRef(act)
  useEffect(() => {
    newest.current = act
  })
  const steady = useCallback<Act>((row) => newest.current?.(row), [])
  return act && steady
}

const InPicture = ({ children }: { children: () => ReactNode }) => (useCapturing() ? children() : null)

const Line = memo(function Line({ componentType, ...props }: RowProps & { componentType: string }) {
  const { Row } = rowTypeOf(componentType)
  const { item, roles, onDelete } = props
  if (!onDelete) return <Row {...props} />
  const name = ['name', 'serviceName', 'to'].map((role) => readRole(item.row, roles, role))
  return (
    <SwipeRow
      name={name.filter(Boolean).map(asText).join(' ')}
      onDelete={() => onDelete(item.row)}
      Row={Row}
      row={props}
    />
  )
})

type Props = RowActs & {
  componentType: string
  days: readonly ListDay[]
  roles: Roles
  fields?: RowProps['fields']
  folded: ReadonlySet<string>
  onFold: (day: string) => void
  /** Takes a picture of all rows. */
  ref: Ref<{ capture: Capture }>
}

/** Draws only what is on the screen, and all of it for a picture. */
export function RowList({ componentType, days, roles, fields, folded, onFold, ref, ...acts }: Props) {
  const styles = useStyles(makeStyles)
  const press = useSteady(acts.onListItemPress)
  const remove = useSteady(acts.onDeletePress)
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
    if ('row' in item) return <Line {...{ componentType, item, roles, fields }} onPress={press} onDelete={remove} />
    if (kind === 'columns') return <TableDay day={item.day} />
    if (kind === 'dated') return <DayHeader day={item.day} isFirst={item.isFirst} />
    return <DayHeader day={item.day} isFirst={item.isFirst} isFolded={folded.has(item.day)} onPress={onFold} />
  }
  const drawAll = () => (
    <View style={inset}>
      {days.map((day) => (
        <Fragment key={day.key}>
          {kind && day.day ? draw(day) : null}
          {day.rows.map((row) => (
            <Fragment key={row.key}>{draw(row)}</Fragment>
          ))}
        </Fragment>
      ))}
    </View>
  )
  return (
    <View style={styles.list}>
      <FlatList
        data={items}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => draw(item)}
        windowSize={5}
        showsVerticalScrollIndicator={false}
        {...(!press && !remove && tabStop(true))}
        contentContainerStyle={inset}
      />
      <CaptureRegion ref={ref} style={styles.picture}>
        <InPicture>{drawAll}</InPicture>
      </CaptureRegion>
    </View>
  )
}
