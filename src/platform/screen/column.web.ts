import type * as phone from './column'

/** When one row changes, a flex column measures all of its rows again; a block doesn't. */
export const column: typeof phone.column = { display: 'block' as 'flex' }
