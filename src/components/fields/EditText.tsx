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

type BoxProps = Omit<Parameters<typeof useFieldBox>[0], 'error'> & {
  source: ErrorSource
  errorId: string
  children: ReactNode
}

/** The parts that change with the error: the box round the input, and the line below. */
function Box({ source, errorId, children, ...state }: BoxProps) {
  const error = useError(source)
  const box = useFieldBox({ ...state, error })
  return (
    <>
      <PlainView style={box}>{children}</PlainView>
      {!!error && <FieldError id={errorId}>{error}</FieldError>}
    </>
  )
}

type SpokenProps = InputProps & { source: ErrorSource; errorId: string; isRequired?: boolean; question?: string }

/** If the input can't refer to the line with its error, its label contains the error. */
function SpokenInput({ source, errorId, isRequired, question, label, ...input }: SpokenProps) {
  const error = useError(source)
  if (!hasDescriptions) return <Input {...input} label={spokenLabel({ question, label, error })} />
  const state = spokenState({ isRequired, error })
  return <Input {...input} {...state} label={spokenLabel({ question, label })} aria-describedby={errorId} />
}

/** A text field with its label. */
export function EditText({ isFocused, isDisabled = false, isBorderless, filter, start, end, ...props }: Props) {
  const { label, question, isRequired, labelAlignment, tooltip, headerEnd, error, helpText, style, ...input } = props
  const styles = useStyles(makeStyles)
  const errorId = useId()
  const isAlone = start === undefined && end === undefined
  // An input of several lines is another view. While the user types, it would take the cursor away.
  const [wasDisabled, setWasDisabled] = useState(isDisabled)
  if (!isFocused && wasDisabled !== isDisabled) setWasDisabled(isDisabled)
  // The user can't move the cursor to the end of a long name, so it takes as many lines as it needs.
  const isWhole = wasDisabled && !input.multiline && !input.secureTextEntry && !isForNumbers(input.keyboardType)
  const shared: Omit<InputProps, 'label'> = {
    ...input,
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
      <Box {...{ source: error, errorId, isFocused, isDisabled, isBorderless }}>
        {start}
        <SpokenInput
          key={`${isWhole}`}
          {...shared}
          {...{ errorId, isRequired, question }}
          label={label ?? ''}
          source={error}
        />
        {end}
      </Box>
    </FieldFrame>
  )
}
