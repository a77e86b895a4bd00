import { StyleSheet } from 'react-native'
import { spokenChoice } from '@/forms/page/choiceLines'
import { choiceText } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import type { PickOptions } from '@/navigation/overlays/overlayKinds'
import { ChoiceCard } from '../../choices/ChoiceCard'
import { ChoiceText } from '../../choices/ChoiceText'
import { Tick } from '../../choices/marks'
import { Picture } from '../../pictures/Picture'
import { TouchableButton } from '../../buttons/TouchableButton'
import { useStyles, useTheme } from '../../theme'
import type { Theme } from '../../theme'

/** Each row has space for two lines. So all have the same height, and the list can scroll to any of them at once. */
export const rowHeight = ({ space, text }: Theme) => 2 * text.body.lineHeight + space(2)
export const cardHeight = (theme: Theme) => rowHeight(theme) + theme.space(4)

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: rowHeight(theme),
      // Leaves space for the ring round the focused row.
      marginHorizontal: theme.space(1),
      paddingHorizontal: theme.space(1),
      // Keeps rows of several lines apart.
      paddingVertical: theme.space(1),
      gap: theme.space(2),
    },
    chosen: { backgroundColor: theme.uiColors.accentTint },
    card: { minHeight: cardHeight(theme) - theme.space(2), marginBottom: theme.space(2) },
  })

type Props = {
  item: ChoiceItem
  card: PickOptions['card']
  isChosen: boolean
  isDisabled: boolean
  onPress: () => void
  testLabel: string
}

export function PickRow({ item, isChosen, isDisabled, onPress, testLabel }: Props) {
  const { icon } = useTheme()
  const styles = useStyles(makeStyles)
  return (
    <TouchableButton
      role="radio"
      aria-checked={isChosen}
      label={spokenChoice(item)}
      disabled={isDisabled}
      onPress={onPress}
      testLabel={testLabel}
      style={[styles.row, isChosen && styles.chosen]}
    >
      {typeof item.icon === 'string' && <Picture source={item.icon} width={icon.row} height={icon.row} />}
      <ChoiceText
        item={item}
        weight={isChosen ? 'semibold' : 'regular'}
        color={isDisabled ? 'textDisabled' : isChosen ? 'accentText' : 'text'}
        testLabel={`tv${choiceText(item)}`}
      />
      {isChosen && <Tick />}
    </TouchableButton>
  )
}

export const PickCard = ({ card, ...props }: Props) => (
  <ChoiceCard {...props} {...card} role="radio" style={useStyles(makeStyles).card} />
)
