import type { AlertOptions } from './overlayKinds'
import { findOverlay, openOverlay } from './overlays'

/**
 * What happens if an alert is open already: this one is dropped, waits until it is gone, or takes its place.
 */
type Urgency = 'dropped' | 'waits' | 'replaces'

/** Shows the app's alert, and gives the pressed button; nothing, if the alert was dropped or replaced. */
export async function showAlert(options: AlertOptions, urgency: Urgency = 'dropped') {
  if (urgency === 'waits') {
    for (let open = findOverlay('alert'); open; open = findOverlay('alert')) await open.gone
  }
  return openOverlay('alert', options, urgency === 'replaces' ? 'replaces' : 'dropped')?.gone
}

/** Whether the user agreed. An alert that could not be shown is no consent. */
export const confirm = async (options: AlertOptions, urgency?: Urgency) =>
  (await showAlert(options, urgency)) === 'positive'
