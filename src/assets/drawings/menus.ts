import type { Drawings } from './table'

/** Menus, settings, marks and the cash of agents. */
export const menus = {} satisfies Drawings
