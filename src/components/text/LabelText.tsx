import { TextView } from './TextView'
import type { TextLook } from './TextView'

type Props = TextLook & { label?: string; isRequired?: boolean }

/** The label of a control, with a star if it is required. */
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
