import { parseIntVal } from '@/core/values/convert'
import { setting } from '@/localisation/strings'
import { closeOverlay, openOverlay } from './overlayStack'

/** Covers the screen until the bank has answered. Gives nothing if the time was up before. */
export async function withCountdown<Answer>(answer: Promise<Answer>): Promise<Answer | undefined> {
  const seconds = parseIntVal(setting('common.mmqr.processpaymentime')) || 0
  const view = openOverlay('countdown', { seconds })
  // Where it had to go before its time, the answer is still waited for.
  const timeUp = view?.gone.then((given) => (given === 'over' ? undefined : answer))
  try {
    return await Promise.race([answer, timeUp ?? answer])
  } finally {
    if (view) closeOverlay(view.id)
  }
}
