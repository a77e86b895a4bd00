// Builds the fields of the sample pages.

export type Texts = { locale: { en: string; mm?: string } }
export type Field = { input_type: string; options: Record<string, unknown> }

export type Names = [en: string, mm: string]

export const texts = (en: string, mm?: string): Texts => ({ locale: { en, ...(mm && { mm }) } })
/** The text in this language. */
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

/** For pages whose result has a page of its own. Otherwise, a dialog tells the user the same before it. */
export const withoutDialog = { isDialog: false }

/** For the OTP. With an address, the user can request another one. */
export const otpField = (onResendURL?: string) =>
  field('otp', 'otp', texts('OTP', 'OTP'), {
    ...required,
    type: 'number',
    maxLength: '6',
    secure: false,
    isAutoRead: true,
    ...(onResendURL && { resendButton: true, resendTimeout: '60', onResendURL, resendMethod: 'POST' }),
  })

/** The smallest amount is one kyat. */
export const amount = field('text', 'amount', texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), {
  ...required,
  type: 'number',
  minMaxBindFrom: true,
  minLength: '1',
})

/** What the bank accepts, as in its policies. */
export const patterns = { pin: '^\\d{6}$', password: '^\\S{6,}$' }

/** For the mobile number of a person who pays, gets money or opens an account. */
export const mobileField = (name: string, options: Record<string, unknown> = {}) =>
  field('text', name, texts('Mobile number', 'ဖုန်းနံပါတ်'), {
    ...required,
    type: 'tel',
    maxLength: '11',
    regex: '^09\\d{7,9}$',
    validationMsg: texts('Please enter a number such as 09 250 000 001', '09 250 000 001 ကဲ့သို့ နံပါတ် ရိုက်ထည့်ပါ'),
    ...options,
  })

/** Hides what the user types. */
const secretField = (name: string, label: Texts, options: Record<string, unknown>) =>
  field('text', name, label, {
    ...required,
    type: 'password',
    icon: 'fa fa-eye',
    iconPosition: 'right',
    ...options,
  })

/** For the PIN that confirms payments. */
export const pinField = (name: string, label: Texts, options: Record<string, unknown> = {}) =>
  secretField(name, label, {
    keyboardType: 'numeric',
    maxLength: '6',
    placeHolder: texts('6 digits', 'ဂဏန်း ၆ လုံး'),
    regex: patterns.pin,
    validationMsg: texts('Please enter 6 digits', 'ဂဏန်း ၆ လုံး ရိုက်ထည့်ပါ'),
    ...options,
  })

/** For the password that users log in with. */
export const passwordField = (name: string, label: Texts, options: Record<string, unknown> = {}) =>
  secretField(name, label, {
    placeHolder: texts('6 characters or more', 'စာလုံး ၆ လုံးနှင့်အထက်'),
    regex: patterns.password,
    validationMsg: texts('Please enter 6 characters or more', 'စာလုံး ၆ လုံးနှင့်အထက် ရိုက်ထည့်ပါ'),
    ...options,
  })
