import { View } from 'react-native'
import { getAlignment } from '@/core/records/configured'
import { useField } from '../field'
import type { WidgetProps } from '../field'
import { LanguageDropDown } from './LanguageDropDown'

/** The choice of a language as a field, which isn't sent. */
export function LanguageSelect({ style }: WidgetProps) {
  const { options } = useField()
  return (
    <View style={[{ alignItems: getAlignment({ align: options.alignment ?? 'right' }) }, style]}>
      <LanguageDropDown />
    </View>
  )
}
