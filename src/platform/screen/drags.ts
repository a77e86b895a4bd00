import type { Drawn } from './appWindow'

/** Lets a drag of what lies in the view end without a press. Phones do so by themselves. Gives the way to stop. */
export const dropDraggedPresses = (_view: Drawn | null): (() => void) | undefined => undefined
