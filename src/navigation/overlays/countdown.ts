import { parseIntVal } from '@/core/values/convert'
import { setting } from '@/localisation/strings'
import { closeOverlay, openOverlay } from './overlayStack'

/** Covers the screen until the bank has answered. Gives nothing if the time is up before. */
export async function withCountdown<Answer>(answer: Promise<Answer>): Promise<Answer | undefined> {
  const seconds = parseIntVal(setting('common.mmqr.processpaymentime')) || 0
  const view = openOverlay('countdown', { seconds })
  // If another overlay has closed the countdown early, this still waits for the answer.
  const timeUp = view?.gone.then((given) => (given === 'over' ? undefined : answer))
  try {
    return await Promise.race([answer, timeUp ?? answer])
  } finally {
    if (view) closeOverlay(view.id)
  }
}
