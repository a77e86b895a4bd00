import { openOverlay } from './overlayStack'
import { measure } from './pick'
import type { Anchor } from './pick'

/** Explains the anchor in a bubble beside it, until the user taps anywhere. */
export async function showTip(anchor: Anchor | null, text: string) {
  if (anchor) openOverlay('tip', { text, place: await measure(anchor) })
}
