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
    row: { flexDirection: isRightToLeft() ? 'row-reverse' : 'row', gap: space(2) },
    long: { gap: space(1) },
    cell: {
      flex: 1,
      minWidth: 0,
      maxWidth: size(58),
      height: size(58),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: EDGE,
      // At night a cell is as grey as a card.
      borderColor: isNight ? uiColors.border : 'transparent',
      borderRadius: radius.field,
      backgroundColor: uiColors.chip,
    },
    reached: { borderColor: uiColors.accent },
    wrong: { borderColor: uiColors.error },
    disabled: { backgroundColor: uiColors.disabled },
    caret: { width: EDGE, height: size(25), backgroundColor: uiColors.accent },
    // The cells, which lie over it, show what is typed.
    input: { ...StyleSheet.absoluteFill, color: 'transparent' },
  })

type Props = Omit<InputProps, 'value' | 'onChangeText' | 'style'> & {
  code: string
  codeLength: number
  onCode: (code: string) => void
  isWrong?: boolean
  isDisabled?: boolean
}

/** What is pasted may hold more than the code: "G-123 456". */
function readCode(typed: string, { codeLength, keyboardType }: Pick<Props, 'codeLength' | 'keyboardType'>) {
  const characters = typed.replace(/\s/g, '')
  const digits = plainDigits(typed).replace(/\D/g, '')
  const isNumber = keyboardType === 'numeric' || (characters.length > codeLength && digits.length === codeLength)
  return (isNumber ? digits : characters).slice(0, codeLength)
}

/** A short code, one character to a cell. To the keyboard and to a screen reader it is one field. */
export function CodeInputComponent({ code, codeLength, onCode, isWrong, isDisabled, ref, ...input }: Props) {
  const styles = useStyles(makeStyles)
  const own = useRef<TextInputInstance>(null)
  const [isFocused, setFocused] = useState(false)
  useImperativeHandle(ref, () => own.current!)

  const lookOf = (place: number) => [
    styles.cell,
    (place < code.length || (isFocused && place === code.length)) && styles.reached,
    isWrong && styles.wrong,
    isDisabled && styles.disabled,
  ]
  const typeFrom = (place: number) => {
    onCode(code.slice(0, place))
    own.current?.focus()
  }
  return (
    <View>
      <Input
        {...input}
        ref={own}
        value={code}
        // Wherever the cursor lands, the next character follows the last one.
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
      <View aria-hidden pointerEvents="box-none" style={[styles.row, codeLength > 6 && styles.long]}>
        {Array.from({ length: codeLength }, (_, place) =>
          place < code.length ? (
            <TouchableButton
              key={place}
              label=""
              tabIndex={-1}
              disabled={isDisabled}
              onPress={() => typeFrom(place)}
              style={lookOf(place)}
            >
              <TextView kind="figure" weight="bold">
                {input.secureTextEntry ? '•' : code[place]}
              </TextView>
            </TouchableButton>
          ) : (
            <View key={place} pointerEvents="none" style={lookOf(place)}>
              {isFocused && place === code.length && <View style={styles.caret} />}
            </View>
          ),
        )}
      </View>
    </View>
  )
}
