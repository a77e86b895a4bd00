import { createContext } from 'react'

/** Whether another layer covers this one. Screen readers say new text here only after the other layer has closed. */
export const CoveredContext = createContext(false)
