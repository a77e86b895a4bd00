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
import { useReportRecords } from './useRecords'

/** The list in force: its filter, its tab and the bank's answer to both. */
export function useReport(layout: ReportLayout, preset: ListPreset) {
  const { type, opener, request: makeRequest = listRequest, isRead } = preset
  const [user] = useState(() => preset.user ?? asText(AppCache.get('LOGINUSERNAME')))
  const [first] = useState(() => preset.first?.(layout) ?? firstFilter(layout, opener?.request))
  const [filter, setFilter] = useState(first)
  const [tab, setTab] = useState(layout.firstTab)

  const urlOf = (place: number) => layout.url || layout.tabs[place]?.url
  /** Nothing if a field of the filter isn't filled in rightly. */
  function callFor(wanted: ReportFilter, place: number) {
    // The opener's own request counts until the user changes something.
    if (opener && wanted === first && place === layout.firstTab) {
      return { url: urlOf(place), ...opener }
    }
    const today = DateTimeUtils.getCurrentDate()
    const service = opener?.request.serviceID
    const request = makeRequest({ layout, type, filter: wanted, tab: layout.tabs[place], user, service, today })
    return request && { request, url: urlOf(place), methodType: isRead && 'get' }
  }
  const records = useReportRecords(() => callFor(filter, tab))
  /** What the open panel begins with. Each has a number of its own, so that another one begins anew. */
  const [panel, setPanel] = useState(records.isAsked ? undefined : { filter, key: 0 })
  const openPanel = (wanted: ReportFilter) => setPanel((last) => ({ filter: wanted, key: (last?.key ?? 0) + 1 }))

  function load(wanted: ReportFilter, place = tab) {
    const call = callFor(wanted, place)
    if (!call) return openPanel(wanted)
    setFilter(wanted)
    setTab(place)
    setPanel(undefined)
    records.ask(call)
  }
  /** What the user fills in meanwhile stays. */
  function refresh() {
    const call = callFor(filter, tab)
    if (call) records.ask(call)
  }
  useRefresh('Key_RefreshRecentTransaction', refresh)

  return {
    user,
    filter,
    tab,
    records,
    load,
    openTab(place: number) {
      const { page_id = '' } = layout.tabs[place] ?? {}
      if (page_id) navigate('PassbookScreen', { page_id })
      else load(filter, place)
    },
    panel,
    openFilter: () => openPanel(filter),
    /** Only if there is a list to go back to. */
    closeFilter: panel && records.isAsked ? () => setPanel(undefined) : undefined,
  }
}
