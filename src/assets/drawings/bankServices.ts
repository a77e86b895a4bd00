import type { Drawings } from './table'

/** Services in the colours of the theme. */
export const bankServices = {} satisfies Drawings
