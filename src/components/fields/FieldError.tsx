import { createContext, use, useEffect, useRef, useSyncExternalStore } from 'react'
import type { ComponentRef, RefObject } from 'react'
import type { Text } from 'react-native'
import { TextView } from '../text/TextView'

export type ErrorLine = ComponentRef<typeof Text>

/** Each error line with the label of its field, if there is one. */
export type ErrorLines = Map<RefObject<ErrorLine | null>, string | undefined>

/** The error lines on a page, so that the page can scroll to them. */
export const ErrorLinesContext = createContext<ErrorLines | undefined>(undefined)

type Props = { id?: string; label?: string; children: string }

/** The line with a field's error. */
export function FieldError({ id, label, children }: Props) {
  const lines = use(ErrorLinesContext)
  const line = useRef<ErrorLine>(null)
  useEffect(() => {
    lines?.set(line, label)
    return () => void lines?.delete(line)
  }, [lines, label])
  return (
    <TextView isWording isPlain id={id} ref={line} kind="caption" weight="semibold" color="error" testLabel="tvError">
      {children}
    </TextView>
  )
}

/** Components subscribe to a field's error by this, so that only those that show it are redrawn. */
export type ErrorSource = Readonly<{
  subscribe: (listener: () => void) => () => void
  getError: () => string | undefined
}>

export const useError = ({ subscribe, getError }: ErrorSource) => useSyncExternalStore(subscribe, getError)
