import { useEffect } from 'react'
import type { ActivityViewProps } from './activity'

const events = ['pointerdown', 'keydown', 'wheel']

/** In a browser, keys and the wheel count, too. */
export function ActivityView({ onActivity, children }: ActivityViewProps) {
  useEffect(() => {
    events.forEach((event) => addEventListener(event, onActivity, { capture: true, passive: true }))
    return () => events.forEach((event) => removeEventListener(event, onActivity, { capture: true }))
  }, [onActivity])
  return children
}
