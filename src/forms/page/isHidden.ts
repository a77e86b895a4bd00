import type { ReadField } from './types'

/** Never in sight, and yet sent. */
export const isHidden = ({ input_type, options: { type } }: ReadField) => input_type === 'hidden' || type === 'hidden'
