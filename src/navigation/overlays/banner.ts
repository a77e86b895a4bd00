import { openOverlay } from './overlayStack'

/** Shows an advertisement over the whole screen for five seconds, or until the user skips it. */
export async function showBanner(picture: string) {
  await openOverlay('banner', { picture })?.gone
}
