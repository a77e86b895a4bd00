import { createContext, use, useEffect, useRef, useSyncExternalStore } from 'react'
import type { ComponentRef, RefObject } from 'react'
import type { Text } from 'react-native'
import { TextView } from '../text/TextView'

/** Each with the label that stands above its control, if there is one. */
export type ErrorLines = Map<RefObject<ComponentRef<typeof Text> | null>, string | undefined>

/** The mistakes that stand on a page, for whoever scrolls it. */
export const ErrorLinesContext = createContext<ErrorLines | undefined>(undefined)

type Props = { id?: string; label?: string; children: string }

/** What is wrong with a field. */
export function FieldError({ id, label, children }: Props) {
  const lines = use(ErrorLinesContext)
  const line = useRef<ComponentRef<typeof Text>>(null)
  useEffect(() => {
    lines?.set(line, label)
    return () => void lines?.delete(line)
  }, [lines, label])
  return (
    <TextView isWording id={id} ref={line} kind="caption" weight="semibold" color="error" testLabel="tvError">
      {children}
    </TextView>
  )
}

/** What tells of a field's mistake by itself, so that only what shows it is drawn anew. */
export type ErrorSource = Readonly<{
  subscribe: (listener: () => void) => () => void
  getError: () => string | undefined
}>

export const useError = ({ subscribe, getError }: ErrorSource) => useSyncExternalStore(subscribe, getError)
