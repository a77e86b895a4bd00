import { useCallback, useMemo, useRef, useState } from 'react'
import type { ComponentRef } from 'react'
import { Button } from '@/components/buttons/Button'
import { PageFoot } from '@/components/layout/PageFoot'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { ListLoader } from '@/components/states/ListLoader'
import { Receipt } from '@/core/constants'
import { asText } from '@/core/values/convert'
import type { HistoryRow } from '@/core/records/serviceNames'
import { receiptActions } from '@/banking/receipt/receiptActions'
import type { ReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { openRoute } from '@/navigation/navigator'
import { useAppWindow } from '@/platform/screen/appWindow'
import { ReceiptActionBar } from '../receipt/ReceiptActionBar'
import { groupByDay } from './groupByDay'
import { MOST_IN_PICTURE, RowList } from './RowList'
import type { RowActs } from './RowList'
import { rowTypeOf } from './rowTable'

export type AddButton = Readonly<{ title: string; onPress: () => void; allCaps?: boolean }>

type Props = RowActs & {
  /** One of `ReportComponentType`, or any other text. */
  componentType: string
  layout: ReportLayout
  status: 'loading' | 'ready' | 'failed'
  /** Why it has failed to load. */
  reason?: string
  rows: readonly HistoryRow[]
  onRetry: () => void
  /** A button below the rows, also if there are none, or they couldn't be loaded. */
  add?: AddButton
}

/** The button that the page configures. */
export function pageButton({ action }: ReportLayout, allCaps = false): AddButton | undefined {
  const { title, screen_name, page_id, enabled } = action.add
  if (enabled !== true) return undefined
  return { title: getTitle(title), onPress: () => openRoute(asText(screen_name), { page_id }), allCaps }
}

/** Shown instead of an empty list, with the page's own text if it has one. */
function Empty({ noRecord, componentType }: Pick<ReportLayout, 'noRecord'> & Pick<Props, 'componentType'>) {
  const text = useText()
  const { nothing } = rowTypeOf(componentType)
  const message = getTitle(noRecord?.message)
  return (
    <ListEmptyComponent
      message={nothing && text(nothing)}
      descriptions={message}
      isHideEmptyMsg={message !== ''}
      isHideEmptyIcon={noRecord && !noRecord.hasPicture}
      iconName={noRecord?.picture}
    />
  )
}

/** Selects the actions for a whole list. */
const kind = { type: Receipt.Type.Detailed, status: Receipt.StatusDetailed.SUCCESS }

/** A list of the bank's records, drawn by their type. It also shows when it is loading, has failed, or is empty. */
export function ReportList({ componentType, layout, status, reason, rows, onRetry, add, ...acts }: Props) {
  const { roles, fields, utilities, noRecord } = layout
  const { isLow } = useAppWindow()
  const list = useRef<ComponentRef<typeof RowList>>(null)
  const days = useMemo(() => groupByDay(rows, roles), [rows, roles])
  // Stored here, so that closed days stay closed while the list reloads, and its rows don't flicker.
  const [folded, setFolded] = useState<ReadonlySet<string>>(new Set())
  const [seen] = useState(() => new Set<string>())
  const fold = useCallback((day: string) => {
    setFolded((now) => new Set(now.has(day) ? [...now].filter((other) => other !== day) : [...now, day]))
  }, [])

  if (status === 'loading') return <ListLoader />
  const button = add && (
    <PageFoot>
      <Button {...add} />
    </PageFoot>
  )
  // Some banks refuse to send an empty list, with any code. The user reads why, and can still add the first record.
  if (status === 'failed' || rows.length === 0) {
    return (
      <>
        {status === 'failed' ? (
          <CouldNotLoad reason={reason} onRetry={onRetry} />
        ) : (
          <Empty {...{ noRecord, componentType }} />
        )}
        {button}
      </>
    )
  }
  const bar = (
    <ReceiptActionBar
      utilities={utilities}
      {...kind}
      capture={async () => (await list.current?.capture()) ?? ''}
      prefix="Report"
      rows={rows}
      isLong={rows.length > MOST_IN_PICTURE}
    />
  )
  // In low windows, the actions scroll with the rows, since they would take the space of two.
  const staysInSight = !isLow && receiptActions(utilities ?? {}, kind).length > 0
  const foot = (staysInSight || button) && (
    <>
      {staysInSight && bar}
      {button}
    </>
  )
  return (
    <RowList
      ref={list}
      {...{ componentType, days, roles, fields, folded, seen, foot }}
      end={isLow ? bar : undefined}
      onFold={fold}
      {...acts}
    />
  )
}
