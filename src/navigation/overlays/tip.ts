import { measure } from '@/platform/screen/appWindow'
import type { Drawn } from '@/platform/screen/appWindow'
import { openOverlay } from './overlayStack'

/** Explains the anchor in a bubble beside it, until the user taps anywhere. */
export async function showTip(anchor: Drawn | null, text: string) {
  if (anchor) openOverlay('tip', { text, place: await measure(anchor) })
}
