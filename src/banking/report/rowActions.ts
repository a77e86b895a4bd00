import type { HistoryRow } from '@/core/records/serviceNames'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from './layout'

/** What the user can do with a row. */
export type RowActions = Readonly<{
  /** What a press opens: a page, or whatever else the screen does. */
  view?: Readonly<{ page_id: string; screen_name: string }> | ((row: HistoryRow) => void)
  delete?: Readonly<{
    url: string
    asks: boolean
    /** In place of the built-in one. */
    question?: unknown
  }>
}>

const text = (value: unknown) => readText(value) ?? ''

/** With a question of the bank's own, which it doesn't give, nothing can be deleted. */
function readDelete({ enabled, url, isConfimDialogue }: ReportLayout['action']['delete']): RowActions['delete'] {
  const asks = isRecord(isConfimDialogue) ? isConfimDialogue : {}
  const hasQuestion = asks.default === true || !isEmpty(asks.custom)
  if (enabled !== true || (asks.enabled === true && !hasQuestion)) return undefined
  return { url: text(url), asks: asks.enabled === true, question: asks.default === true ? undefined : asks.custom }
}

/** As the page itself says. Only pages with a filter let the user do something with a row. */
export function pageActions({ hasFilter, action }: ReportLayout): RowActions {
  if (!hasFilter) return {}
  const [page_id, screen_name] = [text(action.view.page_id), text(action.view.screen_name)]
  const isViewed = action.view.enabled === true && page_id !== '' && screen_name !== ''
  return { view: isViewed ? { page_id, screen_name } : undefined, delete: readDelete(action.delete) }
}
