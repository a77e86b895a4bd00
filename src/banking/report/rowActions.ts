import type { HistoryRow } from '@/core/records/serviceNames'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { ReportLayout } from './layout'

/** What the user can do with a row. */
export type RowActions = Readonly<{
  /** What a press on the row does: it opens a page, or calls a function of the screen. */
  view?: Readonly<{ page_id: string; screen_name: string }> | ((row: HistoryRow) => void)
  delete?: Readonly<{
    url: string
    asks: boolean
    /** The bank's own question, in place of the app's. */
    question?: unknown
  }>
}>

const text = (value: unknown) => readText(value) ?? ''

/** Reads whether and how rows can be deleted. They can't if the bank wants its own question, but its text is missing. */
function readDelete({ enabled, url, isConfimDialogue }: ReportLayout['action']['delete']): RowActions['delete'] {
  const asks = isRecord(isConfimDialogue) ? isConfimDialogue : {}
  const hasQuestion = asks.default === true || !isEmpty(asks.custom)
  if (enabled !== true || (asks.enabled === true && !hasQuestion)) return undefined
  return { url: text(url), asks: asks.enabled === true, question: asks.default === true ? undefined : asks.custom }
}

/** The actions that the page configures. Only pages with a filter have any. */
export function pageActions({ hasFilter, action }: ReportLayout): RowActions {
  if (!hasFilter) return {}
  const [page_id, screen_name] = [text(action.view.page_id), text(action.view.screen_name)]
  const isViewed = action.view.enabled === true && page_id !== '' && screen_name !== ''
  return { view: isViewed ? { page_id, screen_name } : undefined, delete: readDelete(action.delete) }
}
