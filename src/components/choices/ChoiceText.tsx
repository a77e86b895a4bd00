import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { choiceLines, choiceNote } from '@/forms/page/choiceLines'
import type { ChoiceLine } from '@/forms/page/choiceLines'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { Separator } from '../layout/Separator'
import { TextView } from '../text/TextView'
import type { TextViewProps } from '../text/TextView'
import { useTheme } from '../theme'

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: 'row' },
  wide: { justifyContent: 'space-between' },
  value: { flexShrink: 1 },
})

type LineProps = ChoiceLine & { position: number; isTight: boolean; isBold: boolean }

function Line({ caption, value, isHighLight, position, isTight, isBold }: LineProps) {
  const { space } = useTheme()
  return (
    <View testID={`tvLabelValue${position}`} style={[styles.line, !isTight && styles.wide, { gap: space(2) }]}>
      {caption !== '' && (
        <TextView color="textMuted" numberOfLines={2} style={styles.value} testLabel={`itb${caption}`}>
          {`${caption}: `}
        </TextView>
      )}
      {value !== '' && (
        <TextView
          weight={isHighLight || isBold ? 'bold' : 'semibold'}
          color={isHighLight ? 'accentText' : 'text'}
          style={styles.value}
          testLabel={`itb${value}`}
        >
          {value}
        </TextView>
      )}
    </View>
  )
}

type Props = Pick<TextViewProps, 'color' | 'weight' | 'testLabel'> & {
  item: ChoiceItem
  align?: 'left' | 'center' | 'right'
  /** Draws a line between two values. */
  hasSeparators?: boolean
  /** Draws each value right behind its caption, not at the end of the line. */
  isTight?: boolean
}

/** The text of a list item: its label with a note, or several lines. */
export function ChoiceText({ item, align = 'left', hasSeparators, isTight = false, ...look }: Props) {
  const { space } = useTheme()
  const lines = choiceLines(item)
  const note = choiceNote(item)
  // By default, texts begin where the language does.
  const style = align !== 'left' && { textAlign: align }
  return (
    <View style={styles.fill}>
      {lines.map((line, index) => (
        <Fragment key={index}>
          {hasSeparators && index > 0 && <Separator style={{ marginHorizontal: 0, marginVertical: space(1) }} />}
          <Line {...line} position={index} isTight={isTight} isBold={Boolean(item.isHighLight)} />
        </Fragment>
      ))}
      {lines.length === 0 && (
        // Never cut off, since a price may stand at the end.
        <TextView {...look} style={style}>
          {choiceText(item)}
        </TextView>
      )}
      {lines.length === 0 && note !== '' && (
        <TextView kind="caption" color="textMuted" style={style} testLabel={`itb${note}`}>
          {note}
        </TextView>
      )}
    </View>
  )
}
