import type { UpdatePackage } from './overlayKinds'
import { openOverlay } from './overlays'

/** Loads and installs the update in front of everything; settles when the user asks for the restart. */
export async function runUpdate(update: UpdatePackage) {
  await openOverlay('update', update)?.gone
}
