import { field, otpField, passwordField, pinField, required, texts, withoutDialog } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import { goTo, rules, showDialog } from './rules.ts'
import { securityQuestions } from '../data/securityQuestions.ts'

type Submit = Readonly<{
  page_submit_url: string
  page_submit_on_success_url?: string
  page_submit_on_mobile_success_url?: string
  isDialog?: boolean
}>
type Words = Readonly<{ title: Texts; description?: Texts }>

const page = (
  page_id: string,
  { title, description }: Words,
  page_submit_configuration: Submit | undefined,
  fields: readonly Field[],
) => ({
  page_id,
  page_title: title,
  page_description: description,
  page_field_configuration: fields.map((one) => ({ row: [one] })),
  page_submit_configuration,
})

const next = field('button', 'next', texts('Next', 'ရှေ့သို့'))
const save = field('button', 'save', texts('Save', 'သိမ်းမည်'))
const confirm = field('button', 'confirm', texts('Confirm', 'အတည်ပြုမည်'))

const password = texts('New password', 'စကားဝှက်အသစ်')
const pin = texts('New PIN', 'PIN အသစ်')
const transactionPin = texts('New transaction PIN', 'ငွေလွှဲ PIN အသစ်')
const number = texts('Mobile number', 'ဖုန်းနံပါတ်')
const payingPin = pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN'))

/** The user enters it twice. The app removes "_#2" from the second name, so it is sent once. */
const newSecret = (name: string, label: Texts, secretField = pinField) => [
  secretField(name, label),
  secretField(`${name}_#2`, texts('Once more', 'ထပ်မံ ရိုက်ထည့်ပါ'), {
    isCompare: true,
    isMatch: true,
    compareWith: name,
    compareWithMessage: texts('This is not the same as above', 'အထက်တွင် ရိုက်ထည့်ထားသည်နှင့် မတူပါ'),
  }),
]

const verify = {
  title: texts('Verify Code', 'ကုဒ် အတည်ပြုပါ'),
  description: texts('Enter the code that we sent to you', 'ပို့ထားသော ကုဒ်ကို ရိုက်ထည့်ပါ'),
}
const loginPassword = texts('You log in with this password', 'ဤစကားဝှက်ဖြင့် အကောင့်သို့ ဝင်ရပါမည်')
const loginPin = texts('This PIN is your password: you log in with it', 'ဤ PIN သည် သင့်စကားဝှက် ဖြစ်ပါသည်။ အကောင့်သို့ ဝင်ရန် သုံးပါ။')
const paymentPin = texts('You confirm payments with this PIN', 'ဤ PIN ဖြင့် ငွေပေးချေမှုများကို အတည်ပြုရပါမည်')

/** For users who have forgotten their password or PIN. */
const recovery = (page_id: string, title: Texts, secret: Texts, description: Texts, secretField = pinField) => ({
  page_id,
  stepData: [
    page(
      page_id,
      { title, description: texts('We send a code to your phone', 'သင့်ဖုန်းသို့ ကုဒ် ပို့ပေးပါမည်') },
      { page_submit_url: 'adapter/v1/recoveryotp' },
      [field('text', 'userIdentifier', number, { ...required, type: 'tel', maxLength: '11' }), next],
    ),
    page(page_id, verify, { page_submit_url: 'adapter/v1/verifyrecoveryotp' }, [
      otpField('adapter/v1/resendrecoveryotp'),
      next,
    ]),
    page(page_id, { title: secret, description }, { page_submit_url: 'adapter/v1/recover' }, [
      ...newSecret('password', secret, secretField),
      save,
    ]),
  ].map((step_data) => ({ step_data })),
})

/** If the login opens this page, its rules apply. If a link opens it, the submit addresses do. */
const activation = (page_id: string) => {
  const title = texts('Activate account', 'အကောင့် စတင်ရန်')
  return {
    page_id,
    page_title: title,
    stepData: [
      {
        ...page(
          page_id,
          { title, description: texts('We send a code to your phone', 'သင့်ဖုန်းသို့ ကုဒ် ပို့ပေးပါမည်') },
          { page_submit_url: 'adapter/v1/activationotp' },
          [
            field('text', 'mobile', number, {
              ...required,
              type: 'tel',
              maxLength: '11',
              responseBindFrom: 'previousData.request.data.username',
            }),
            next,
          ],
        ),
        ...rules({ path: 'activationotp', request: { mobile: 'mobile' }, onAccepted: goTo(2) }),
      },
      page(page_id, { title }, undefined, [
        field('datepicker', 'birthday', texts('Birthday', 'မွေးနေ့'), {
          ...required,
          format: 'DD/MM/YYYY',
          displayFormat: 'DD MMM YYYY',
        }),
        next,
      ]),
      {
        ...page(
          page_id,
          { title: password, description: verify.description },
          { page_submit_url: 'adapter/v1/activate' },
          [
            otpField(),
            field('link', 'another', texts('Send another code', 'ကုဒ် ထပ်ပို့ပါ'), {
              isRedirect: false,
              url: 'adapter/v1/resendactivationotp',
              method: 'POST',
            }),
            ...newSecret('password', password, passwordField),
            field('button', 'activate', texts('Activate', 'စတင်အသုံးပြုမည်')),
          ],
        ),
        ...rules({
          path: 'activate',
          request: { mobile: 'request.1.mobile', birthday: 'request.2.birthday', otp: 'otp', password: 'password' },
          onAccepted: showDialog(
            texts('Your account is active. Log in with your new password.', 'သင့်အကောင့်ကို အသုံးပြုနိုင်ပါပြီ။ စကားဝှက်အသစ်ဖြင့် ဝင်ပါ။'),
            'LoginScreen',
          ),
        }),
      },
    ].map((step_data) => ({ step_data })),
  }
}

const changePin = {
  page_id: 'POIUY',
  stepData: [
    page(
      'POIUY',
      { title: texts('Change PIN', 'PIN ပြောင်းမည်'), description: loginPin },
      { page_submit_url: 'adapter/v1/changepin' },
      // The app reads the new PIN from the field of this name.
      [passwordField('password', texts('Old PIN', 'PIN အဟောင်း')), ...newSecret('transactionPin', pin), next],
    ),
    page('POIUY', verify, { page_submit_url: 'adapter/v1/confirmpin' }, [otpField(), confirm]),
  ].map((step_data) => ({ step_data })),
}

const resetPin = page(
  'PSSSK',
  { title: texts('Reset PIN', 'PIN အသစ် သတ်မှတ်မည်'), description: loginPin },
  { page_submit_url: 'adapter/v1/resetpin' },
  [
    payingPin,
    ...newSecret('password', pin),
    field('hidden', 'userIdentifier', texts(''), { responseBindFrom: 'userIdentifier' }),
    save,
  ],
)

const changePassword = page(
  'LSDEW',
  { title: texts('Change password', 'စကားဝှက် ပြောင်းမည်'), description: loginPassword },
  { ...withoutDialog, page_submit_url: 'adapter/v1/changepassword', page_submit_on_mobile_success_url: 'LoginScreen' },
  [
    passwordField('oldPassword', texts('Old password', 'စကားဝှက်အဟောင်း')),
    ...newSecret('password', password, passwordField),
    save,
  ],
)

const changeTransactionPin = page(
  'SM25D',
  { title: texts('Change transaction PIN', 'ငွေလွှဲ PIN ပြောင်းမည်'), description: paymentPin },
  { ...withoutDialog, page_submit_url: 'users/changeTransactionPIN', page_submit_on_success_url: '/app/dashboard' },
  [
    pinField('oldTransactionPin', texts('Old transaction PIN', 'ငွေလွှဲ PIN အဟောင်း')),
    ...newSecret('transactionPin', transactionPin),
    save,
  ],
)

const activateDevice = page(
  'O1T9P',
  { title: texts('Activate device', 'ဖုန်းကို အတည်ပြုမည်') },
  { page_submit_url: 'adapter/v1/activatedevice' },
  [
    field(
      'label',
      'reason',
      texts('Confirm with your transaction PIN that this phone is yours', 'ဤဖုန်းသည် သင့်ဖုန်းဖြစ်ကြောင်း ငွေလွှဲ PIN ဖြင့် အတည်ပြုပါ'),
    ),
    payingPin,
    confirm,
  ],
)

export const credentialPages = [
  recovery('UTVPR', texts('Forgot password?', 'စကားဝှက်မေ့လား'), password, loginPassword, passwordField),
  recovery('UTTQS', texts('Forgot PIN?', 'PIN မေ့လား'), pin, loginPin),
  activation('GBIN2'),
  activation('QOATM'),
  changePin,
  resetPin,
  changePassword,
  changeTransactionPin,
  activateDevice,
]

const firstAnswer = field('text', 'answer1', texts('First answer', 'ပထမ အဖြေ'), required)
const secondAnswer = field('text', 'answer2', texts('Second answer', 'ဒုတိယ အဖြေ'), required)

const resetTitle = texts('Reset transaction PIN', 'ငွေလွှဲ PIN အသစ် သတ်မှတ်မည်')
const resetTransactionPin = [
  {
    ...page(
      'G9QMQ',
      { title: resetTitle, description: texts('First answer your questions', 'သင့်မေးခွန်းများကို ဦးစွာ ဖြေပါ') },
      { ...withoutDialog, page_submit_url: 'users/verifySecurityQuestion' },
      [field('label', 'question1', texts('')), firstAnswer, field('label', 'question2', texts('')), secondAnswer, next],
    ),
    /** Where the app finds the questions. */
    url: 'users/getSecurityQuestion',
  },
  page(
    'G9QMQ',
    { title: resetTitle, description: paymentPin },
    {
      ...withoutDialog,
      page_submit_url: 'users/resetTransactionPIN',
      page_submit_on_mobile_success_url: '/app/dashboard',
    },
    [...newSecret('transactionPin', transactionPin), save],
  ),
]

const choose = (name: keyof typeof securityQuestions, label: Texts) =>
  field('select', name, label, {
    ...required,
    options: Object.entries(securityQuestions[name]).map(([value, words]) => ({ value, label: words })),
  })

const questionsTitle = texts('Security questions', 'လုံခြုံရေး မေးခွန်းများ')
const resetQuestions = [
  page('EQH1V', { title: questionsTitle }, undefined, [
    choose('question1', texts('First question', 'ပထမ မေးခွန်း')),
    firstAnswer,
    next,
  ]),
  page('EQH1V', { title: questionsTitle }, { ...withoutDialog, page_submit_url: 'users/resetSecurityQuestion' }, [
    choose('question2', texts('Second question', 'ဒုတိယ မေးခွန်း')),
    secondAnswer,
    save,
  ]),
]

export const credentialLists = {
  G9QMQ: resetTransactionPin.map((step_data) => ({ step_data })),
  EQH1V: resetQuestions.map((step_data) => ({ step_data })),
}
