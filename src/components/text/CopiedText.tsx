import { Platform } from 'react-native'
import { TextInput } from '@/platform/views/textInput'
import { TextView } from './TextView'

/**
 * Words of which the user may want a part, such as the number of a payment. iPhones let a text be copied only as a
 * whole, unless it stands in a text field.
 */
export function CopiedText({ children }: { children: string }) {
  if (Platform.OS !== 'ios') {
    return (
      <TextView hasLines selectable>
        {children}
      </TextView>
    )
  }
  return (
    <TextInput multiline editable={false} scrollEnabled={false} style={bare}>
      <TextView hasLines>{children}</TextView>
    </TextInput>
  )
}

const bare = { padding: 0 }
