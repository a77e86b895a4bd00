import type * as phone from './column'

/** A flex column measures all of its rows anew when one of them changes; a block doesn't. */
export const column: typeof phone.column = { display: 'block' as 'flex' }
