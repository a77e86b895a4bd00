import { StyleSheet, View } from 'react-native'
import { Separator } from '@/components/layout/Separator'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { getValueUsingKey } from '@/core/values/paths'
import { readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { useLoaded } from '@/navigation/loading/useLoaded'

const loyaltyPoints = {
  url: readText,
  title: readRecord({ custom: readText }),
  points: readRecord({ label: readText }),
}
const readWidgets = readRecord({ loyaltyPoints: readRecord(loyaltyPoints) })

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    banner: { alignItems: 'center', paddingHorizontal: space(4), paddingTop: space(2), gap: space(1) },
    title: { textAlign: 'center', textTransform: 'uppercase' },
    points: { flexDirection: 'row', alignItems: 'baseline', gap: space(1) },
    line: { alignSelf: 'stretch', marginVertical: space(1), marginHorizontal: 0 },
  })

type Points = Omit<Read<typeof loyaltyPoints>, 'url'> & { url: string }

/** The user's points. While they are unknown, it shows a dash instead of 0. */
function PointsBanner({ url, title: { custom = '' } = {}, points: { label = custom } = {} }: Points) {
  const styles = useStyles(makeStyles)
  const { status, answer } = useLoaded('GET_WIDGETS_DETAIL', { url })
  const points = status === 'ready' ? (readText(getValueUsingKey('data.points', answer)) ?? '0') : '-'
  return (
    <View style={styles.banner}>
      {custom !== '' && (
        <TextView isWording weight="bold" color="textMuted" style={styles.title}>
          {custom}
        </TextView>
      )}
      <View aria-live="polite" style={styles.points}>
        <TextView kind="figure" weight="bold" color="accentText" testLabel="tvPoints">
          {points}
        </TextView>
        <TextView isWording>{label}</TextView>
      </View>
      <Separator style={styles.line} />
    </View>
  )
}

/** Draws the `widgets` of a page above its form: the user's loyalty points. */
export function WidgetsComponent({ widgetData }: { widgetData: unknown }) {
  const { url, ...points } = readWidgets(widgetData)?.loyaltyPoints ?? {}
  return url === undefined ? null : <PointsBanner {...points} url={url} />
}
