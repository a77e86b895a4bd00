import { Fragment, memo, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { Button } from '../../components/Button'
import { CaptureRegion, useCapturing } from '../../components/CaptureRegion'
import type { Capture } from '../../components/CaptureRegion'
import { CouldNotLoad } from '../../components/CouldNotLoad'
import { ListEmptyComponent } from '../../components/ListEmptyComponent'
import { ListLoader } from '../../components/ListLoader'
import { useStyles } from '../../components/theme'
import type { Theme } from '../../components/theme'
import { Receipt } from '../../core/constants'
import { asText } from '../../core/convert'
import type { HistoryRow } from '../../core/serviceNames'
import type { ReportLayout } from '../../forms/report/layout'
import { getTitle } from '../../localisation/localised'
import { openRoute } from '../../navigation/navigator'
import { DayHeader } from './DayHeader'
import { groupByDay, readRole } from './groupByDay'
import type { ListDay, ListRow, RowProps } from './groupByDay'
import { rowTypeOf } from './rowTable'
import { ReceiptActionBar } from '../receipt/ReceiptActionBar'
import { SwipeRow } from './SwipeRow'
import { TableDay } from './TableRow'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    list: { flex: 1, overflow: 'hidden' },
    /** As long as it is empty, it takes no place. */
    picture: { position: 'absolute', top: 0, start: 0, end: 0 },
    inset: { paddingHorizontal: space(4) },
    add: { marginHorizontal: space(4), marginVertical: space(2) },
  })

type Act = (row: HistoryRow) => void

type Props = {
  /** One of `ReportComponentType`, or any other text. */
  componentType: string
  layout: ReportLayout
  status: 'loading' | 'ready' | 'failed'
  rows: readonly HistoryRow[]
  onRetry: () => void
  /** Without these, rows can't be pressed or deleted. */
  onListItemPress?: Act
  onDeletePress?: Act
}

/** The same function for good, so that rows aren't drawn anew. It calls the newest one. */
function useSteady(act: Act | undefined): Act | undefined {
  const newest = useRef(act)
  useEffect(() => {
    newest.current = act
  })
  const steady = useCallback<Act>((row) => newest.current?.(row), [])
  return act && steady
}

/** The list itself draws only what is on the screen. */
const InPicture = ({ children }: { children: () => ReactNode }) => (useCapturing() ? children() : null)

const Line = memo(function Line({ componentType, ...props }: RowProps & { componentType: string }) {
  const { Row } = rowTypeOf(componentType)
  const { item, roles, onDelete } = props
  if (!onDelete) return <Row {...props} />
  const name = [readRole(item.row, roles, 'serviceName'), readRole(item.row, roles, 'to')]
  return (
    <SwipeRow name={name.filter(Boolean).map(asText).join(' ')} onDelete={() => onDelete(item.row)}>
      <Row {...props} />
    </SwipeRow>
  )
})

/** Records of the bank's, in the way of their kind. It says itself that it is waiting, empty or could not be loaded. */
export function ReportList({ componentType, layout, status, rows, onRetry, ...acts }: Props) {
  const { roles, noRecord, action } = layout
  const styles = useStyles(makeStyles)
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set())
  const region = useRef<{ capture: Capture }>(null)
  const press = useSteady(acts.onListItemPress)
  const remove = useSteady(acts.onDeletePress)
  const { days: kind } = rowTypeOf(componentType)

  const days = useMemo(() => groupByDay(rows, roles), [rows, roles])
  const items = useMemo(
    () =>
      days.flatMap((day): readonly (ListDay | ListRow)[] => [
        ...(kind && day.day ? [day] : []),
        ...(kind === 'folded' && folded.has(day.day) ? [] : day.rows),
      ]),
    [days, kind, folded],
  )
  const fold = useCallback((day: string) => {
    setFolded((now) => new Set(now.has(day) ? [...now].filter((other) => other !== day) : [...now, day]))
  }, [])

  const draw = (item: ListDay | ListRow) => {
    if ('row' in item) return <Line {...{ componentType, item, roles }} onPress={press} onDelete={remove} />
    if (kind === 'columns') return <TableDay day={item.day} />
    return <DayHeader day={item.day} isFirst={item.isFirst} isFolded={folded.has(item.day)} onPress={fold} />
  }

  if (status === 'loading') return <ListLoader />
  if (status === 'failed') return <CouldNotLoad onRetry={onRetry} />
  const { title, screen_name, page_id, enabled } = action.add
  return (
    <>
      {rows.length === 0 ? (
        <ListEmptyComponent
          descriptions={getTitle(noRecord?.message)}
          isHideEmptyMsg={!!getTitle(noRecord?.message)}
          isHideEmptyIcon={noRecord && !noRecord.hasPicture}
          iconName={noRecord?.picture}
        />
      ) : (
        <View style={styles.list}>
          <FlatList
            data={items}
            keyExtractor={({ key }) => key}
            renderItem={({ item }) => draw(item)}
            windowSize={5}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={kind === 'columns' && styles.inset}
          />
          <CaptureRegion ref={region} style={styles.picture}>
            <InPicture>
              {() => (
                <View style={kind === 'columns' && styles.inset}>
                  {days.map((day) => (
                    <Fragment key={day.key}>
                      {kind && day.day ? draw(day) : null}
                      {day.rows.map((row) => (
                        <Fragment key={row.key}>{draw(row)}</Fragment>
                      ))}
                    </Fragment>
                  ))}
                </View>
              )}
            </InPicture>
          </CaptureRegion>
        </View>
      )}
      {rows.length > 0 && (
        <ReceiptActionBar
          utilities={layout.utilities}
          type={Receipt.Type.Detailed}
          status={Receipt.StatusDetailed.PENDING}
          capture={async () => (await region.current?.capture()) ?? ''}
          prefix="Report"
          rows={rows}
        />
      )}
      {enabled === true && (
        <View style={styles.add}>
          <Button title={getTitle(title)} onPress={() => openRoute(asText(screen_name), { page_id })} />
        </View>
      )}
    </>
  )
}
