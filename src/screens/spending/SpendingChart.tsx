import { ChartView } from '@/components/charts/ChartView'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { useText } from '@/localisation/strings'
import type { Kind } from './configuration'
import { palette } from './palette'
import type { Summary } from './summary'

const GREY = ['#999999']

/** The spending by time (columns) or by service (ring). */
export function SpendingChart({ kind, summary: { services, bars } }: { kind: Kind; summary: Summary }) {
  const text = useText()
  if (services.length === 0) {
    return (
      <ListEmptyComponent
        isHideEmptyIcon
        message={text('chart.emptyMessage')}
        descriptions={text('chart.emptyDescription')}
      />
    )
  }
  if (kind === 'columns') return <ChartView kind="columns" items={bars} colours={GREY} />
  const slices = services.map(({ name, amount }) => ({ label: name, value: amount }))
  return <ChartView kind="ring" items={slices} colours={palette} />
}
