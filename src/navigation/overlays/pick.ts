import type { ChoiceItem } from '@/forms/page/options'
import type { PickOptions, Place } from './overlayKinds'
import { openOverlay } from './overlayStack'

/** Anything drawn, as its `ref` gives it. */
export type Anchor = { measureInWindow: (use: (x: number, y: number, width: number, height: number) => void) => void }

export const measure = (anchor: Anchor) =>
  new Promise<Place>((resolve) => anchor.measureInWindow((x, y, width, height) => resolve({ x, y, width, height })))

/**
 * Lets the user choose from a list, and gives the chosen item; nothing if the list was closed. It opens beside the
 * anchor, the field that it belongs to, or without one as a sheet.
 */
export async function pick({
  anchor,
  ...shows
}: PickOptions & { anchor?: Anchor | null }): Promise<ChoiceItem | undefined> {
  const place = anchor ? await measure(anchor) : undefined
  return openOverlay('pick', { ...shows, place })?.gone
}
