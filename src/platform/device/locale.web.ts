import type * as phone from './locale'

/** A browser would take long to tell all else that the phones' module asks it for, such as how numbers are written. */
export const deviceLanguage: typeof phone.deviceLanguage = () => navigator.language.split('-')[0] || 'en'
