import { codeField, required, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'

type Submit = { page_submit_url: string; isDialog: boolean }

const number: Field = {
  input_type: 'text',
  options: {
    name: 'username',
    label: texts('Mobile number', 'ဖုန်းနံပါတ်'),
    type: 'tel',
    maxLength: '11',
    isLogin: true,
    ...required,
  },
}
const password: Field = {
  input_type: 'text',
  options: {
    name: 'password',
    label: texts('Password', 'စကားဝှက်'),
    placeHolder: texts('Your password', 'သင့်စကားဝှက်'),
    type: 'password',
    icon: 'fa fa-eye',
    iconPosition: 'right',
    isLogin: true,
    ...required,
  },
}
const logIn: Field = { input_type: 'button', options: { name: 'login', label: texts('Login', 'ဝင်ရောက်မည်') } }

/** Names whoever logged in last, in place of their number. */
const lastUser: Field = { input_type: 'avatarWithName', options: { name: 'username' } }
const fingerprint: Field = { input_type: 'biometric', options: { name: 'fingerprint' } }
const notYou: Field = {
  input_type: 'link',
  options: { name: 'notYou', label: texts('Not you?', 'သင် မဟုတ်ဘူးလား။'), screen_name: 'LoginScreen' },
}

const submit: Field = { input_type: 'button', options: { name: 'submit', label: texts('Submit', 'တင်သွင်းမည်') } }

const link = (name: string, label: Texts, screen_name: string, labelAlignment = 'left'): Field => ({
  input_type: 'link',
  options: { name, label, screen_name, labelAlignment },
})
const forgotten = [
  link('forgotPassword', texts('Forgot password?', 'စကားဝှက်မေ့လား'), 'ForgotPasswordScreen'),
  link('forgotPin', texts('Forgot PIN?', 'PIN မေ့လား'), 'ForgotPINScreen', 'right'),
]
const activate = link('activate', texts('Activate account', 'အကောင့် စတင်အသုံးပြုမည်'), 'ActivateScreen')
/** For whoever isn't logged in yet. */
const about = [
  link('language', texts('Language', 'ဘာသာစကား'), 'PreLanguageScreen'),
  link('terms', texts('Terms', 'စည်းကမ်း'), 'TermsAndConditionScreen', 'center'),
  link('shop', texts('Coupons', 'ကူပွန်'), 'TermsAndConditionScreen?page_id=APP01', 'right'),
]

const step = (
  page_id: string,
  page_title: Texts | '',
  page_submit_configuration: Submit,
  ...rows: (Field | Field[])[]
) => ({
  step_data: {
    page_id,
    page_title,
    page_description: page_title && texts('Enter the code that we sent to you', 'ပို့ထားသော ကုဒ်ကို ရိုက်ထည့်ပါ'),
    page_field_configuration: rows.map((fields) => ({ row: [fields].flat() })),
    page_submit_configuration,
  },
})

/** Who the user is, then the code from a text message. */
const loginPage = (page_id: string, rows: (Field | Field[])[], isDialog = false) => ({
  page_id,
  stepData: [
    step(page_id, '', { page_submit_url: 'adapter/v1/login', isDialog }, ...rows),
    step(
      page_id,
      texts('Verify Code', 'ကုဒ် အတည်ပြုပါ'),
      { page_submit_url: 'adapter/v1/verifyotp', isDialog: false },
      codeField('adapter/v1/resendotp'),
      submit,
    ),
  ],
})

/** For customers, who can join by themselves: `signUp` is the route that leads there. */
export const firstLogin = (signUp: string) =>
  loginPage('9CPSS', [
    number,
    password,
    forgotten,
    [activate, link('create', texts('Create account', 'အကောင့် ဖွင့်မည်'), signUp, 'right')],
    about,
    logIn,
  ])

const first = [number, password, forgotten, activate, about, logIn]
const again = [lastUser, password, fingerprint, forgotten, [notYou, activate], about, logIn]

/** For customers, partners and staff: the first time, and for the user who was there last. Staff accounts are activated elsewhere. */
export const loginPages = [
  loginPage('O8LPX', again),
  loginPage('BLP38', first),
  loginPage('RZXG6', again),
  // Staff confirms that the password was right.
  loginPage('O7SC0', [number, password, forgotten, about, logIn], true),
  loginPage('5II9M', [lastUser, password, forgotten, notYou, about, logIn]),
]
