import { findChoice } from '@/forms/page/choices'
import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { useText } from '@/localisation/strings'
import { DropDown } from './DropDown'

type Props = {
  /** Each shows its value. */
  data: readonly ChoiceItem[]
  value?: unknown
  onPickerSelect: (value: unknown, item: ChoiceItem) => void
  /** Opens a sheet with a search instead of a list beside the field. */
  searchable?: boolean
  title?: string
  disabled?: boolean
  error?: string
}

/** A field for one of several plain values. Without a field, `pick` opens the same list. */
export function Picker({ data, value, onPickerSelect, searchable = false, title, disabled, error }: Props) {
  const text = useText()
  return (
    <DropDown
      label={title}
      items={data}
      chosen={findChoice(data, value)}
      onPick={(item) => onPickerSelect(item.value, item)}
      searchable={searchable}
      sheetTitle={searchable ? (title ?? text('common.pleaseSelect')) : undefined}
      isDisabled={disabled}
      error={error}
    />
  )
}
