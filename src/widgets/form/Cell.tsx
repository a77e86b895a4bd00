import { memo, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useSpokenLine } from '@/components/layout/spokenLines'
import { FieldError } from '@/components/fields/FieldError'
import type { FormField } from '@/forms/open/createForm'
import { spokenField } from '@/forms/request/spokenFields'
import { FieldContext } from '../field'
import { widgetTable } from './widgetTable'

type Props = { field: FormField; style: StyleProp<ViewStyle> }

/** Draws one field, and draws it again when that field changes. */
export const Cell = memo(function Cell({ field, style }: Props) {
  const { widget: Widget, subscribesToError, errorBelow } = widgetTable[field.input_type]
  const state = useSyncExternalStore(field.subscribe, subscribesToError ? field.getStateWithoutError : field.getState)
  // Whoever is led straight to the PIN would not come past what others have filled in.
  const isTold = Widget !== undefined && state.isVisible && !field.isUserValue()
  useSpokenLine(state.options.label ?? '', isTold ? spokenField({ input_type: field.input_type, ...state }) : '')
  if (!Widget || !state.isVisible) return null
  const { error } = state.options
  const isNoted = errorBelow && error !== undefined
  const widget = (
    <FieldContext value={{ ...field, ...state }}>
      <Widget style={isNoted ? undefined : style} />
    </FieldContext>
  )
  if (!isNoted) return widget
  return (
    <View style={style}>
      {widget}
      <FieldError>{error}</FieldError>
    </View>
  )
})
