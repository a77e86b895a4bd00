import { memo, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { FieldError } from '@/components/fields/FieldError'
import type { FormField } from '@/forms/open/createForm'
import { isPriced, spokenField, spokenName } from '@/forms/request/spokenFields'
import { FieldContext } from '../field'
import { widgetTable } from './widgetTable'

type Props = { field: FormField; style: StyleProp<ViewStyle> }

/** Draws one field, and draws it again when that field changes. */
export const Cell = memo(function Cell({ field, style }: Props) {
  const { widget: Widget, subscribesToError, errorBelow } = widgetTable[field.input_type]
  const state = useSyncExternalStore(field.subscribe, subscribesToError ? field.getStateWithoutError : field.getState)
  const read = { input_type: field.input_type, ...state }
  // A screen reader that starts at the PIN would skip values that the user hasn't typed, so it reads them first.
  const isSpoken = Widget !== undefined && state.isVisible && (!field.isUserValue() || isPriced(read))
  useSpokenLine(spokenName(read), isSpoken ? spokenField(read) : '')
  if (!state.isVisible) return null
  // Only its width counts, beside other fields.
  if (!Widget) return <View style={[style, { marginBottom: 0 }]} />
  const { error } = state.options
  const hasErrorBelow = errorBelow && error !== undefined
  const widget = (
    <FieldContext value={{ ...field, ...state }}>
      <Widget style={hasErrorBelow ? undefined : style} />
    </FieldContext>
  )
  if (!hasErrorBelow) return widget
  return (
    <View style={style}>
      {widget}
      <FieldError>{error}</FieldError>
    </View>
  )
})
