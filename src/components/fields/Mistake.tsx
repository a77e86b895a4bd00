import { createContext, use, useEffect, useRef, useSyncExternalStore } from 'react'
import type { ComponentRef, RefObject } from 'react'
import type { Text } from 'react-native'
import { TextView } from '../text/TextView'

/** Each with the label that stands above its control, if there is one. */
export type MistakeLines = Map<RefObject<ComponentRef<typeof Text> | null>, string | undefined>

/** The mistakes that stand on a page, for whoever scrolls it. */
export const MistakesContext = createContext<MistakeLines | undefined>(undefined)

type Props = { id?: string; label?: string; children: string }

/** What is wrong with a field. */
export function Mistake({ id, label, children }: Props) {
  const lines = use(MistakesContext)
  const line = useRef<ComponentRef<typeof Text>>(null)
  useEffect(() => {
    lines?.set(line, label)
    return () => void lines?.delete(line)
  }, [lines, label])
  return (
    <TextView isWording id={id} ref={line} kind="caption" weight="semibold" ink="error" testLabel="tvError">
      {children}
    </TextView>
  )
}

/** What tells of a field's mistake by itself, so that only what shows it is drawn anew. */
export type MistakeSource = Readonly<{
  subscribe: (listener: () => void) => () => void
  getMistake: () => string | undefined
}>

export const useMistake = ({ subscribe, getMistake }: MistakeSource) => useSyncExternalStore(subscribe, getMistake)
