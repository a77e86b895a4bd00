import type { TranslationKey } from '@/localisation/strings'

export type Example = Readonly<{
  name: { locale: Readonly<Record<string, string>> }
  /** For all other languages. */
  otherwise?: TranslationKey
  draw: () => string
}>

const DIGITS = '0123456789'
const SIGNS = `ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz${DIGITS}@$#*&`

/** Only shown, so any chance will do. */
const pick = (signs: string, length: number) =>
  Array.from({ length }, () => signs[Math.floor(Math.random() * signs.length)]).join('')

/** Ten signs, with an "@" among them. */
function drawPassword(): string {
  const password = pick(SIGNS, 10)
  return password.includes('@') ? password : drawPassword()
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
  draw: drawPassword,
}

export const pinExample: Example = {
  name: { locale: { nl: 'MPIN-voorbeeld', es: 'Ejemplo de MPIN', ar: 'مثال MPIN', ku: 'نموونەی MPIN' } },
  otherwise: 'common.pinExample',
  draw: () => pick(DIGITS, 6),
}
