import { memo, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { useToldLine } from '@/components/layout/toldLines'
import { Mistake } from '@/components/fields/Mistake'
import type { FormField } from '@/forms/open/createForm'
import { readLine } from '@/forms/request/readLines'
import { FieldContext } from '../field'
import { widgetTable } from './widgetTable'

type Props = { field: FormField; style: StyleProp<ViewStyle> }

/** Draws one field, and draws it again when that field changes. */
export const Cell = memo(function Cell({ field, style }: Props) {
  const { widget: Widget, isCalm, isMute } = widgetTable[field.input_type]
  const state = useSyncExternalStore(field.subscribe, isCalm ? field.getCalmState : field.getState)
  // Whoever is led straight to the PIN would not come past what others have filled in.
  const isTold = Widget !== undefined && state.isShown && !field.isOwn()
  useToldLine(state.options.label ?? '', isTold ? readLine({ input_type: field.input_type, ...state }) : '')
  if (!Widget || !state.isShown) return null
  const { error } = state.options
  const isNoted = isMute && error !== undefined
  const widget = (
    <FieldContext value={{ ...field, ...state }}>
      <Widget style={isNoted ? undefined : style} />
    </FieldContext>
  )
  if (!isNoted) return widget
  return (
    <View style={style}>
      {widget}
      <Mistake>{error}</Mistake>
    </View>
  )
})
