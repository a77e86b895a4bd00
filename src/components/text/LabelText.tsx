import { TextView } from './TextView'
import type { TextLook } from './TextView'

type Props = TextLook & { label?: string; isRequired?: boolean }

/** What a control is called, with a star where it must be filled in. */
export function LabelText({ label = '', isRequired, ...look }: Props) {
  const { kind, weight, color } = look
  if (!isRequired) {
    return (
      <TextView isWording {...look}>
        {label}
      </TextView>
    )
  }
  return (
    <TextView {...look}>
      <TextView isWording {...{ kind, weight, color }}>
        {label}
      </TextView>
      <TextView {...{ kind, weight }} color="error">
        {' *'}
      </TextView>
    </TextView>
  )
}
