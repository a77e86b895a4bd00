import { useEffect } from 'react'
import type { ActivityViewProps } from './activity'

const events = ['pointerdown', 'keydown', 'wheel', 'click', 'focusin']

/**
 * What users do in the frame of a web page, such as a chat, isn't reported to the app. Browsers only say whether somebody
 * has touched or typed within the last seconds.
 */
const isActiveInFrame = () =>
  document.activeElement instanceof HTMLIFrameElement &&
  // Older browsers don't say it.
  (navigator.userActivation as UserActivation | undefined)?.isActive === true

/** Keys and the wheel count, too. Screen readers click without a pointer, and move the focus without a key. */
export function ActivityView({ onActivity, children }: ActivityViewProps) {
  useEffect(() => {
    const timer = setInterval(() => isActiveInFrame() && onActivity(), 1000)
    events.forEach((event) => addEventListener(event, onActivity, { capture: true, passive: true }))
    return () => {
      clearInterval(timer)
      events.forEach((event) => removeEventListener(event, onActivity, { capture: true }))
    }
  }, [onActivity])
  return children
}
