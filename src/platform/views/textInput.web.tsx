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
  // Other browsers show two lines.
  whole: { fieldSizing: 'content' } as object,
})

// An empty box runs from left to right. Otherwise, "6 digits" in Arabic letters would read "digits 6".
document.head.append(
  Object.assign(document.createElement('style'), { textContent: '::placeholder { unicode-bidi: plaintext }' }),
)

/** While the user composes a word, as in Burmese, the Return key only ends it. Some browsers only report code 229 then. */
const isComposing = ({ nativeEvent, keyCode }: KeyboardEvent) => nativeEvent.isComposing || keyCode === 229

/**
 * If the app changes the typed text, browsers move the cursor to its end. This moves it back, counted from the end, as
 * phones do. React writes the text after its handler, so this waits for a microtask.
 */
function keepCursor(input: HTMLInputElement) {
  const { value, selectionEnd } = input
  // Boxes for e-mail addresses don't report the cursor.
  if (selectionEnd === null || selectionEnd === value.length) return
  queueMicrotask(() => {
    if (input.value === value) return
    const position = Math.max(0, input.value.length - (value.length - selectionEnd))
    input.setSelectionRange(position, position)
  })
}

/** A long form has hundreds of these, so each sets only the attributes that differ from the browser's defaults. */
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
    // The views round the box handle keys, too.
    event.stopPropagation()
    if (multiline || event.key !== 'Enter' || event.shiftKey || isComposing(event)) return
    event.preventDefault()
    if (!acceptsPress(true)) return
    // Runs before the submit, which moves the cursor back if this field has an error.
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
    ...classesOf(
      styles.bare,
      style,
      caretHidden && styles.withoutCaret,
      multiline && editable === false && styles.whole,
    ),
  }
  const Element = (multiline ? 'textarea' : 'input') as 'input'
  return <Element {...attributes} ref={input} />
}
