import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { measure } from '@/platform/screen/appWindow'
import type { Drawn } from '@/platform/screen/appWindow'
import type { PickOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

type Anchored = PickOptions & { anchor?: Drawn | null }

/**
 * Lets the user choose from a list, and gives the chosen item; nothing if the list was closed. It opens beside the
 * anchor, the field that it belongs to, or without one as a sheet.
 */
export async function pick({ anchor, ...shows }: Anchored): Promise<ChoiceItem | undefined> {
  const place = anchor ? await measure(anchor) : undefined
  return openOverlay('pick', { ...shows, place })?.gone
}
