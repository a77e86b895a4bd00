import type * as phone from './wheel'

/** Moving a finger on the view doesn't scroll the page. */
export const forWheel: typeof phone.forWheel = (turn) => {
  const props = {
    onWheel: ({ deltaY }: WheelEvent) => deltaY !== 0 && turn(deltaY < 0),
    style: { touchAction: 'none', userSelect: 'none' },
  }
  return props as object
}
