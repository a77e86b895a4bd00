import { ScrollView, View } from 'react-native'
import { CheckBox } from '@/components/choices/CheckBox'
import { ChoiceCard } from '@/components/choices/ChoiceCard'
import { ChoiceGrid } from '@/components/choices/ChoiceGrid'
import { ListState } from '@/components/choices/ListState'
import { RadioButton } from '@/components/choices/RadioButton'
import { FieldFrame, spokenLabel, spokenState } from '@/components/fields/FieldFrame'
import { TabStrip } from '@/components/tabs/TabStrip'
import { useTheme } from '@/components/theme'
import { choiceText, findItem } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import type { FieldOptions } from '@/forms/page/types'
import { moveFocus } from '@/platform/screen/moveFocus'
import { useField, useOptions } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

type ChoicesProps = { items: readonly ChoiceItem[]; isChosen: (item: ChoiceItem) => boolean }

/** Returns a function that gives the props of a choice. */
function useChoiceProps({ isChosen }: ChoicesProps) {
  const { options, choose } = useField()
  return (item: ChoiceItem) => ({
    isChosen: isChosen(item),
    isDisabled: options.isDisabled || Boolean(item.isDisabled),
    isWrong: options.error !== undefined,
    onPress: () => choose(item),
  })
}

const stateOf = ({ required, error }: FieldOptions) => spokenState({ isRequired: required, error })

function Boxes(props: ChoicesProps) {
  const { options, input_type } = useField()
  const choiceProps = useChoiceProps(props)
  const isSingle = input_type === 'radio'
  const Choice = isSingle ? RadioButton : CheckBox
  return (
    <ChoiceGrid
      role={isSingle ? 'radiogroup' : 'group'}
      isTight={!isSingle}
      aria-label={spokenLabel(options)}
      {...(isSingle && stateOf(options))}
      items={props.items}
    >
      {(item, index) => <Choice key={index} label={choiceText(item)} {...choiceProps(item)} />}
    </ChoiceGrid>
  )
}

/** If there are more cards, they scroll in a box. */
const MAX_CARDS = 5

function Cards(props: ChoicesProps) {
  const { options } = useField()
  const { space } = useTheme()
  const choiceProps = useChoiceProps(props)
  const isMarked = options.type === 'optionWithImage' && !options.displayAsButton
  const cards = (
    <View
      role="radiogroup"
      aria-label={spokenLabel(options)}
      {...stateOf(options)}
      onKeyDown={moveFocus}
      style={{ gap: space(2) }}
    >
      {props.items.map((item, index) => (
        <ChoiceCard key={index} item={item} role="radio" isMarked={isMarked} {...choiceProps(item)} />
      ))}
    </View>
  )
  if (options.type !== 'optionWithImage' || props.items.length <= MAX_CARDS) return cards
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={{ height: 300 }}>
      {cards}
    </ScrollView>
  )
}

function Tabs({ items, isChosen }: ChoicesProps) {
  const { choose } = useField()
  return (
    <TabStrip
      titles={items.map(choiceText)}
      current={items.findIndex(isChosen)}
      onChoose={(index) => choose(items[index])}
      numOfItems={Math.min(items.length, 3)}
      hasRows
      testPrefix="itb"
    />
  )
}

/** How the choices of a radio field look, by its type. */
const layouts: Readonly<Record<string, typeof Boxes>> = { optionWithImage: Cards, cardList: Cards, tabs: Tabs }

/** Choices on the page itself: radio buttons for one, or check boxes for several. */
export function RadioCheckBoxWidget({ style }: WidgetProps) {
  const { options, input_type } = useField()
  const { items, status, reload } = useOptions()
  const { type = '', selectedValue, ticked = [] } = options
  const Choices = input_type === 'radio' && Object.hasOwn(layouts, type) ? layouts[type]! : Boxes
  const chosen = input_type === 'radio' ? [findItem(items, selectedValue)] : ticked.map((one) => findItem(items, one))
  return (
    <FieldFrame {...frameOf(options, style)} titleLabel={`tv${options.label}`}>
      {items.length > 0 ? (
        <Choices items={items} isChosen={(item) => chosen.includes(item)} />
      ) : (
        <ListState status={status} onRetry={reload} />
      )}
    </FieldFrame>
  )
}
