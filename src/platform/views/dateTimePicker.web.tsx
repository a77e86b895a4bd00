import { useEffect, useRef } from 'react'
import type { DateTimeInputProps } from './dateTimePicker'

/** While the user types a year, it begins with zeros, such as 0002. That isn't a date yet. */
const COMPLETE = /^[1-9]\d{3}-/
/** Without a last day, browsers accept years with six digits. */
const LAST_DAY = '9999-12-31'

export function DateTimeInput(props: DateTimeInputProps) {
  const { mode, label, value, min, max, onPick, isFocused, onFocusChange, font } = props
  const input = useRef<HTMLInputElement>(null)
  // This must not replace a date that the user is still typing.
  useEffect(() => {
    if (input.current && input.current !== document.activeElement) input.current.value = value
  })
  return (
    <input
      ref={input}
      type={mode}
      aria-label={label}
      aria-required={props['aria-required']}
      aria-invalid={props['aria-invalid']}
      defaultValue={value}
      min={min}
      max={mode === 'date' ? (max ?? LAST_DAY) : undefined}
      // Dates out of range are reported, too, since they are visible. The bank decides about them.
      onChange={({ target: { value: typed } }) => onPick(mode === 'time' || COMPLETE.test(typed) ? typed : '')}
      onClick={({ currentTarget }) => currentTarget.showPicker()}
      onFocus={() => onFocusChange(true)}
      onBlur={() => onFocusChange(false)}
      style={{
        ...font,
        opacity: isFocused ? 1 : 0,
        position: 'absolute',
        inset: 0,
        boxSizing: 'border-box',
        width: '100%',
        paddingBlock: 0,
        // The button that clears the value lies over its end.
        paddingInline: value === '' ? 12 : '12px 40px',
        border: 0,
        outline: 0,
        background: 'none',
      }}
    />
  )
}

export const hasOwnDialog = true
export const DateTimePicker = () => null
