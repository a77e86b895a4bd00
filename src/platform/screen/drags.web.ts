import type * as phone from './drags'

/** In pixels. A shorter move is still a press. */
const MAX_MOVE = 8

/** Browsers send a click after a mouse drag, however far the mouse has moved. */
export const dropDraggedPresses: typeof phone.dropDraggedPresses = (view) => {
  const element = view as unknown as HTMLElement
  let from: number | undefined
  const begin = ({ clientX }: PointerEvent) => {
    from = clientX
  }
  // A click by a key has no position, and its `detail` is 0.
  const end = (event: MouseEvent) => {
    const isDrag = event.detail > 0 && from !== undefined && Math.abs(event.clientX - from) > MAX_MOVE
    from = undefined
    if (isDrag) event.stopPropagation()
  }
  element.addEventListener('pointerdown', begin, true)
  element.addEventListener('click', end, true)
  return () => {
    element.removeEventListener('pointerdown', begin, true)
    element.removeEventListener('click', end, true)
  }
}
