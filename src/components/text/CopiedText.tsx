import { Platform } from 'react-native'
import { TextInput } from '@/platform/views/textInput'
import { TextView } from './TextView'

/**
 * A text of which the user may want to copy a part, such as the number of a payment. On iPhones, that is only possible
 * in a text field.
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
