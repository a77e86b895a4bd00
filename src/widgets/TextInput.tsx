import { EditText } from '../components/EditText'
import { asText } from '../core/convert'
import { useField } from './field'
import type { WidgetProps } from './field'
import { frameOf } from './frame'

export function TextInput({ style }: WidgetProps) {
  const { options, set, enter, leave } = useField()
  return (
    <EditText
      {...frameOf(options, style)}
      value={asText(options.updatedValue ?? '')}
      placeholder={options.placeHolder}
      isDisabled={options.isDisabled}
      onChangeText={set}
      onFocus={enter}
      onBlur={leave}
    />
  )
}
