import { createContext, use, useEffect, useRef, useSyncExternalStore } from 'react'
import type { ComponentRef, RefObject } from 'react'
import type { Text } from 'react-native'
import { TextView } from '../text/TextView'

export type ErrorLines = Set<RefObject<ComponentRef<typeof Text> | null>>

/** The mistakes that stand on a page, for whoever scrolls it. */
export const ErrorLinesContext = createContext<ErrorLines | undefined>(undefined)

/** What is wrong with a field. */
export function FieldError({ id, children }: { id?: string; children: string }) {
  const lines = use(ErrorLinesContext)
  const line = useRef<ComponentRef<typeof Text>>(null)
  useEffect(() => {
    lines?.add(line)
    return () => void lines?.delete(line)
  }, [lines])
  return (
    <TextView isWording id={id} ref={line} kind="caption" weight="semibold" ink="error" testLabel="tvError">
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
