import { useState } from 'react'
import { View } from 'react-native'
import { ChoiceCard } from '@/components/choices/ChoiceCard'
import { ListState } from '@/components/choices/ListState'
import { FieldFrame } from '@/components/fields/FieldFrame'
import { SearchBox } from '@/components/fields/SearchBox'
import { TextView } from '@/components/text/TextView'
import { useFieldBox } from '@/components/fields/fieldBox'
import { useTheme } from '@/components/theme'
import { searchChoices } from '@/forms/page/choiceItems'
import { findItem } from '@/forms/page/choices'
import { useText } from '@/localisation/strings'
import { moveFocus } from '@/platform/screen/moveFocus'
import { DropDown } from './DropDown'
import { useField, useOptions } from '../field'
import type { WidgetProps } from '../field'
import { frameOf } from '../frame'

/** Choices below each other. A press may also submit the page. */
function Menu({ style }: WidgetProps) {
  const { options, choose } = useField()
  const { items, status, reload } = useOptions()
  const { space } = useTheme()
  const text = useText()
  const box = useFieldBox({})
  const [search, setSearch] = useState('')
  const { selectedValue, isShowSelected, isDisabled, type, labelAlignment, imageAlignment, searchKeys } = options
  const found = searchChoices(items, search, searchKeys)
  const chosen = findItem(items, selectedValue)
  return (
    <FieldFrame {...frameOf(options, style)} titleLabel={`tv${options.label}`}>
      {options.searchable && items.length > 0 && (
        <View style={[box, { paddingHorizontal: 0 }]}>
          <SearchBox
            hasIcon
            isClear
            onSearchText={setSearch}
            style={{ marginHorizontal: 0 }}
            testLabel="tiSearchInputDorpdown"
          />
        </View>
      )}
      {items.length === 0 && <ListState status={status} onRetry={reload} />}
      {items.length > 0 && found.length === 0 && (
        <TextView color="textMuted">{text('common.textNotFound', { text: search })}</TextView>
      )}
      <View onKeyDown={moveFocus} style={{ gap: space(2) }}>
        {found.map((item, index) => (
          <ChoiceCard
            key={index}
            item={item}
            role="button"
            isVoucher={type === 'voucher'}
            isChosen={isShowSelected && item === chosen}
            isDisabled={isDisabled || Boolean(item.isDisabled)}
            onPress={() => choose(item)}
            labelAlignment={labelAlignment}
            imageAlignment={imageAlignment}
          />
        ))}
      </View>
    </FieldFrame>
  )
}

export function ListViewWidget(props: WidgetProps) {
  const { dialog } = useField().options
  return dialog?.enabled ? <DropDown {...props} /> : <Menu {...props} />
}
