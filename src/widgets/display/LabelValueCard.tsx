import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { CardView } from '@/components/layout/CardView'
import { TextView } from '@/components/text/TextView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { fieldValue } from '@/forms/page/fieldValue'
import type { LabelValueField } from '@/forms/page/options'
import { cardItem } from '@/forms/page/valueItems'
import { getTitle } from '@/localisation/localised'
import { textEnd } from '@/platform/screen/mirror'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    pairs: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space(2) },
    pair: { width: '50%', paddingEnd: space(1) },
    second: { alignItems: 'flex-end', paddingStart: space(1), paddingEnd: 0 },
    end: { textAlign: textEnd() },
  })

type Props = {
  fieldConfig?: readonly LabelValueField[]
  item?: unknown
  /** Without `onPress` the card can't be pressed. */
  touchable?: Readonly<{ onPress?: () => void; disabled?: boolean }>
  style?: StyleProp<ViewStyle>
}

/** One record as labels and values, in two columns. */
export function LabelValueCard({ fieldConfig = [], item, touchable = {}, style }: Props) {
  const styles = useStyles(makeStyles)
  const pairs = fieldConfig.map((pair, place) => ({
    label: getTitle(pair.label),
    value: fieldValue(cardItem(pair, place), item),
    isHighLight: pair.isHighLight,
  }))
  const { onPress, disabled } = touchable
  const label = pairs.map((pair) => `${pair.label} ${pair.value}`.trim()).join(', ')
  const content = (
    <View style={styles.pairs}>
      {pairs.map((pair, place) => (
        <View key={place} style={[styles.pair, place % 2 === 1 && styles.second]}>
          {pair.label !== '' && (
            <TextView isWording kind="caption" ink="quiet" style={place % 2 === 1 && styles.end}>
              {pair.label}
            </TextView>
          )}
          <TextView
            weight={pair.isHighLight ? 'bold' : 'semibold'}
            ink={pair.isHighLight ? 'tone' : 'ink'}
            style={place % 2 === 1 && styles.end}
            testLabel={`tvLabelValue${place}`}
          >
            {pair.value}
          </TextView>
        </View>
      ))}
    </View>
  )
  return (
    <AnimatableItem style={style}>
      {onPress ? (
        <CardView onPress={onPress} disabled={disabled} label={label}>
          {content}
        </CardView>
      ) : (
        <CardView>{content}</CardView>
      )}
    </AnimatableItem>
  )
}
