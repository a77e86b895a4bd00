import { Platform } from 'react-native'
import { text } from '@/localisation/strings'
import type { ActionSheetOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

/** Gives the position of the chosen action, if any. */
export const chooseAction = async (options: ActionSheetOptions) => openOverlay('actions', options)?.gone

/** The same for a menu, which the user can leave without a choice. On iPhones, its last entry is "Cancel". */
export async function chooseFromMenu({ actions, title }: Pick<ActionSheetOptions, 'actions' | 'title'>) {
  const cancel = Platform.OS === 'ios' ? [{ icon: 'IC_CANCEL', text: text('common.cancel') }] : []
  const index = await chooseAction({ title, cancelable: true, actions: [...actions, ...cancel] })
  return index === actions.length ? undefined : index
}
