import { useId, useLayoutEffect, useMemo, useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { passes } from '@/core/text/inputFilter'
import type { InputFilter } from '@/core/text/inputFilter'
import { hasDescriptions } from '@/platform/screen/descriptions'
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
    // A finger at the edge of the box meets the input, too.
    alone: { marginHorizontal: -space(2), paddingHorizontal: space(2) },
    disabled: { color: inks.off },
    lines: { minHeight: 3 * text.body.lineHeight + 2 * space(2), paddingVertical: space(2), textAlignVertical: 'top' },
  })

/** Stays the same function, so that the input isn't drawn anew for it, and calls the newest one. */
function useHandler<Given extends unknown[]>(handler: (...given: Given) => void) {
  const newest = useRef(handler)
  useLayoutEffect(() => {
    newest.current = handler
  })
  const [stable] = useState(
    () =>
      (...given: Given) =>
        newest.current(...given),
  )
  return stable
}

/** A text to be typed, with its label. A mistake changes the box round the input, never the input itself. */
export function EditText({ isDisabled = false, isBorderless, filter, start, end, ...props }: Props) {
  const { label, isRequired, labelAlignment, tooltip, headerEnd, error, helpText, style, ...input } = props
  const styles = useStyles(makeStyles)
  const [isFocused, setFocused] = useState(false)
  const mistakeId = useId()
  const isAlone = start === undefined && end === undefined
  const { multiline } = input
  const inputStyle = useMemo(
    () => [styles.inside, isAlone && styles.alone, isDisabled && styles.disabled, multiline && styles.lines],
    [styles, isAlone, isDisabled, multiline],
  )
  const box = useFieldBox({ isFocused, error, isDisabled, isBorderless })
  const onChangeText = useHandler((typed: string) => {
    if (passes(typed, filter)) input.onChangeText?.(typed)
  })
  const onFocus = useHandler((event: Parameters<NonNullable<InputProps['onFocus']>>[0]) => {
    setFocused(true)
    input.onFocus?.(event)
  })
  const onBlur = useHandler((event: Parameters<NonNullable<InputProps['onBlur']>>[0]) => {
    setFocused(false)
    input.onBlur?.(event)
  })
  return (
    <FieldFrame {...{ label, isRequired, labelAlignment, tooltip, headerEnd, error, mistakeId, helpText, style }}>
      <View style={box}>
        {start}
        <Input
          {...input}
          {...(hasDescriptions && { 'aria-describedby': mistakeId })}
          label={spokenLabel({ label, error: hasDescriptions ? undefined : error })}
          editable={!isDisabled}
          {...{ onChangeText, onFocus, onBlur }}
          style={inputStyle}
        />
        {end}
      </View>
    </FieldFrame>
  )
}
