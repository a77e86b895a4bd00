import { getLocales } from 'expo-localization'

/** Code of the language that the user prefers, such as "en". */
export const deviceLanguage = () => getLocales()[0]?.languageCode ?? 'en'
