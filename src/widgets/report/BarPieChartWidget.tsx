import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { ChartView } from '@/components/charts/ChartView'
import { PageDotButtons } from '@/components/layout/PageDots'
import { SideScroll } from '@/components/layout/SideScroll'
import { ViewFrame } from '@/components/layout/ViewFrame'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { percentOf } from '@/core/money/sumBy'
import type { Sum } from '@/core/money/sumBy'
import { ensureContrast } from '@/core/theme/contrast'
import { useText } from '@/localisation/strings'
import { formatNumber, getCurrencyCode, money } from '@/store/bindings'
import type { ChartSlides } from './chartSlides'

/** The colours of the groups, in their order. */
const palette = [
  '#FF4C4C',
  '#00b7d3',
  '#ffd45c',
  '#3895dc',
  '#f65c78',
  '#F37437',
  '#003366',
  '#206020',
  '#ff9933',
  '#8c8c8c',
  '#00ff00',
  '#00aaff',
  '#000099',
  '#ff1a1a',
  '#1191e3',
]

/** Dark colours would be hard to see in dark mode, so they are made lighter. */
const coloursOf = ({ uiColors, isNight }: Theme) =>
  isNight ? palette.map((colour) => ensureContrast(colour, uiColors.background, 3)) : palette

/** Longer totals need a smaller font to fit into the hole. */
const LONGEST_TOTAL = 12

const makeStyles = ({ uiColors, size, space }: Theme) =>
  StyleSheet.create({
    bar: { paddingTop: space(3), paddingHorizontal: space(4), gap: space(1) },
    press: { gap: space(1) },
    legend: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space(1) },
    /** Three in a row. */
    entry: { flexDirection: 'row', alignItems: 'center', width: '33%', gap: space(1), paddingEnd: space(1) },
    name: { flexShrink: 1 },
    square: { width: size(8), height: size(8), borderRadius: 2 },
    slides: { flexGrow: 0 },
    donut: { width: size(210), alignSelf: 'center', marginVertical: space(2) },
    /** The width of the hole below its centre. */
    caption: { maxWidth: size(80), textAlign: 'center' },
    table: { paddingHorizontal: space(4), paddingBottom: space(4) },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space(2),
      paddingVertical: space(2),
      borderBottomWidth: 1,
      borderColor: uiColors.divider,
    },
    words: { flex: 1 },
  })

const itemsOf = (sums: readonly Sum[]) => sums.map(({ name, amount }) => ({ label: name, value: amount }))

function Square({ index }: { index: number }) {
  const { square } = useStyles(makeStyles)
  const colours = useStyles(coloursOf)
  return <View style={[square, { backgroundColor: colours[index % colours.length] }]} />
}

/** The sums of the list by service, as one bar. A press opens the donuts. */
function Bar({ chart, onPress }: { chart: ChartSlides; onPress?: () => void }) {
  const styles = useStyles(makeStyles)
  const colours = useStyles(coloursOf)
  const text = useText()
  const [{ sums }] = chart.slides
  return (
    <View style={styles.bar}>
      <TouchableButton label={text('common.transationType')} onPress={onPress} style={styles.press}>
        <TextView kind="caption" color="textMuted">
          {text('common.transationType')}
        </TextView>
        <ChartView kind="bar" items={itemsOf(sums)} colours={colours} />
      </TouchableButton>
      <View style={styles.legend}>
        {sums.map(({ name }, index) => (
          <View key={name} style={styles.entry}>
            <Square index={index} />
            <TextView kind="caption" numberOfLines={2} style={styles.name}>
              {name}
            </TextView>
          </View>
        ))}
      </View>
    </View>
  )
}

/** The sums of the list by service, by direction and by status, each as a donut and a table. */
function Donuts({ chart: { total, slides } }: { chart: ChartSlides }) {
  const styles = useStyles(makeStyles)
  const colours = useStyles(coloursOf)
  const text = useText()
  const [page, setPage] = useState(0)
  const digits = formatNumber(total)
  return (
    <ViewFrame title={text('common.transationType')}>
      <ScrollView>
        <SideScroll isPaged current={page} onSwipe={setPage} style={styles.slides}>
          {slides.map(({ title, sums }) => (
            <ChartView key={title} kind="donut" items={itemsOf(sums)} colours={colours} style={styles.donut}>
              <TextView weight="bold" kind={digits.length > LONGEST_TOTAL ? 'caption' : 'body'}>
                {digits}
              </TextView>
              <TextView weight="bold">{getCurrencyCode(true)}</TextView>
              <TextView kind="caption" color="textMuted" style={styles.caption}>
                {text('common.totalAmt')}
              </TextView>
            </ChartView>
          ))}
        </SideScroll>
        <PageDotButtons titles={slides.map(({ title }) => title)} current={page} onChoose={setPage} />
        <View style={styles.table}>
          {slides[page]?.sums.map(({ name, amount, count }, index) => (
            <View key={name} style={styles.row}>
              <Square index={index} />
              <View style={styles.words}>
                <TextView>{name}</TextView>
                <TextView kind="caption" color="textMuted">
                  {`${text('chart.transactions', { count })} · ${percentOf(amount, total, 1)}`}
                </TextView>
              </View>
              <TextView weight="bold">{money(amount, { grouped: true, code: 'bracketed' })}</TextView>
            </View>
          ))}
        </View>
      </ScrollView>
    </ViewFrame>
  )
}

type Props = {
  chart: ChartSlides
  /** Shows donuts instead of the bar. */
  isPieChart?: boolean
  onChartPress?: () => void
}

/** A chart with the sums of a list of payments. */
export const BarPieChartWidget = ({ chart, isPieChart = false, onChartPress }: Props) =>
  isPieChart ? <Donuts chart={chart} /> : <Bar chart={chart} onPress={onChartPress} />
