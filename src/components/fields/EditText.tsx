import { useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { passes } from '@/core/text/inputFilter'
import type { InputFilter } from '@/core/text/inputFilter'
import { useFieldBox } from './fieldBox'
import { FieldFrame, spokenLabel } from './FieldFrame'
import type { FieldFrameProps } from './FieldFrame'
import { Input } from './Input'
import type { InputProps } from './Input'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

type Props = Omit<InputProps, 'label' | 'style'> &
  FieldFrameProps & {
    isDisabled?: boolean
    isBorderless?: boolean
    /** What may be typed. No page of the bank's restricts it yet. */
    filter?: InputFilter
    /** Before and behind the text. Null keeps the place of what comes later; without it the cursor would leave. */
    start?: ReactNode
    end?: ReactNode
  }

const makeStyles = ({ inks, space, text }: Theme) =>
  StyleSheet.create({
    inside: { flex: 1, alignSelf: 'stretch' },
    disabled: { color: inks.off },
    lines: { minHeight: 3 * text.body.lineHeight + 2 * space(2), paddingVertical: space(2), textAlignVertical: 'top' },
  })

/** A text to be typed, with its label. */
export function EditText({ isDisabled = false, isBorderless, filter, start, end, ...props }: Props) {
  const { label, isRequired, labelAlignment, tooltip, headerEnd, error, helpText, style, ...input } = props
  const styles = useStyles(makeStyles)
  const [isFocused, setFocused] = useState(false)
  const box = useFieldBox({ isFocused, error, isDisabled, isBorderless })
  const hasSides = start !== undefined || end !== undefined
  const text = (
    <Input
      {...input}
      label={spokenLabel({ label, error })}
      editable={!isDisabled}
      onChangeText={(typed) => passes(typed, filter) && input.onChangeText?.(typed)}
      onFocus={(event) => {
        setFocused(true)
        input.onFocus?.(event)
      }}
      onBlur={(event) => {
        setFocused(false)
        input.onBlur?.(event)
      }}
      style={[hasSides ? styles.inside : box, isDisabled && styles.disabled, input.multiline && styles.lines]}
    />
  )
  return (
    <FieldFrame {...{ label, isRequired, labelAlignment, tooltip, headerEnd, error, helpText, style }}>
      {hasSides ? (
        <View style={box}>
          {start}
          {text}
          {end}
        </View>
      ) : (
        text
      )}
    </FieldFrame>
  )
}
