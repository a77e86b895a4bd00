import { useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { TextInputInstance } from 'react-native'
import { plainDigits } from '@/core/text/plainDigits'
import { isRightToLeft } from '@/platform/screen/direction'
import { Input } from './Input'
import type { InputProps } from './Input'
import { TextView } from '../text/TextView'
import { TouchableButton } from '../buttons/TouchableButton'
import { useStyles } from '../theme'
import type { Theme } from '../theme'

const EDGE = 2

const makeStyles = ({ uiColors, isNight, radius, size, space }: Theme) =>
  StyleSheet.create({
    // A code is written from left to right in every language.
    row: { flexDirection: isRightToLeft() ? 'row-reverse' : 'row', justifyContent: 'center', gap: space(2) },
    long: { gap: space(1) },
    /** In one row, the digits of a meter's token would cover each other. */
    lines: { flexWrap: 'wrap', justifyContent: 'flex-start' },
    small: { flexGrow: 0, flexBasis: size(24), height: size(44) },
    cell: {
      flex: 1,
      minWidth: 0,
      maxWidth: size(58),
      height: size(58),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: EDGE,
      // In dark mode, a cell has the same grey as a card, so it needs a border.
      borderColor: isNight ? uiColors.border : 'transparent',
      borderRadius: radius.field,
      backgroundColor: uiColors.chip,
    },
    reached: { borderColor: uiColors.accent },
    wrong: { borderColor: uiColors.error },
    disabled: { backgroundColor: uiColors.disabled },
    caret: { width: EDGE, height: size(25), backgroundColor: uiColors.accent },
    // The cells, which lie over the input, show its text.
    input: { ...StyleSheet.absoluteFill, color: 'transparent' },
  })

type Props = Omit<InputProps, 'value' | 'onChangeText' | 'style'> & {
  code: string
  codeLength: number
  onCode: (code: string) => void
  isWrong?: boolean
  isDisabled?: boolean
}

/** A pasted text may contain more than the code, such as "G-123 456". */
function readCode(typed: string, { codeLength, keyboardType }: Pick<Props, 'codeLength' | 'keyboardType'>) {
  const characters = typed.replace(/\s/g, '')
  const digits = plainDigits(typed).replace(/\D/g, '')
  const isNumber = keyboardType === 'numeric' || (characters.length > codeLength && digits.length === codeLength)
  return (isNumber ? digits : characters).slice(0, codeLength)
}

/** A short code with a cell for each character. For keyboards and screen readers, it is one field. */
export function CodeInputComponent({ code, codeLength, onCode, isWrong, isDisabled, ref, ...input }: Props) {
  const styles = useStyles(makeStyles)
  const own = useRef<TextInputInstance>(null)
  const [isFocused, setFocused] = useState(false)
  useImperativeHandle(ref, () => own.current!)

  const lookOf = (index: number) => [
    styles.cell,
    codeLength > 12 && styles.small,
    (index < code.length || (isFocused && index === code.length)) && styles.reached,
    isWrong && styles.wrong,
    isDisabled && styles.disabled,
  ]
  const typeFrom = (index: number) => {
    onCode(code.slice(0, index))
    own.current?.focus()
  }
  return (
    <View>
      <Input
        {...input}
        ref={own}
        value={code}
        // The next character follows the last one, wherever the user taps.
        selection={{ start: code.length, end: code.length }}
        caretHidden
        autoComplete="one-time-code"
        editable={!isDisabled}
        onChangeText={(typed) => onCode(readCode(typed, { codeLength, keyboardType: input.keyboardType }))}
        onFocus={(event) => {
          setFocused(true)
          input.onFocus?.(event)
        }}
        onBlur={(event) => {
          setFocused(false)
          input.onBlur?.(event)
        }}
        style={styles.input}
      />
      <View
        aria-hidden
        pointerEvents="box-none"
        style={[styles.row, codeLength > 6 && styles.long, codeLength > 12 && styles.lines]}
      >
        {Array.from({ length: codeLength }, (_, index) =>
          index < code.length ? (
            <TouchableButton
              key={index}
              label=""
              tabIndex={-1}
              disabled={isDisabled}
              onPress={() => typeFrom(index)}
              style={lookOf(index)}
            >
              <TextView kind="figure" weight="bold">
                {input.secureTextEntry ? '•' : code[index]}
              </TextView>
            </TouchableButton>
          ) : (
            <View key={index} pointerEvents="none" style={lookOf(index)}>
              {isFocused && index === code.length && <View style={styles.caret} />}
            </View>
          ),
        )}
      </View>
    </View>
  )
}
