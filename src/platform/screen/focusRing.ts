/** Phones mark the focus of a keyboard themselves. */
export const setFocusRing = (_ring: string, _gap: string) => {}
