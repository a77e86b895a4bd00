import { openOverlay } from './overlayStack'

/** Shows an advertisement over the whole screen until it is skipped or its five seconds are over. */
export async function showBanner(picture: string) {
  await openOverlay('banner', { picture })?.gone
}
