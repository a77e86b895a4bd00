import { memo, useSyncExternalStore } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { FormField } from '@/forms/open/createForm'
import { FieldContext } from '../field'
import { widgetTable } from './widgetTable'

type Props = { field: FormField; style: StyleProp<ViewStyle> }

/** Draws one field, and draws it again when that field changes. */
export const Cell = memo(function Cell({ field, style }: Props) {
  const { widget: Widget, isCalm } = widgetTable[field.input_type]
  const state = useSyncExternalStore(field.subscribe, isCalm ? field.getCalmState : field.getState)
  if (!Widget || !state.isShown) return null
  return (
    <FieldContext value={{ ...field, ...state }}>
      <Widget style={style} />
    </FieldContext>
  )
})
