import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { closeOverlay, openOverlay } from '@/navigation/overlays/overlayStack'
import { createValue } from '@/navigation/value'

type Props = {
  /** The phone's back button or the Escape key. */
  requestClose?: () => void
  children: ReactNode
}

/**
 * Draws its children over the whole app, as long as it is drawn itself. They stand beside all screens: of the contexts
 * round their owner, only those of the whole app reach them.
 */
export function OwnedOverlay({ children, ...props }: Props) {
  const [content] = useState(() => createValue<ReactNode>(null))
  const requestClose = useEffectEvent(() => props.requestClose?.())
  useEffect(() => content.set(children))
  useEffect(() => {
    const opened = openOverlay('panel', { content, requestClose: () => requestClose() })
    return () => opened && closeOverlay(opened.id)
  }, [content])
  return null
}
