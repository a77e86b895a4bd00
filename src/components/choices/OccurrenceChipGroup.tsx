import type { ReactNode } from 'react'
import type { ChoiceItem } from '@/forms/page/options'
import { choiceText } from '@/forms/page/choices'
import { FieldFrame, spokenLabel } from '../fields/FieldFrame'
import type { FieldFrameProps } from '../fields/FieldFrame'
import { ChoiceGrid } from './ChoiceGrid'
import { RadioButton } from './RadioButton'

type Props = Pick<FieldFrameProps, 'error' | 'style'> & {
  header?: string
  isRequired?: boolean
  data: readonly ChoiceItem[]
  numColumns?: number
  isLastWide?: boolean
  isChosen: (item: ChoiceItem) => boolean
  onPress: (item: ChoiceItem) => void
  /** Several can be chosen together. */
  isMany?: boolean
  /** Below the chips. */
  children?: ReactNode
}

/** Short choices under a title, as a schedule is made of. */
export function OccurrenceChipGroup(props: Props) {
  const { header: label, isRequired, error, style, data, numColumns, isLastWide, isChosen, onPress, isMany } = props
  const frame = { label, isRequired, error }
  return (
    <FieldFrame {...frame} style={style}>
      <ChoiceGrid
        role={isMany ? 'group' : 'radiogroup'}
        aria-label={spokenLabel(frame)}
        items={data}
        columns={numColumns}
        isLastWide={isLastWide}
      >
        {(item, place) => (
          <RadioButton
            key={place}
            role={isMany ? 'checkbox' : 'radio'}
            label={choiceText(item)}
            isChosen={isChosen(item)}
            isWrong={Boolean(error)}
            onPress={() => onPress(item)}
          />
        )}
      </ChoiceGrid>
      {props.children}
    </FieldFrame>
  )
}
