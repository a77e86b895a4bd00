import type { TranslationKey } from '@/localisation/strings'

export type Example = Readonly<{
  name: { locale: Readonly<Record<string, string>> }
  /** For all other languages. */
  fallbackName?: TranslationKey
  create: () => string
}>

const DIGITS = '0123456789'
const CHARACTERS = `ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz${DIGITS}@$#*&`

/** These are only examples, so `Math.random` is safe enough. */
const pick = (characters: string, length: number) =>
  Array.from({ length }, () => characters[Math.floor(Math.random() * characters.length)]).join('')

/** Ten characters, at least one of them an "@". */
function createPassword(): string {
  const password = pick(CHARACTERS, 10)
  return password.includes('@') ? password : createPassword()
}

export const passwordExample: Example = {
  name: {
    locale: {
      en: 'Password Example',
      mm: 'စကားဝှက် နမူနာ',
      nl: 'Wachtwoordvoorbeeld',
      es: 'Ejemplo de contraseña',
      ar: 'مثال كلمة المرور',
      ku: 'مثال رمز عبور',
    },
  },
  create: createPassword,
}

export const pinExample: Example = {
  name: { locale: { nl: 'MPIN-voorbeeld', es: 'Ejemplo de MPIN', ar: 'مثال MPIN', ku: 'نموونەی MPIN' } },
  fallbackName: 'common.pinExample',
  create: () => pick(DIGITS, 6),
}
