import { TextView } from './TextView'
import type { TextLook } from './TextView'

type Props = TextLook & { label?: string; isRequired?: boolean }

/** What a control is called, with a star where it must be filled in. */
export function LabelText({ label = '', isRequired, ...look }: Props) {
  const { kind, weight, ink } = look
  return (
    <TextView {...look}>
      <TextView isWording {...{ kind, weight, ink }}>
        {label}
      </TextView>
      {isRequired && (
        <TextView {...{ kind, weight }} ink="error">
          {' *'}
        </TextView>
      )}
    </TextView>
  )
}
