import type { AlertOptions } from './overlayKinds'
import { closeOverlays, findOverlay, openOverlay, untilGone } from './overlayStack'

/**
 * What happens if an alert is open already: this one is dropped, or waits until it is gone. One that replaces takes the
 * place of everything that is open.
 */
type Urgency = 'dropped' | 'waits' | 'replaces'

/** Shows the app's alert, and gives the pressed button; nothing, if the alert was dropped or replaced. */
export async function showAlert(options: AlertOptions, urgency: Urgency = 'dropped') {
  if (urgency === 'waits') await untilGone(() => findOverlay('alert'))
  if (urgency === 'replaces') closeOverlays()
  return openOverlay('alert', options)?.gone
}

/** Whether the user agreed. An alert that could not be shown is no consent. */
export const confirm = async (options: AlertOptions, urgency?: Urgency) =>
  (await showAlert(options, urgency)) === 'positive'
