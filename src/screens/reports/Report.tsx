import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { SafeView } from '@/components/layout/SafeView'
import { TabMenuHeader } from '@/components/tabs/TabMenuHeader'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { clearFilter } from '@/banking/report/filter'
import type { ReportLayout } from '@/banking/report/layout'
import { getTitle } from '@/localisation/localised'
import { useText } from '@/localisation/strings'
import { BarPieChartWidget } from '@/widgets/report/BarPieChartWidget'
import { FilterComponent } from '@/widgets/report/FilterComponent'
import { Filtered } from '@/widgets/report/Filtered'
import { ReportList, pageButton } from '@/widgets/report/ReportList'
import { PassbookFilterHeader } from './PassbookFilterHeader'
import { HeaderLinks } from './HeaderLinks'
import type { ListPreset } from './preset'
import { useChart } from './useChart'
import { useNamedRows } from './useNamedRows'
import { useReadMark } from './useReadMark'
import { useReport } from './useReport'
import { useRowActions } from './useRowActions'
import { useListBack } from './useListBack'

const makeStyles = ({ radius, sheet }: Theme) =>
  StyleSheet.create({
    /** Lies on the toolbar's rounded edge, so that the first date of a list can fill it. */
    page: { ...sheet, flex: 1, marginTop: -radius.sheet, overflow: 'hidden' },
  })

/** A list with its filter, its chart and the actions of its rows. */
export function Report({ layout, preset }: { layout: ReportLayout; preset: ListPreset }) {
  const { type, title, filterIcon = 'IC_FILTER_OUTLINE', clear = clearFilter } = preset
  const { user, filter, tab, records, load, openTab, ...filtering } = useReport(layout, preset)
  const { panel, openFilter, closeFilter } = filtering
  const isFiltering = panel !== undefined
  const { rows, serviceNames } = useNamedRows(layout, preset, records.answer)
  useReadMark(preset, rows)
  const actions = useRowActions({ layout, preset, user, serviceNames, isCovered: isFiltering })
  const chart = useChart(layout, rows)
  const [showsDonuts, setShowsDonuts] = useState(false)
  const donuts = showsDonuts ? chart : undefined
  const leave = useListBack(preset.leave, closeFilter ?? (donuts && (() => setShowsDonuts(false))))
  const styles = useStyles(makeStyles)
  const text = useText()

  const hasFilter = layout.showsCustomFields || layout.categories.some(({ isVisible }) => isVisible)
  const menu = isFiltering
    ? { rightMenu: text('passbook.clear'), onRightMenuPress: () => load(clear(layout)), rightTestLabel: 'itbClear' }
    : {
        rightMenu: text('passbook.filter'),
        rightIcon: filterIcon,
        rightCount: filter.chosen.size,
        onRightMenuPress: openFilter,
        rightTestLabel: 'itbFilter',
      }

  return (
    <SafeView>
      <CustomToolbar
        title={closeFilter ? text('passbook.filter') : title || getTitle(layout.page_title)}
        isBack
        onBackPress={leave}
        rightMenuRenderChilds={!isFiltering && <HeaderLinks links={layout.links} />}
        {...(hasFilter && menu)}
      />
      <View style={styles.page}>
        <Filtered
          panel={panel && <FilterComponent key={panel.key} layout={layout} filter={panel.filter} onSubmit={load} />}
        >
          {chart && !donuts && <BarPieChartWidget chart={chart} onChartPress={() => setShowsDonuts(true)} />}
          <PassbookFilterHeader layout={layout} filter={filter} onPress={openFilter} />
          {layout.showsTabs && (
            <TabMenuHeader
              titles={layout.tabs.map(({ name }) => getTitle(name))}
              position={tab}
              onTitlePress={openTab}
            />
          )}
          {donuts ? (
            <BarPieChartWidget chart={donuts} isPieChart />
          ) : (
            <ReportList
              componentType={type}
              layout={layout}
              status={records.status}
              reason={records.reason}
              rows={rows}
              onRetry={records.retry}
              add={preset.add ? preset.add(layout, rows) : pageButton(layout)}
              {...actions}
            />
          )}
        </Filtered>
      </View>
    </SafeView>
  )
}
