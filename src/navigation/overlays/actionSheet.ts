import type { ActionSheetOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

/** Gives the position of the chosen action, if any. */
export const chooseAction = async (options: ActionSheetOptions) => openOverlay('actions', options)?.gone
