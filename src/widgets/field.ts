import { createContext, use, useMemo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { FormField } from '@/forms/open/createForm'
import type { FieldState } from '@/forms/open/field'
import type { SideName } from '@/forms/page/types'

export type FieldHandle = FormField & FieldState

/** Each field has its own context, so that a change redraws only this field. */
export const FieldContext = createContext<FieldHandle>(undefined!)

export type WidgetProps = {
  /** The layout of the widget in its row, for its outermost element. */
  style?: StyleProp<ViewStyle>
}

/** The state and the functions of the field that a widget draws. */
export const useField = () => use(FieldContext)

/** The items to choose from. Closed pickers use `openList` instead, since their lists may be long. */
export function useOptions(side?: SideName) {
  const { getItems, reload, options } = useField()
  const { status } = (side ? options[side] : options) ?? {}
  // `options` changes with the list and with the choice, and then `getItems` returns other items.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const items = useMemo(() => getItems(side), [getItems, side, options])
  return { status, items, reload: () => reload(side) }
}
