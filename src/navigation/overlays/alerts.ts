import type { AlertOptions } from './overlayKinds'
import { closeOverlays, findOverlay, openOverlay, untilGone } from './overlayStack'

/**
 * What happens if another alert is open: the new one is dropped, waits until the other has closed, or replaces all open
 * overlays.
 */
type Urgency = 'dropped' | 'waits' | 'replaces'

/** Shows the app's alert, and gives the pressed button; nothing, if the alert was dropped or replaced. */
export async function showAlert(options: AlertOptions, urgency: Urgency = 'dropped') {
  if (urgency === 'waits') await untilGone(() => findOverlay('alert'))
  if (urgency === 'replaces') closeOverlays()
  return openOverlay('alert', options)?.gone
}

/** Whether the user has agreed. If the alert was dropped or replaced, they haven't. */
export const confirm = async (options: AlertOptions, urgency?: Urgency) =>
  (await showAlert(options, urgency)) === 'positive'
