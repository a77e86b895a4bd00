import { View } from 'react-native'
import { DropDown as Picker } from '@/components/fields/DropDown'
import { isEmpty } from '@/core/values/validators'
import { isChosen } from '@/forms/page/choices'
import { text } from '@/localisation/strings'
import { ChosenCard } from './ChosenCard'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

/** A choice from a list that opens. The lists of other fields may depend on it. */
export function DropDown({ style }: WidgetProps) {
  const { input_type, options, choose, openList, reload } = useField()
  const { dialog, selectedValue, updatedValue, bindStatus, status, type, labelAlignment, imageAlignment } = options
  const card = options.displayObject?.enabled && options.displayObject
  const isMenu = input_type === 'listView'
  // A value that isn't in the list is sent, too, so the user has to see it.
  const chosen = isChosen(selectedValue) || isEmpty(updatedValue) ? selectedValue : { value: updatedValue }
  const picker = (
    <Picker
      {...frameOf(options, card ? undefined : style)}
      items={options.options ?? []}
      getItems={openList}
      chosen={chosen}
      onPick={choose}
      onClear={choose}
      status={bindStatus === 'loading' || bindStatus === 'failed' ? bindStatus : status}
      onRetry={reload}
      placeHolder={options.placeHolder}
      isDisabled={options.isDisabled}
      isBorderless={options.removeFieldBorder}
      isLine={options.displayAsCardView || isMenu}
      card={isMenu ? { isMenu, isVoucher: type === 'voucher', labelAlignment, imageAlignment } : { labelAlignment }}
      searchable={options.searchable ?? input_type === 'select'}
      searchHint={dialog?.enabled && !isMenu ? dialog.label : undefined}
      searchKeys={options.searchKeys}
      sheetTitle={dialog?.enabled ? (dialog.label ?? text('common.pleaseSelect')) : undefined}
    />
  )
  if (!card) return picker
  return (
    <View style={style}>
      {picker}
      {isChosen(selectedValue) && <ChosenCard {...card} item={selectedValue} />}
    </View>
  )
}
