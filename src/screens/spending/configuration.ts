import { readAny, readData, readRecord, readText, readTrue } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { readOwn } from '@/core/values/objects'
import { periods } from './periods'
import type { PeriodName } from './periods'

const chart = readRecord({ isShow: readTrue })
const page = {
  page_title: readAny,
  /** The address of the figures. */
  apiUrl: readText,
  generalConfig: readRecord({
    totalConfig: readRecord({ isShow: readTrue, title: readAny }),
    defaultCharType: readText,
    filterConfig: readData,
  }),
  barChartConfig: chart,
  pieChartConfig: chart,
  /** Which value stands in which part of a card. */
  cardConfig: readRecord({
    isShow: readTrue,
    amountParam: readText,
    currencyParam: readText,
    serviceNameParam: readText,
    count: readText,
  }),
}
const readPage = readRecord(page)
const readSwitch = readRecord({ enabled: readTrue, label: readAny })

export type SpendingCardLayout = NonNullable<Read<typeof page>['cardConfig']>
export type Kind = 'columns' | 'ring'

/** Reads the spending page. Returns nothing if it has no address, or no period to choose. */
export function readSpending(data: unknown) {
  const { generalConfig = {}, apiUrl, ...rest } = readPage(data) ?? {}
  const filters = (Object.keys(periods) as PeriodName[]).flatMap((name) => {
    const { enabled, label } = readSwitch(readOwn(generalConfig.filterConfig, periods[name].on)) ?? {}
    return enabled ? [{ name, label }] : []
  })
  if (!apiUrl || filters.length === 0) return undefined
  const kinds: Kind[] = []
  if (rest.barChartConfig?.isShow) kinds.push('columns')
  if (rest.pieChartConfig?.isShow) kinds.push('ring')
  return {
    title: rest.page_title,
    apiUrl,
    filters,
    total: generalConfig.totalConfig?.isShow ? generalConfig.totalConfig.title : undefined,
    kinds,
    firstKind: generalConfig.defaultCharType === 'bar' ? 'columns' : 'ring',
    card: rest.cardConfig?.isShow ? rest.cardConfig : undefined,
  } as const
}

export type SpendingPage = NonNullable<ReturnType<typeof readSpending>>
