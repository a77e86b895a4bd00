import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { closeOverlay, openOverlay } from '@/navigation/overlays/overlayStack'
import { createValue } from '@/navigation/value'

type Props = {
  /** Called for the phone's back button and the Escape key. */
  requestClose?: () => void
  children: ReactNode
}

/**
 * Draws its children over the whole app, while it is mounted. They are outside the screens, so they only get the
 * contexts of the whole app.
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
