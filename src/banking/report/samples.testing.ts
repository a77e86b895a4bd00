import { readReportLayout } from './layout'

type Loose = Readonly<Record<string, unknown>>

/** A group of options with these values. */
export const category = (categoryType: number | string, values: readonly unknown[], rest: Loose = {}) => ({
  categoryType,
  categoryName: { locale: { en: `Category ${categoryType}` } },
  options: values.map((value) => ({ value, label: String(value), enabled: true })),
  ...rest,
})

/** A list of the bank with this filter. */
export function layoutOf(filter: Loose | undefined, rest: Loose = {}) {
  const layout = readReportLayout({
    page_title: 'Passbook',
    report_configuration: { field_configuration: { id: 'TransactionId' }, filter, ...rest },
  })
  if (!layout) throw new Error('The page says nothing of its rows')
  return layout
}
