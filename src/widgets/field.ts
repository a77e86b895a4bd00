import { createContext, use, useMemo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { FormField } from '@/forms/open/createForm'
import type { FieldState } from '@/forms/open/field'
import type { SideName } from '@/forms/page/types'

export type FieldHandle = FormField & FieldState

/** Each field has a context of its own, so that a change draws nothing else. */
export const FieldContext = createContext<FieldHandle>(undefined!)

export type WidgetProps = {
  /** Its place in the row, for the outermost element. */
  style?: StyleProp<ViewStyle>
}

/** What a widget draws, and what it may do. */
export const useField = () => use(FieldContext)

/** The list to choose from. Long lists of closed pickers are read with `openList`. */
export function useOptions(side?: SideName) {
  const { getItems, reload, options } = useField()
  const { status } = (side ? options[side] : options) ?? {}
  // Another list or another choice makes other options.
  // oxlint-disable-next-line react-hooks/exhaustive-deps
  const items = useMemo(() => getItems(side), [getItems, side, options])
  return { status, items, reload: () => reload(side) }
}
