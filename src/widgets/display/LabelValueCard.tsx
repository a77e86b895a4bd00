import { StyleSheet, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { AnimatableItem } from '@/components/layout/AnimatableItem'
import { CardView } from '@/components/layout/CardView'
import { useStyles } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { fieldValue } from '@/forms/records/fieldValue'
import type { LabelValueField } from '@/forms/options/fieldOptions'
import { cardItem, NO_VALUE } from '@/forms/records/valueItems'
import { getTitle } from '@/localisation/localised'
import { LabelValue } from './LabelValue'

const makeStyles = ({ space }: Theme) =>
  StyleSheet.create({
    pairs: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space(2) },
  })

type Props = {
  fieldConfig?: readonly LabelValueField[]
  item?: unknown
  /** Without `onPress` the card can't be pressed. */
  touchable?: Readonly<{ onPress?: () => void; disabled?: boolean }>
  style?: StyleProp<ViewStyle>
}

/** A pair without a label, such as a tag, stays empty if the record has no value for it. */
function readPair(look: LabelValueField, position: number, item: unknown) {
  const [label, value] = [getTitle(look.label), fieldValue(cardItem(look, position), item)]
  const isEmpty = label === '' && value === NO_VALUE && !look.icon && !look.distanceCalculate
  return { look, label, value: isEmpty ? '' : value }
}

/** One record as labels and values, in two columns. */
export function LabelValueCard({ fieldConfig = [], item, touchable = {}, style }: Props) {
  const styles = useStyles(makeStyles)
  const pairs = fieldConfig.map((look, position) => readPair(look, position, item))
  const { onPress, disabled } = touchable
  const label = pairs
    .map((pair) => `${pair.label} ${pair.value}`.trim())
    .filter(Boolean)
    .join(', ')
  const content = (
    <View style={styles.pairs}>
      {pairs.map((pair, position) => (
        <LabelValue key={position} {...pair} position={position} />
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
