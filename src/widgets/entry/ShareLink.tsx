import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { oneLine } from '@/core/text/oneLine'
import { share } from '@/navigation/phone/share'

type Props = {
  label?: string
  /** The value replaces `path` in this text, or is put before the text if there is no path. */
  shareText?: string
  path?: string
  value: string
}

/** Shares a line of a page with other apps. */
export function ShareLink({ label = '', shareText = '', path = '', value }: Props) {
  return (
    <TouchableButton
      label={label}
      // A function, since `replace` would treat "$&" in a string as a pattern.
      onPress={() => void share({ message: shareText.replace(path, () => oneLine(value)) })}
    >
      <TextView isWording weight="semibold" numberOfLines={1} testLabel="tvCopy">
        {label}
      </TextView>
    </TouchableButton>
  )
}
