import { createContext } from 'react'

/** Whether something lies over the layer that this stands in. What comes up there is said once that has gone. */
export const CoveredContext = createContext(false)
