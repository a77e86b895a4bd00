import { useEffect } from 'react'
import type { ActivityViewProps } from './activity'

const events = ['pointerdown', 'keydown', 'wheel', 'click', 'focusin']

/** Keys and the wheel count, too. Screen readers click without a pointer, and move the focus without a key. */
export function ActivityView({ onActivity, children }: ActivityViewProps) {
  useEffect(() => {
    events.forEach((event) => addEventListener(event, onActivity, { capture: true, passive: true }))
    return () => events.forEach((event) => removeEventListener(event, onActivity, { capture: true }))
  }, [onActivity])
  return children
}
