/** Phones draw the ring round the focused element by themselves. */
export const setFocusRing = (_ring: string, _gap: string) => {}
