import type { ChoiceItem } from '@/forms/page/options'
import { measure } from '@/platform/screen/appWindow'
import type { Drawn } from '@/platform/screen/appWindow'
import type { PickOptions } from './overlayKinds'
import { openOverlay } from './overlayStack'

type Anchored = PickOptions & { anchor?: Drawn | null }
type One = Anchored & { many?: undefined }
type Many = PickOptions & Required<Pick<PickOptions, 'many'>>

/**
 * Lets the user choose from a list, and gives the chosen item, or with `many` all that are ticked; nothing if the list
 * was closed. It opens beside the anchor, the field that it belongs to, or without one as a sheet.
 */
export async function pick(options: One): Promise<ChoiceItem | undefined>
export async function pick(options: Many): Promise<readonly ChoiceItem[] | undefined>
export async function pick({ anchor, ...shows }: Anchored) {
  const place = anchor ? await measure(anchor) : undefined
  const given = await openOverlay('pick', { ...shows, place })?.gone
  return shows.many ? given : given?.[0]
}
