import type * as phone from './touches'

export const onTouch: typeof phone.onTouch = (listener) => {
  addEventListener('pointerdown', listener, true)
  return () => removeEventListener('pointerdown', listener, true)
}
