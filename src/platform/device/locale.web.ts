import type * as phone from './locale'

/** The phones' module also asks for number formats and more, which takes browsers long. */
export const deviceLanguage: typeof phone.deviceLanguage = () => navigator.language.split('-')[0] || 'en'
