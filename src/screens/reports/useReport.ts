import { useState } from 'react'
import { asText } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import { firstFilter } from '@/banking/report/filter'
import type { ReportFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import { listRequest } from '@/banking/report/listRequest'
import { navigate } from '@/navigation/navigator'
import { useRefresh } from '@/navigation/loading/useRefresh'
import { AppCache } from '@/store/preferences'
import type { ListPreset } from './preset'
import { useReportRecords } from './useReportRecords'

/** The state of a list: its filter, its tab and the bank's answer to both. */
export function useReport(layout: ReportLayout, preset: ListPreset) {
  const { type, opener, request: makeRequest = listRequest, isRead } = preset
  const [user] = useState(() => preset.user ?? asText(AppCache.get('LOGINUSERNAME')))
  const [first] = useState(() => preset.first?.(layout) ?? firstFilter(layout, opener?.request))
  const [filter, setFilter] = useState(first)
  const [tab, setTab] = useState(layout.firstTab)

  const urlOf = (position: number) => layout.url || layout.tabs[position]?.url
  /** Returns nothing if a field of the filter has an error. */
  function callFor(wanted: ReportFilter, position: number) {
    // The request of another screen is used until the user changes the filter or the tab.
    if (opener && wanted === first && position === layout.firstTab) {
      return { url: urlOf(position), ...opener }
    }
    const today = DateTimeUtils.getCurrentDate()
    const service = opener?.request.serviceID
    const request = makeRequest({ layout, type, filter: wanted, tab: layout.tabs[position], user, service, today })
    return request && { request, url: urlOf(position), methodType: isRead && 'get' }
  }
  const records = useReportRecords(() => callFor(filter, tab))
  /** The filter that the open panel starts with. A new key resets the panel. */
  const [panel, setPanel] = useState(records.isRequested ? undefined : { filter, key: 0 })
  const openPanel = (wanted: ReportFilter) => setPanel((last) => ({ filter: wanted, key: (last?.key ?? 0) + 1 }))

  function load(wanted: ReportFilter, position = tab) {
    const call = callFor(wanted, position)
    if (!call) return openPanel(wanted)
    setFilter(wanted)
    setTab(position)
    setPanel(undefined)
    records.query(call)
  }
  /** Doesn't close the filter panel, so the user's input stays. */
  function refresh() {
    const call = callFor(filter, tab)
    if (call) records.query(call)
  }
  useRefresh('Key_RefreshRecentTransaction', refresh)

  return {
    user,
    filter,
    tab,
    records,
    load,
    openTab(position: number) {
      const { page_id = '' } = layout.tabs[position] ?? {}
      if (page_id) navigate('PassbookScreen', { page_id })
      else load(filter, position)
    },
    panel,
    openFilter: () => openPanel(filter),
    /** Only if there is a list to go back to. */
    closeFilter: panel && records.isRequested ? () => setPanel(undefined) : undefined,
  }
}
