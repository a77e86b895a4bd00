import { useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { isRightToLeft } from '../platform/direction'
import { Input } from './Input'
import type { InputProps } from './Input'
import { TextView } from './TextView'
import { useStyles } from './theme'
import type { Theme } from './theme'

const EDGE = 2

const makeStyles = ({ inks, radius, size, space }: Theme) =>
  StyleSheet.create({
    // A code is written from left to right in every language.
    row: { flexDirection: isRightToLeft() ? 'row-reverse' : 'row', gap: space(2) },
    long: { gap: space(1) },
    cell: {
      flex: 1,
      maxWidth: size(58),
      height: size(58),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: EDGE,
      borderColor: 'transparent',
      borderRadius: radius.field,
      backgroundColor: inks.chip,
    },
    reached: { borderColor: inks.accent },
    wrong: { borderColor: inks.error },
    disabled: { backgroundColor: inks.disabled },
    caret: { width: EDGE, height: size(25), backgroundColor: inks.accent },
    // The cells show what is typed.
    input: { ...StyleSheet.absoluteFill, color: 'transparent' },
  })

type Props = Omit<InputProps, 'value' | 'onChangeText' | 'style'> & {
  code: string
  codeLength: number
  onCode: (code: string) => void
  isWrong?: boolean
  isDisabled?: boolean
}

/** A short code, one character to a cell. To the keyboard and to a screen reader it is one field. */
export function CodeInputComponent({ code, codeLength, onCode, isWrong, isDisabled, ...input }: Props) {
  const styles = useStyles(makeStyles)
  const [isFocused, setFocused] = useState(false)
  const cells = Array.from({ length: codeLength }, (_, place) => code[place])
  const isReached = (place: number) => place < code.length || (isFocused && place === code.length)
  return (
    <View>
      <View aria-hidden style={[styles.row, codeLength > 6 && styles.long]}>
        {cells.map((character, place) => (
          <View
            key={place}
            style={[
              styles.cell,
              isReached(place) && styles.reached,
              isWrong && styles.wrong,
              isDisabled && styles.disabled,
            ]}
          >
            {character !== undefined && (
              <TextView kind="figure" weight="bold">
                {input.secureTextEntry ? '•' : character}
              </TextView>
            )}
            {isFocused && place === code.length && <View style={styles.caret} />}
          </View>
        ))}
      </View>
      <Input
        {...input}
        value={code}
        // Wherever a finger lands, the next character follows the last one.
        selection={{ start: code.length, end: code.length }}
        caretHidden
        autoComplete={Platform.OS === 'android' ? 'sms-otp' : 'one-time-code'}
        editable={!isDisabled}
        onChangeText={(typed) => onCode(typed.replace(/\s/g, '').slice(0, codeLength))}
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
    </View>
  )
}
