import type { Drawn } from './appWindow'

/** Prevents a press at the end of a drag in the view. Phones do so by themselves. Returns the function that stops it. */
export const dropDraggedPresses = (_view: Drawn | null): (() => void) | undefined => undefined
