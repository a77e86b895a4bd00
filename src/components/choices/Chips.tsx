import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { choiceText } from '@/forms/page/choices'
import { tabStop } from '@/platform/screen/moveFocus'
import { ChoiceGrid } from './ChoiceGrid'
import { RadioButton } from './RadioButton'

type Props = {
  /** The name of the choice, for screen readers. */
  label: string
  data: readonly ChoiceItem[]
  numColumns?: number
  /** The last chip has a longer text. */
  isLastWide?: boolean
  isChosen: (item: ChoiceItem) => boolean
  onPress: (item: ChoiceItem) => void
  /** Several can be chosen together. */
  isMany?: boolean
  isRequired?: boolean
  isWrong?: boolean
}

/** Short choices in a grid. The Tab key reaches the chosen one, and arrow keys move to the others. */
export function Chips({ label, data, numColumns, isLastWide, isChosen, onPress, isMany = false, ...state }: Props) {
  const { isRequired, isWrong } = state
  const stop = data.find(isChosen) ?? data[0]
  return (
    <ChoiceGrid
      role={isMany ? 'group' : 'radiogroup'}
      aria-label={label}
      {...(!isMany && { 'aria-required': isRequired, 'aria-invalid': isWrong })}
      items={data}
      columns={numColumns}
      isLastWide={isLastWide}
    >
      {(item, index) => (
        <RadioButton
          key={index}
          role={isMany ? 'checkbox' : 'radio'}
          label={choiceText(item)}
          isChosen={isChosen(item)}
          isDisabled={Boolean(item.isDisabled)}
          isWrong={isWrong}
          onPress={() => onPress(item)}
          {...(!isMany && tabStop(item === stop))}
        />
      )}
    </ChoiceGrid>
  )
}
