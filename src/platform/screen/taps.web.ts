import type * as phone from './taps'

export const onTap: typeof phone.onTap = (listener) => globalThis.addEventListener?.('click', listener, true)
