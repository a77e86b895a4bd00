import type * as phone from './drags'

/** In pixels: a hand that presses trembles. */
const TREMBLE = 8

/** For a mouse, whatever it was pressed and let go on was clicked, however far it has gone meanwhile. */
export const dropDraggedPresses: typeof phone.dropDraggedPresses = (view) => {
  const element = view as unknown as HTMLElement
  let from: number | undefined
  const begin = ({ clientX }: PointerEvent) => {
    from = clientX
  }
  // A key clicks, too, but without a place.
  const end = (event: MouseEvent) => {
    const isDrag = event.detail > 0 && from !== undefined && Math.abs(event.clientX - from) > TREMBLE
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
