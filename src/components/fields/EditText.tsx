import { useId, useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { passes } from '@/core/text/inputFilter'
import type { InputFilter } from '@/core/text/inputFilter'
import { hasDescriptions } from '@/platform/screen/descriptions'
import { isForNumbers } from '@/platform/views/keyboards'
import { PlainView } from '@/platform/views/plainView'
import { useFieldBox } from './fieldBox'
import { FieldFrame, spokenLabel, spokenState } from './FieldFrame'
import type { FieldFrameProps } from './FieldFrame'
import { Input } from './Input'
import type { InputProps } from './Input'
import { FieldError, useError } from './FieldError'
import type { ErrorSource } from './FieldError'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

type Props = Omit<InputProps, 'label' | 'style'> &
  Omit<FieldFrameProps, 'error'> & {
    error: ErrorSource
    isFocused: boolean
    isDisabled?: boolean
    isBorderless?: boolean
    /** What the user may type. The bank's pages don't restrict it yet. */
    filter?: InputFilter
    /** Shown before and behind the text. Use `null` for a part that appears later, or the input would lose the focus. */
    start?: ReactNode
    end?: ReactNode
  }

const makeStyles = ({ uiColors, space, text }: Theme) =>
  StyleSheet.create({
    inside: { flex: 1, alignSelf: 'stretch' },
    // So a tap at the edge of the box reaches the input, too.
    alone: { marginHorizontal: -space(2), paddingHorizontal: space(2) },
    disabled: { color: uiColors.textDisabled },
    whole: { alignSelf: 'center', paddingVertical: space(1) },
    lines: { minHeight: 3 * text.body.lineHeight + 2 * space(2), paddingVertical: space(2), textAlignVertical: 'top' },
  })

type BoxProps = Pick<
  Props,
  'isFocused' | 'isDisabled' | 'isBorderless' | 'isRequired' | 'question' | 'start' | 'end'
> & {
  source: ErrorSource
  input: InputProps
}

/** The parts that change with the error: the box with the input, and the line below. */
function Box({ source, input, isRequired, question, start, end, ...state }: BoxProps) {
  const error = useError(source)
  const errorId = useId()
  const box = useFieldBox({ ...state, error })
  const { label } = input
  // If the input can't refer to the line with its error, its label contains the error.
  const spoken = hasDescriptions
    ? { ...spokenState({ isRequired, error }), label: spokenLabel({ question, label }), 'aria-describedby': errorId }
    : { label: spokenLabel({ question, label, error }) }
  return (
    <>
      <PlainView style={box}>
        {start}
        <Input key={`${input.multiline}`} {...input} {...spoken} />
        {end}
      </PlainView>
      {!!error && <FieldError id={errorId}>{error}</FieldError>}
    </>
  )
}

/** A text field with its label. */
export function EditText({ isFocused, isDisabled = false, isBorderless, filter, start, end, ...props }: Props) {
  const { label, question, isRequired, labelAlignment, tooltip, headerEnd, error, helpText, style, ...input } = props
  const styles = useStyles(makeStyles)
  const isAlone = start === undefined && end === undefined
  // An input of several lines is another view. While the user types, it would take the cursor away.
  const [wasDisabled, setWasDisabled] = useState(isDisabled)
  if (!isFocused && wasDisabled !== isDisabled) setWasDisabled(isDisabled)
  // The user can't move the cursor to the end of a long name, so it takes as many lines as it needs.
  const isWhole = wasDisabled && !input.multiline && !input.secureTextEntry && !isForNumbers(input.keyboardType)
  const inside: InputProps = {
    ...input,
    label: label ?? '',
    multiline: input.multiline || isWhole,
    editable: !isDisabled,
    onChangeText: (typed) => passes(typed, filter) && input.onChangeText?.(typed),
    style: [
      styles.inside,
      isAlone && styles.alone,
      isDisabled && styles.disabled,
      input.multiline && styles.lines,
      isWhole && styles.whole,
    ],
  }
  return (
    <FieldFrame {...{ label, isRequired, labelAlignment, tooltip, headerEnd, helpText, style }}>
      <Box
        {...{ source: error, input: inside, isFocused, isDisabled, isBorderless, isRequired, question, start, end }}
      />
    </FieldFrame>
  )
}
