import { useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/components/buttons/Button'
import { ChartView } from '@/components/charts/ChartView'
import { IndicatorViewPager } from '@/components/tabs/IndicatorViewPager'
import { StepIndicatorWidget } from '@/components/toolbar/StepIndicatorWidget'
import { TextView } from '@/components/text/TextView'
import { useTheme } from '@/components/theme'
import { readAmount, ZERO } from '@/core/money/amount'
import { Section } from './Section'

const colours = ['#9152ff', '#de4242', '#1287cb', '#25a94c', '#c87f1e']
const item = (label: string, value: number) => ({ label, value: readAmount(value, []) ?? ZERO })
const services = [
  item('Send money', 150_000),
  item('Pay bill', 62_500),
  item('Top up', 30_000),
  item('Cash out', 4_000),
]
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']
const spending = months.map((label, month) => item(label, 40_000 * ((month * 7) % 5)))
const hours = Array.from({ length: 24 }, (_, hour) => item(String(hour).padStart(2, '0'), hour * 90.5))
const steps = ['Number', 'Name', 'Photo of the card', 'Address', 'PIN', 'Check', 'Done'].map((label) => ({ label }))
const pages = ['Services', 'Direction', 'Status']

export function ChartSection() {
  const { space } = useTheme()
  const [page, setPage] = useState(0)
  const [step, setStep] = useState(1)
  return (
    <Section title="Charts, steps and tabs">
      <ChartView kind="bar" items={services} colours={colours} />
      <ChartView kind="donut" items={services} colours={colours} style={{ width: '50%' }}>
        <TextView weight="bold">246,500</TextView>
        <TextView kind="caption" color="textMuted">
          Total
        </TextView>
      </ChartView>
      <ChartView kind="ring" items={services} colours={colours} />
      <ChartView kind="columns" items={spending} colours={['#999999']} />
      <ChartView kind="columns" items={hours} colours={['#999999']} />
      <StepIndicatorWidget data={steps} selectedIndex={step} />
      <Button title="Next step" variant="grey" isSmall onPress={() => setStep((step + 1) % steps.length)} />
      <IndicatorViewPager page={page} onPageScroll={setPage} titles={pages} numOfItems={3}>
        {pages.map((name) => (
          <View key={name} style={{ padding: space(4) }}>
            <TextView>{name}</TextView>
          </View>
        ))}
      </IndicatorViewPager>
    </Section>
  )
}
