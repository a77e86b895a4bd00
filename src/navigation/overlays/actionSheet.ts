import type { ActionSheetOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

/** Gives the place of the chosen action, or nothing. */
export const chooseAction = async (options: ActionSheetOptions) => openOverlay('actions', options)?.gone
