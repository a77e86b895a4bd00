import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { DropDown } from '@/components/fields/DropDown'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { Configuration } from '@/core/constants'
import { getTitle } from '@/localisation/localised'
import { navigate } from '@/navigation/navigator'
import { money } from '@/store/bindings'
import { AppCache } from '@/store/preferences'
import type { SpendingPage } from './configuration'
import { KindButtons } from './KindButtons'
import { periods } from './periods'
import type { PeriodName } from './periods'
import { PeriodTabs } from './PeriodTabs'
import { ServiceCards } from './ServiceCards'
import { SpendingChart } from './SpendingChart'
import type { Summary } from './summary'
import { useFigures } from './useFigures'
import { usePeriod } from './usePeriod'

const makeStyles = ({ size, space }: Theme) =>
  StyleSheet.create({
    page: { flexGrow: 1, paddingHorizontal: space(4), paddingBottom: space(4), gap: space(3) },
    head: { gap: space(1) },
    choices: { flexDirection: 'row', alignItems: 'flex-end', gap: space(2) },
    field: { flex: 1 },
    chart: { minHeight: size(190), justifyContent: 'center' },
  })

/** The spending in a period: the total, a chart, and a card for each service. */
export function Spendings({ page }: { page: SpendingPage }) {
  const styles = useStyles(makeStyles)
  const { name, period, title, items, chosen, choose } = usePeriod(page.filters[0]!.name)
  const [kind, setKind] = useState(page.firstKind)
  const { summary, reason, reload } = useFigures(period, periods[name].viewBy, page.apiUrl)
  const isWaiting = !summary && reason === undefined

  function open(next: PeriodName, option?: number) {
    choose(next, option)
    reload() // also if the period is the same
  }
  const openPassbook = ({ id, name: service }: Summary['services'][number]) =>
    navigate('PassbookScreen', {
      page_id: Configuration.passbook.spending,
      title: service,
      fromScreen: 'SpendingScreen',
      request: {
        request: {
          data: {
            userIdentifier: AppCache.get('LOGINUSERNAME'),
            Limit: '50',
            serviceID: id,
            TransactionStatus: '',
            FromDate: period.from,
            ToDate: period.to,
          },
        },
      },
    })

  const total = page.total !== undefined && [
    getTitle(page.total),
    // The amount must not wrap.
    ...(summary ? [money(summary.total, { grouped: true, code: 'after' }).replaceAll(' ', '\u00A0')] : []),
  ]
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.head}>
        {total && (
          <TextView kind="heading" weight="bold">
            {total.join(' : ')}
          </TextView>
        )}
        <View style={styles.choices}>
          <DropDown
            label={title}
            items={items}
            chosen={chosen}
            onPick={({ value }) => open(name, Number(value))}
            sheetTitle={title}
            style={styles.field}
          />
          <KindButtons kinds={page.kinds} chosen={kind} onChoose={setKind} />
        </View>
        <TextView kind="caption" color="textMuted">
          {period.range}
        </TextView>
      </View>
      <View style={styles.chart}>
        {isWaiting ? (
          <ListLoader isShowLoadingText={false} />
        ) : summary ? (
          page.kinds.includes(kind) && <SpendingChart kind={kind} summary={summary} />
        ) : (
          <CouldNotLoad reason={reason} onRetry={reload} />
        )}
      </View>
      <PeriodTabs filters={page.filters} chosen={name} onChoose={open} />
      {summary && page.card && <ServiceCards services={summary.services} layout={page.card} onPress={openPassbook} />}
    </ScrollView>
  )
}
