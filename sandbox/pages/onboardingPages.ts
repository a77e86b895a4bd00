import { field, mobileField, otpField, passwordField, pinField, required, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import { kycFields } from '../data/kycFields.ts'

type Submit = Readonly<{
  page_submit_url?: string
  page_submit_on_mobile_success_url?: string
  isDialog?: boolean
  forward_request?: object
}>

const page = (page_id: string, title: Texts, description: Texts, submit: Submit, ...fields: readonly Field[]) => ({
  page_id,
  page_title: title,
  page_description: description,
  page_field_configuration: fields.map((one) => ({ row: [one] })),
  page_submit_configuration: submit,
})

const flow = (page_id: string, ...steps: readonly object[]) => ({
  page_id,
  stepData: steps.map((step_data) => ({ step_data })),
})

/** The type of account that all of these pages open. */
const { operatingEntityID } = kycFields

const entity = field('hidden', 'operatingEntityID', texts(''), { defaultValue: operatingEntityID })
const next = field('button', 'next', texts('Next', 'ရှေ့သို့'))
const confirm = field('button', 'confirm', texts('Confirm', 'အတည်ပြုမည်'))

const create = texts('Create account', 'အကောင့် ဖွင့်မည်')
const otpIsSent = texts('We send a code to your phone', 'သင့်ဖုန်းသို့ ကုဒ် ပို့ပေးပါမည်')
const verify = texts('Verify Code', 'ကုဒ် အတည်ပြုပါ')
const enterOtp = texts('Enter the code that we sent to you', 'ပို့ထားသော ကုဒ်ကို ရိုက်ထည့်ပါ')
const secrets = texts('Password and PIN', 'စကားဝှက်နှင့် PIN')
const purpose = texts(
  'You log in with the password, and pay with the PIN',
  'စကားဝှက်ဖြင့် အကောင့်သို့ ဝင်ပြီး PIN ဖြင့် ငွေပေးချေရပါမည်',
)

const newSecrets = [
  passwordField('password', texts('New password', 'စကားဝှက်အသစ်')),
  pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN')),
]
const code = otpField('adapter/v1/resendregistrationotp')
const fullName = field('text', 'name', texts('Name', 'အမည်'), required)

/** Phone number, OTP, password and PIN. The form that follows asks for the rest. */
const register = flow(
  '6YWL8',
  page(
    '6YWL8',
    create,
    otpIsSent,
    { page_submit_url: 'adapter/v1/registrationotp' },
    mobileField('userIdentifier'),
    entity,
    next,
  ),
  page('6YWL8', verify, enterOtp, { page_submit_url: 'adapter/v1/verifyregistrationotp' }, code, next),
  page(
    '6YWL8',
    secrets,
    purpose,
    { page_submit_url: '/', page_submit_on_mobile_success_url: 'OnBoardScreen?type=2' },
    ...newSecrets,
    next,
  ),
)

/** The template of a new account. The app loads it, and fills in the phone number. */
const fetch_url = 'cms/v1/default_account_template'

const signUp = flow(
  '6YWL5',
  {
    ...page('6YWL5', create, otpIsSent, { page_submit_url: 'adapter/v1/openaccount' }, mobileField('mpin'), next),
    fetch_url,
  },
  page('6YWL5', verify, enterOtp, { page_submit_url: 'adapter/v1/verifyregistrationotp' }, code, next),
  page(
    '6YWL5',
    texts('About you', 'သင့်အကြောင်း'),
    purpose,
    { page_submit_url: 'adapter/v1/completeaccount', page_submit_on_mobile_success_url: 'LoginScreen' },
    fullName,
    ...newSecrets,
    confirm,
  ),
)

const signUpAtOnce = flow(
  'SGNV3',
  {
    ...page(
      'SGNV3',
      create,
      otpIsSent,
      { page_submit_url: 'adapter/v1/openaccount' },
      mobileField('mpin'),
      field('captcha', 'captcha', texts('Type the letters below', 'အောက်ပါ စာလုံးများကို ရိုက်ထည့်ပါ'), {
        ...required,
        maxLength: '4',
      }),
      next,
    ),
    fetch_url,
  },
  page(
    'SGNV3',
    verify,
    enterOtp,
    {
      page_submit_url: 'adapter/v1/completeaccount',
      page_submit_on_mobile_success_url: 'LoginScreen',
      isDialog: true,
    },
    code,
    fullName,
    field('select', 'region', texts('Region', 'တိုင်းဒေသကြီး'), {
      ...required,
      externalURL: { URL: 'adapter/v1/regions', method: 'GET', listKey: 'data.regions', label: 'name', value: 'id' },
    }),
    ...newSecrets,
    confirm,
  ),
)

const registerCustomer = texts('Register customer', 'ဖောက်သည် စာရင်းသွင်း')
const ownNumber = texts("The customer's own number", 'ဖောက်သည်၏ ကိုယ်ပိုင်နံပါတ်')

/** An agent registers a customer who is present. */
const registerByAgent = flow(
  'LJ8C3',
  page('LJ8C3', registerCustomer, ownNumber, {}, mobileField('userIdentifier'), entity, next),
  page(
    'LJ8C3',
    registerCustomer,
    texts('What the customer wants to do with the account', 'ဖောက်သည်က အကောင့်ဖြင့် လုပ်ဆောင်လိုသည်များ'),
    { page_submit_url: '/', page_submit_on_mobile_success_url: 'OnBoardScreen' },
    field('radio', 'kycLevel', texts('Level', 'အဆင့်'), {
      ...required,
      options: [
        { value: 'LKYC', label: texts('Basic', 'အခြေခံ') },
        { value: 'HKYC', label: texts('All services', 'ဝန်ဆောင်မှုအားလုံး') },
      ],
    }),
    next,
  ),
)

/** The customer reads the OTP to the agent. */
const confirmCustomer = page(
  'HVCGN',
  verify,
  texts('The customer has got a code', 'ဖောက်သည်ထံ ကုဒ် ရောက်ပါပြီ'),
  {
    page_submit_url: 'adapter/v1/confirmonboarding',
    page_submit_on_mobile_success_url: 'SuccessFailureScreen',
  },
  otpField('adapter/v1/resendonboardingotp'),
  field('hidden', 'transactionId', texts(''), { responseBindFrom: 'data.transactionId' }),
  confirm,
)

/** Finds out whether the customer already has an account. */
const registerByStaff = page(
  'ONBNR',
  texts('Register', 'စာရင်းသွင်း'),
  ownNumber,
  {
    page_submit_url: 'adapter/v1/getUserAccount',
    page_submit_on_mobile_success_url: 'OnBoardScreen',
    forward_request: {
      enabled: true,
      request: [
        { key: 'userIdentifier', value: 'userIdentifier' },
        { key: 'mobile', value: 'userIdentifier' },
        { key: 'operatingEntityID', value: 'operatingEntityID' },
      ],
    },
  },
  mobileField('userIdentifier'),
  entity,
  next,
)

const updateKyc = texts('Update KYC', 'KYC အပ်ဒိတ်')
const readOnly = (name: string, label: Texts) => field('label', name, label, { labelAlignment: 'left' })

const completeCustomer = {
  ...flow(
    'KYCUP',
    page(
      'KYCUP',
      updateKyc,
      texts('Of an account that is not fully opened', 'အပြည့်အဝ မဖွင့်ရသေးသော အကောင့်အတွက်'),
      { page_submit_url: 'adapter/v1/findcustomer' },
      mobileField('mobile'),
      next,
    ),
    page(
      'KYCUP',
      verify,
      enterOtp,
      { page_submit_url: 'adapter/v1/verifycustomer' },
      otpField('adapter/v1/resendcustomerotp'),
      next,
    ),
    page(
      'KYCUP',
      updateKyc,
      texts('Is this the account?', 'ဤအကောင့် ဟုတ်ပါသလား။'),
      { page_submit_url: '/', page_submit_on_mobile_success_url: 'OnBoardScreen' },
      readOnly('mobile', texts('Mobile number', 'ဖုန်းနံပါတ်')),
      readOnly('operatingEntity', texts('Kind of account', 'အကောင့် အမျိုးအစား')),
      confirm,
    ),
  ),
  operatingEntityID,
}

/** Pages for the registration of new users. */
export const onboardingPages = [
  register,
  signUp,
  signUpAtOnce,
  registerByAgent,
  confirmCustomer,
  registerByStaff,
  completeCustomer,
]
