import { StyleSheet, View } from 'react-native'
import { images } from '@/assets/images'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { ListState } from '@/components/choices/ListState'
import { useFieldBox } from '@/components/fields/fieldBox'
import { FieldFrame, spokenLabel, spokenState } from '@/components/fields/FieldFrame'
import { Picture } from '@/components/pictures/Picture'
import { TextView } from '@/components/text/TextView'
import { useStyles, useTheme } from '@/components/theme'
import type { Theme } from '@/components/theme'
import { asText } from '@/core/values/convert'
import { choiceText, findChoice, isChosen, sameValue } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { openForResult } from '@/navigation/openForResult'
import { useField, useOptions } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

/** With `viewMore`, a button shows the others. */
const VISIBLE_CHIPS = 3

const makeStyles = ({ uiColors, space }: Theme) =>
  StyleSheet.create({
    fill: { flex: 1 },
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      maxWidth: '100%',
      paddingHorizontal: space(2),
      gap: space(1),
      backgroundColor: uiColors.chip,
    },
    name: { flexShrink: 1 },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1) },
  })

type ChipProps = { label: string; isDisabled: boolean; onRemove: () => void }

function Chip({ label, isDisabled, onRemove }: ChipProps) {
  const { uiColors, size } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  return (
    <TouchableButton
      label={text('common.removeItem', { name: label })}
      disabled={isDisabled}
      onPress={onRemove}
      style={styles.chip}
    >
      <TextView style={styles.name}>{label}</TextView>
      {!isDisabled && (
        <Picture source={images.IC_CANCEL} width={size(14)} height={size(14)} tint={uiColors.textMuted} />
      )}
    </TouchableButton>
  )
}

/** A choice of several items on a separate screen. The chosen ones are listed below the field. */
export function MultipleSelectionButton({ style }: WidgetProps) {
  const { options, set, getItems, openList } = useField()
  const { items, status, reload } = useOptions()
  const { icon, uiColors } = useTheme()
  const styles = useStyles(makeStyles)
  const text = useText()
  const { updatedValue, isDisabled = false, placeHolder, viewMore } = options
  const frame = frameOf(options, style)
  const box = useFieldBox({ error: options.error, isDisabled })

  const values: readonly unknown[] = Array.isArray(updatedValue) ? updatedValue : []
  const chosen = values.map((value) => findChoice(items, value)).filter(isChosen)
  const hidden = viewMore ? chosen.slice(VISIBLE_CHIPS) : []
  const shown = chosen.slice(0, chosen.length - hidden.length)
  const hint = placeHolder ?? text('common.pleaseSelect')

  async function open(data: readonly ChoiceItem[]) {
    if (!openList()) return
    const params = { title: options.label ?? hint, data, selectedList: chosen, disabled: isDisabled }
    const selected = await openForResult('MultipleSelection', params)
    // Meanwhile the list may have been replaced, for example by another customer's.
    const currentItems = getItems()
    if (selected) set(selected.map(({ value }) => value).filter((value) => findChoice(currentItems, value)))
  }
  if (items.length === 0) {
    return (
      <FieldFrame {...frame}>
        <ListState status={status} onRetry={reload} />
      </FieldFrame>
    )
  }
  return (
    <FieldFrame {...frame}>
      <TouchableButton
        role="combobox"
        label={[spokenLabel(frame), chosen.length > 0 && `${chosen.length} ${text('common.selected')}`]
          .filter(Boolean)
          .join(', ')}
        {...spokenState(frame)}
        aria-expanded={false}
        disabled={isDisabled}
        onPress={() => void open(items)}
        style={box}
      >
        <TextView color={isDisabled ? 'textDisabled' : 'textMuted'} style={styles.fill}>
          {hint}
        </TextView>
        <Picture
          source={images.IC_RIGHT_ARROW}
          width={icon.row}
          height={icon.row}
          tint={uiColors.textMuted}
          isDirected
        />
      </TouchableButton>
      {chosen.length > 0 && (
        <View style={styles.chips}>
          {shown.map((item) => (
            <Chip
              key={asText(item.value)}
              label={choiceText(item)}
              isDisabled={isDisabled}
              onRemove={() => set(values.filter((value) => !sameValue(value, item.value)))}
            />
          ))}
          {hidden.length > 0 && (
            <TouchableButton
              label={`${text('common.view')}, ${chosen.length} ${text('common.selected')}`}
              onPress={() => void open(chosen)}
              style={styles.chip}
            >
              <Picture source={images.IC_MORE} width={icon.row} height={icon.row} tint={uiColors.textMuted} />
            </TouchableButton>
          )}
        </View>
      )}
    </FieldFrame>
  )
}
