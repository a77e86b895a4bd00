// What the sample pages are written with.

export type Texts = { locale: { en: string; mm?: string } }
export type Field = { input_type: string; options: Record<string, unknown> }

export type Names = [en: string, mm: string]

export const texts = (en: string, mm?: string): Texts => ({ locale: { en, ...(mm && { mm }) } })
/** What a user of this language reads. */
export const wordsIn = (language: string, { locale: { en, mm = en } }: Texts) => (language === 'mm' ? mm : en)

export const field = (
  input_type: string,
  name: string,
  label: Texts,
  options: Record<string, unknown> = {},
): Field => ({
  input_type,
  options: { name, label, ...options },
})

export const required = { required: true }

/** The code from a text message. With an address, another one can be asked for. */
export const codeField = (onResendURL?: string) =>
  field('otp', 'otp', texts('OTP', 'OTP'), {
    ...required,
    type: 'number',
    maxLength: '6',
    secure: false,
    isAutoRead: true,
    ...(onResendURL && { resendButton: true, resendTimeout: '60', onResendURL, resendMethod: 'POST' }),
  })

/** Nobody pays less than one kyat. */
export const amount = field('text', 'amount', texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), {
  ...required,
  type: 'number',
  minMaxBindFrom: true,
  minLength: '1',
})

/** What the bank takes, as its policies say. */
export const patterns = { pin: '^\\d{6}$', password: '^\\S{6,}$' }

/** Nobody else should see it. */
const secretField = (name: string, label: Texts, options: Record<string, unknown>) =>
  field('text', name, label, {
    ...required,
    type: 'password',
    icon: 'fa fa-eye',
    iconPosition: 'right',
    ...options,
  })

/** Confirms payments. */
export const pinField = (name: string, label: Texts, options: Record<string, unknown> = {}) =>
  secretField(name, label, {
    keyboardType: 'numeric',
    maxLength: '6',
    placeHolder: texts('6 digits', 'ဂဏန်း ၆ လုံး'),
    regex: patterns.pin,
    validationMsg: texts('Please enter 6 digits', 'ဂဏန်း ၆ လုံး ရိုက်ထည့်ပါ'),
    ...options,
  })

/** Opens the app. */
export const passwordField = (name: string, label: Texts, options: Record<string, unknown> = {}) =>
  secretField(name, label, {
    placeHolder: texts('6 characters or more', 'စာလုံး ၆ လုံးနှင့်အထက်'),
    regex: patterns.password,
    validationMsg: texts('Please enter 6 characters or more', 'စာလုံး ၆ လုံးနှင့်အထက် ရိုက်ထည့်ပါ'),
    ...options,
  })
