import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomToolbar } from '../../components/CustomToolbar'
import { SafeView } from '../../components/SafeView'
import { TabMenuHeader } from '../../components/TabMenuHeader'
import { useTheme } from '../../components/theme'
import { ReportComponentType } from '../../core/constants'
import { asText } from '../../core/convert'
import { DateTimeUtils } from '../../core/dateTime'
import { nameService } from '../../core/serviceNames'
import { clearFilter, firstFilter } from '../../forms/report/filter'
import type { ReportFilter } from '../../forms/report/filter'
import { CategoryType } from '../../forms/report/layout'
import type { ReportLayout } from '../../forms/report/layout'
import { listRequest } from '../../forms/report/listRequest'
import { readListRows } from '../../forms/report/listTypes'
import { getTitle } from '../../localisation/localised'
import { useText } from '../../localisation/strings'
import { navigate } from '../../navigation/navigator'
import { useParams } from '../../navigation/params'
import { useRecordsRefresh } from '../../navigation/useRefresh'
import { Layer } from '../../platform/layer'
import { AppCache } from '../../store/preferences'
import { FilterComponent } from '../../widgets/report/FilterComponent'
import { ReportList } from '../../widgets/report/ReportList'
import { listTypeOfRoute } from './listTypeOfRoute'
import { PassbookFilterHeader } from './PassbookFilterHeader'
import { useRecords } from './useRecords'
import { useRowActions } from './useRowActions'
import { useWayBack } from './useWayBack'

/** A list, its filter and what can be done with its rows. */
export function Report({ layout }: { layout: ReportLayout }) {
  const params = useParams('PassbookScreen')
  const type = listTypeOfRoute(params)
  const opener = params.request?.request?.data
  const [user] = useState(() => asText(opener?.userIdentifier || AppCache.get('LOGINUSERNAME')))
  const { inks } = useTheme()
  const text = useText()
  const [filter, setFilter] = useState(() => firstFilter(layout, opener))
  const [tab, setTab] = useState(layout.firstTab)

  /** Nothing if a field of the filter isn't filled in rightly. */
  function callFor(wanted: ReportFilter, place: number) {
    const chosen = layout.tabs[place]
    const today = DateTimeUtils.getCurrentDate()
    const request = listRequest({ layout, type, filter: wanted, tab: chosen, user, today })
    return request && { request, url: layout.url || chosen?.url }
  }
  const records = useRecords(() =>
    opener ? { ...params.request, request: opener, url: params.request?.url ?? layout.url } : callFor(filter, tab),
  )
  const [isFiltering, setFiltering] = useState(!records.isAsked)

  function load(wanted: ReportFilter, place = tab) {
    const call = callFor(wanted, place)
    setFilter(wanted)
    setTab(place)
    setFiltering(!call)
    if (!call) return
    // Home counts anew what the user hasn't read.
    if (type === ReportComponentType.COMPONENT_TYPE_NOTIFICATION) AppCache.set({ Key_RefreshNotification: true })
    records.ask(call)
  }
  const refresh = () => load(filter)
  useRecordsRefresh(refresh)

  function openTab(place: number) {
    const { page_id = '' } = layout.tabs[place] ?? {}
    if (page_id) navigate('PassbookScreen', { page_id })
    else load(filter, place)
  }

  const serviceNames = useMemo(
    () =>
      layout.categories
        .filter(({ categoryType }) => categoryType === CategoryType.service)
        .flatMap(({ options }) =>
          options.map(({ value, label, image }) => ({ serviceId: value, serviceName: getTitle(label), icon: image })),
        ),
    // Their texts change with the language.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
    [layout, text],
  )
  const nameKey = layout.roles.serviceName
  const rows = useMemo(
    () =>
      readListRows(type, records.answer).map((row) =>
        nameService(row, serviceNames, { name: nameKey, icon: 'serviceIcon' }),
      ),
    [type, records.answer, serviceNames, nameKey],
  )
  const actions = useRowActions({ layout, type, user, serviceNames, refresh, isCovered: isFiltering })

  const closeFilter = isFiltering && records.isAsked ? () => setFiltering(false) : undefined
  const leave = useWayBack(closeFilter)
  const hasFilter = layout.showsCustomFields || layout.categories.some(({ isVisible }) => isVisible)
  const openFilter = () => setFiltering(true)
  const menu = isFiltering
    ? { rightMenu: text('passbook.clear'), onRightMenuPress: () => load(clearFilter(filter)) }
    : {
        rightMenu: text('passbook.filter'),
        rightIcon: 'IC_FILTER_OUTLINE' as const,
        rightCount: filter.chosen.size,
        onRightMenuPress: openFilter,
      }
  const title = params.title || getTitle(layout.page_title)

  return (
    <SafeView>
      <CustomToolbar
        title={closeFilter ? text('passbook.filter') : title}
        isBack
        onBackPress={leave}
        {...(hasFilter && menu)}
      />
      <View style={styles.fill}>
        <Layer isCovered={isFiltering} style={styles.fill}>
          <PassbookFilterHeader layout={layout} filter={filter} onPress={openFilter} />
          {layout.tabs.length > 0 && (
            <TabMenuHeader
              titles={layout.tabs.map(({ name }) => getTitle(name))}
              position={tab}
              onTitlePress={openTab}
            />
          )}
          <ReportList
            componentType={type}
            layout={layout}
            status={records.status}
            rows={rows}
            onRetry={records.retry}
            {...actions}
          />
        </Layer>
        {isFiltering && (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: inks.page }]}>
            <FilterComponent layout={layout} filter={filter} onSubmit={load} />
          </View>
        )}
      </View>
    </SafeView>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
