import { TextView } from '@/components/text/TextView'
import { TouchableButton } from '@/components/buttons/TouchableButton'
import { oneLine } from '@/core/text/oneLine'
import { share } from '@/navigation/phone/share'

type Props = {
  label?: string
  /** In it, `path` stands for the value; without a path, the value stands before it. */
  shareText?: string
  path?: string
  value: string
}

/** Hands a line of a page to other apps. */
export function ShareLink({ label = '', shareText = '', path = '', value }: Props) {
  return (
    <TouchableButton
      label={label}
      // A function, because in a text "$&" would mean something.
      onPress={() => void share({ message: shareText.replace(path, () => oneLine(value)) })}
    >
      <TextView isWording weight="semibold" numberOfLines={1} testLabel="tvCopy">
        {label}
      </TextView>
    </TouchableButton>
  )
}
