import type { Drawings } from './table'

/** Services of customers and partners, in the colours of their build. */
export const services = {} satisfies Drawings
