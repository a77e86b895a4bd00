import type { ChoiceItem } from '@/forms/options/choiceOptions'
import { measure } from '@/platform/screen/appWindow'
import type { Drawn } from '@/platform/screen/appWindow'
import type { PickOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

type Anchored = PickOptions & { anchor?: Drawn | null }

/**
 * Lets the user choose from a list, and gives the chosen item, if any. The list opens beside `anchor`, which is its
 * field, or as a sheet without one.
 */
export async function pick({ anchor, ...shows }: Anchored): Promise<ChoiceItem | undefined> {
  const place = anchor ? await measure(anchor) : undefined
  return openOverlay('pick', { ...shows, place })?.gone
}
