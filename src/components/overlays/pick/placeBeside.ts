import type { WindowRect } from '@/platform/screen/appWindow'

type Window = Readonly<{ width: number; height: number; isRightToLeft: boolean }>
type Wanted = Readonly<{ width: number; height: number }>

/** The distance between a list and its field, and between a list and the window's edge. */
const GAP = 6

/** The `start` of a view that covers this place. Phones mirror `left`, so it can't be used. */
export const startOf = ({ x, width }: WindowRect, window: Pick<Window, 'width' | 'isRightToLeft'>) =>
  window.isRightToLeft ? window.width - x - width : x

/**
 * Places a list below its field if it fits there, or if there is more space than above. It may be wider than the field,
 * but never leaves the window.
 */
export function placeBeside(field: WindowRect, wanted: Wanted, window: Window) {
  const width = Math.min(Math.max(field.width, wanted.width), window.width - 2 * GAP)
  // The phone's keyboard may cover the field.
  const begin = Math.min(field.y, window.height)
  const end = field.y + field.height
  const isBelow = wanted.height + 2 * GAP <= window.height - end || window.height - end >= begin
  const room = (isBelow ? window.height - end : begin) - 2 * GAP
  const height = Math.max(0, Math.min(wanted.height, room))
  return {
    start: Math.max(GAP, Math.min(startOf(field, window), window.width - GAP - width)),
    top: isBelow ? end + GAP : begin - GAP - height,
    width,
    height,
  }
}
