import { useState } from 'react'
import { FieldFrame, spokenLabel } from './FieldFrame'
import type { FieldFrameProps } from './FieldFrame'
import { useFieldBox } from './fieldBox'
import { Input } from './Input'
import type { InputProps } from './Input'

export type EditTextProps = Omit<InputProps, 'label' | 'style'> & FieldFrameProps & { isDisabled?: boolean }

/** A text to be typed, with its label. */
export function EditText({ isDisabled, onFocus, onBlur, ...props }: EditTextProps) {
  const { label, isRequired, labelAlignment, headerEnd, error, helpText, style, ...input } = props
  const [isFocused, setFocused] = useState(false)
  const box = useFieldBox({ isFocused, error, isDisabled })
  return (
    <FieldFrame {...{ label, isRequired, labelAlignment, headerEnd, error, helpText, style }}>
      <Input
        {...input}
        label={spokenLabel(props)}
        editable={!isDisabled}
        onFocus={(event) => {
          setFocused(true)
          onFocus?.(event)
        }}
        onBlur={(event) => {
          setFocused(false)
          onBlur?.(event)
        }}
        style={box}
      />
    </FieldFrame>
  )
}
