import { otpField, required, texts } from '../data/fields.ts'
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
    // Next to the label: a link in a row of its own would push "Login" out of a low window.
    showLink: true,
    link: { label: texts('Forgot password?', 'စကားဝှက်မေ့လား'), screen_name: 'ForgotPasswordScreen' },
  },
}
const logIn: Field = { input_type: 'button', options: { name: 'login', label: texts('Login', 'ဝင်ရောက်မည်') } }

/** Shows the name of the last user, instead of the field for the phone number. */
const lastUser: Field = { input_type: 'avatarWithName', options: { name: 'username' } }
const fingerprint: Field = { input_type: 'biometric', options: { name: 'fingerprint' } }
const notYou: Field = {
  input_type: 'link',
  options: { name: 'notYou', label: texts('Not you?', 'အခြားသူလား'), screen_name: 'LoginScreen' },
}

const submit: Field = { input_type: 'button', options: { name: 'submit', label: texts('Submit', 'တင်သွင်းမည်') } }

const link = (name: string, label: Texts, screen_name: string, labelAlignment = 'left'): Field => ({
  input_type: 'link',
  options: { name, label, screen_name, labelAlignment },
})
const activate = link('activate', texts('Activate account', 'အကောင့် စတင်ရန်'), 'ActivateScreen')
const terms = link('terms', texts('Terms', 'စည်းကမ်း'), 'TermsAndConditionScreen', 'right')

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

/** First the phone number and the password, then the OTP. */
const loginPage = (page_id: string, rows: (Field | Field[])[], isDialog = false) => ({
  page_id,
  stepData: [
    step(page_id, '', { page_submit_url: 'adapter/v1/login', isDialog }, ...rows),
    step(
      page_id,
      texts('Verify Code', 'ကုဒ် အတည်ပြုပါ'),
      { page_submit_url: 'adapter/v1/verifyotp', isDialog: false },
      otpField('adapter/v1/resendotp'),
      submit,
    ),
  ],
})

/**
 * Login pages for customers, partners and staff, each for a new user and for the last one. Staff activate their accounts
 * elsewhere. `lead` is another page that the login page links to.
 */
export function loginPages(lead: string) {
  const more = lead ? [link('more', texts('More', 'နောက်ထပ်'), lead)] : []
  const first = [number, password, [activate, terms], ...more, logIn]
  const again = [lastUser, password, fingerprint, [notYou, terms], ...more, logIn]
  return [
    loginPage('9CPSS', first),
    loginPage('O8LPX', again),
    loginPage('BLP38', first),
    loginPage('RZXG6', again),
    // Staff have to confirm a dialog after the right password.
    loginPage('O7SC0', [number, password, terms, ...more, logIn], true),
    loginPage('5II9M', [lastUser, password, [notYou, terms], ...more, logIn]),
  ]
}
