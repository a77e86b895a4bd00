import { useEffect, useRef } from 'react'
import type { DateTimeInputProps } from './dateTimePicker'

/** Years are typed digit by digit: what begins with 0001 isn't complete yet. */
const FIRST_DAY = '1000-01-01'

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
      defaultValue={value}
      min={mode === 'date' ? (min ?? FIRST_DAY) : undefined}
      max={max}
      onChange={({ target }) => target.validity.valid && onPick(target.value)}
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
