import { useEffect, useRef } from 'react'
import type { DateTimeInputProps } from './dateTimePicker'

/** Years are typed digit by digit: what begins with 0001 isn't complete yet, and counts as no date. */
const COMPLETE = /^[1-9]\d{3}-/
/** Without it, browsers take years of six digits. */
const LAST_DAY = '9999-12-31'

export function DateTimeInput(props: DateTimeInputProps) {
  const { mode, label, value, min, max, onPick, isFocused, onFocusChange, font } = props
  const input = useRef<HTMLInputElement>(null)
  // The browser keeps what is half typed, until the field is left.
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
      // Whatever shows, the owner hears of it, to send or to refuse it.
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
        // Over the end of a value lies the button that clears it.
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
