import { useImperativeHandle, useLayoutEffect, useRef } from 'react'
import type { InputHTMLAttributes, KeyboardEvent } from 'react'
import { StyleSheet } from 'react-native'
import type { TextInputInstance } from 'react-native'
import { readOwn } from '@/core/values/objects'
import { acceptsPress } from '../screen/pressGuard'
import { classesOf } from './classes'
import type { TextInputProps } from './textInput'
import { useUnfinishedText } from './unfinishedText'

type Attributes = InputHTMLAttributes<HTMLInputElement> & { 'data-testid'?: string }

const keyboards: Readonly<Record<string, Attributes>> = {
  'decimal-pad': { inputMode: 'decimal' },
  'email-address': { type: 'email' },
  'number-pad': { inputMode: 'numeric' },
  numeric: { inputMode: 'numeric' },
  'phone-pad': { type: 'tel' },
  url: { type: 'url' },
}

const styles = StyleSheet.create({
  bare: {
    appearance: 'none',
    boxSizing: 'border-box',
    margin: 0,
    borderWidth: 0,
    borderRadius: 0,
    backgroundColor: 'transparent',
    resize: 'none',
  } as object,
  withoutCaret: { caretColor: 'transparent' } as object,
})

/** While a word is composed, as in Burmese, the Return key only ends it. Some browsers tell by the number 229 alone. */
const isComposing = ({ nativeEvent, keyCode }: KeyboardEvent) => nativeEvent.isComposing || keyCode === 229

/**
 * What a field makes of the last key, a browser writes with the cursor at its end. It goes back to where it was, counted
 * from the end, as on phones. React has written once its own handler is done.
 */
function keepCursor(input: HTMLInputElement) {
  const { value, selectionEnd } = input
  // Boxes for addresses of e-mail don't tell.
  if (selectionEnd === null || selectionEnd === value.length) return
  queueMicrotask(() => {
    if (input.value === value) return
    const place = Math.max(0, input.value.length - (value.length - selectionEnd))
    input.setSelectionRange(place, place)
  })
}

/** A long form has hundreds of them. So each has only the attributes that change what a browser does anyway. */
export function TextInput(props: TextInputProps) {
  const { autoCorrect, editable, keyboardType = '', multiline, onBlur, onChangeText, onFocus, onSubmitEditing } = props
  const { caretHidden, returnKeyType, secureTextEntry, selection, style, ref } = props
  const input = useRef<HTMLInputElement>(null)
  useImperativeHandle(ref, () => input.current as unknown as TextInputInstance, [])
  const text = useUnfinishedText(props.value)
  useLayoutEffect(() => {
    if (selection) input.current?.setSelectionRange(selection.start, selection.end ?? selection.start)
  }, [selection])

  const pressKey = (event: KeyboardEvent<HTMLInputElement>) => {
    // What it stands in has keys of its own.
    event.stopPropagation()
    if (multiline || event.key !== 'Enter' || event.shiftKey || isComposing(event)) return
    event.preventDefault()
    if (!acceptsPress()) return
    // Before the submit, which puts the cursor back if the mistake is here.
    setTimeout(() => input.current?.blur())
    onSubmitEditing?.(event as never)
  }

  const attributes: Attributes = {
    ...readOwn(keyboards, keyboardType),
    ...(secureTextEntry && { type: 'password' }),
    ...(autoCorrect === false && { autoCorrect: 'off', spellCheck: false }),
    'aria-label': props['aria-label'],
    'aria-describedby': props['aria-describedby'],
    'aria-invalid': props['aria-invalid'],
    'aria-required': props['aria-required'],
    'data-testid': props.testID,
    autoCapitalize: props.autoCapitalize,
    autoComplete: props.autoComplete,
    autoFocus: props.autoFocus,
    dir: 'auto',
    enterKeyHint: returnKeyType as Attributes['enterKeyHint'],
    placeholder: props.placeholder,
    readOnly: editable === false,
    value: text.shown,
    onBlur: (event) => onBlur?.(event as never),
    onChange: ({ target, nativeEvent }) => {
      if ((nativeEvent as InputEvent).isComposing) text.hold(target.value)
      else keepCursor(target)
      onChangeText?.(target.value)
    },
    onCompositionEnd: ({ currentTarget }) => {
      text.finish()
      keepCursor(currentTarget)
    },
    onFocus: (event) => onFocus?.(event as never),
    onKeyDown: pressKey,
    ...classesOf(styles.bare, style, caretHidden && styles.withoutCaret),
  }
  const Element = (multiline ? 'textarea' : 'input') as 'input'
  return <Element {...attributes} ref={input} />
}
