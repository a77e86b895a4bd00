import type { ReadField } from './types'

/** Never visible, but sent. */
export const isHidden = ({ input_type, options: { type } }: ReadField) => input_type === 'hidden' || type === 'hidden'
