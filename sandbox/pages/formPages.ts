import { field, required, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import { tripPage } from './tripPage.ts'

export const row = (...fields: Field[]) => ({ row: fields })

export const page = (page_id: string, page_title: Texts, ...rows: { row: Field[] }[]) => ({
  page_id,
  page_title,
  page_field_configuration: rows,
  page_submit_configuration: { page_submit_url: 'adapter/v1/submittedForm' },
})

const choice = (value: string, en: string, mm?: string, more = {}) => ({ value, label: texts(en, mm), ...more })
const list = (URL: string, key: string, method = 'GET') => ({
  externalURL: { URL, method, listKey: `data.${key}`, label: 'name', value: 'id' },
})

const region = field('select', 'region', texts('Region', 'တိုင်းဒေသကြီး'), {
  ...required,
  ...list('adapter/v1/regions', 'regions'),
  onChangeURL: 'adapter/v1/townships/',
  setOptionsIn: 'township',
})
const township = field('select', 'township', texts('Township', 'မြို့နယ်'), { ...required, ...list('', 'townships') })
const branch = field('select', 'branch', texts('Branch', 'ဘဏ်ခွဲ'), {
  ...required,
  ...list('adapter/v1/branches', 'branches', 'POST'),
})
const terms = field(
  'terms-condition',
  'terms',
  texts(
    '<p>I accept the <a href="TermsAndConditionScreen">terms and conditions</a></p>',
    '<p><a href="TermsAndConditionScreen">စည်းကမ်းချက်များ</a>ကို လက်ခံပါသည်</p>',
  ),
)

const balances = { URL: 'adapter/v1/getBalance', method: 'POST' }
const wallet = { balanceLabel: texts('Balance', 'လက်ကျန်ငွေ'), balanceValue: 'unusedValueMajor', extrernalId: 'EMONEY' }
const wallets = field('wallet-widget', 'wallets', texts('Wallets', 'ပိုက်ဆံအိတ်များ'), {
  externalURL: balances,
  from: { ...wallet, label: texts('From', 'မှ'), type: '0', value: texts('Main Wallet', 'ပင်မ ပိုက်ဆံအိတ်') },
  to: {
    ...wallet,
    extrernalId: 'VIDIV',
    label: texts('To', 'သို့'),
    type: '1',
    name: 'toWallet',
    externalURL: {
      ...balances,
      listkey: 'data.balanceData',
      label: 'pouchExternalId',
      value: 'pouchExternalId',
      isFromLanguageConstant: 'wallet.',
    },
  },
})
const exchange = field('text-conversion', 'exchangeAmount', texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), {
  ...required,
  type: 'number',
  isGetFromBalanceReducer: 'EMONEY',
  minMaxBindFrom: true,
  minLength: '1000',
  maxLength: '250000',
  separator: '=',
  conversionURL: 'conversion',
  // A fee of 2 %.
  convertingValue: '0.98',
  hiddenFieldName: 'paidOut',
})
const code = field('otp', 'otp', texts('Code', 'ကုဒ်'), {
  ...required,
  type: 'number',
  maxLength: '6',
  isDirectSubmit: true,
})

const typed = { grouping: { enabled: true, groupId: 'typed', groupClass: 'py-6' } }
const chosen = { grouping: { enabled: true, groupId: 'chosen', groupClass: 'py-6' } }
const speeds = [choice('fast', 'Delivery', 'အိမ်အရောက်'), choice('slow', 'At the branch', 'ဘဏ်ခွဲတွင်')]
const inGroup = (grouping: object, { input_type, options }: Field): Field => ({
  input_type,
  options: { ...options, ...grouping },
})

/** Each type of field that the app draws, once. */
const everyType = page(
  'FLD01',
  texts('Every field', 'အကွက်အားလုံး'),
  ...[
    field('label', 'greeting', texts('Fill in what you like', 'ကြိုက်ရာ ဖြည့်ပါ'), {
      className: 'borderBottomWidth:1.5px,borderColor:#B0B0B0',
    }),
    field('text', 'name', texts('Name', 'အမည်'), { helpText: texts('As on your card', 'ကတ်ပေါ်ရှိအတိုင်း') }),
    field('textarea', 'remarks', texts('Note', 'မှတ်ချက်'), { placeHolder: texts('What is it for?', 'ဘာအတွက်လဲ') }),
    { ...code, options: { ...code.options, isDirectSubmit: false, required: false, isShowHideMethod: true } },
    field('captcha', 'captcha', texts('Type what you see', 'မြင်ရသည့်အတိုင်း ရိုက်ပါ'), { maxLength: '6' }),
    exchange,
  ].map((one) => row(inGroup(typed, one))),
  ...[
    field('select', 'kind', texts('Kind of card', 'ကတ်အမျိုးအစား'), {
      options: [choice('gold', 'Gold', 'ရွှေ'), choice('silver', 'Silver', 'ငွေ')],
      dialog: { enabled: true, label: texts('Kind of card', 'ကတ်အမျိုးအစား') },
    }),
    field('radio', 'speed', texts('How', 'မည်သို့'), { type: 'tabs', options: speeds, defaultValue: 'slow' }),
    field('radio', 'delivery', texts('Where', 'မည်သည့်နေရာ'), {
      type: 'optionWithImage',
      options: [
        choice('home', 'At home', 'အိမ်တွင်', {
          description: 'Two working days',
          displayAmount: '2,000.00',
          showCurrency: true,
          currencyPosition: 'prefix',
        }),
        choice('bank', 'At the branch', 'ဘဏ်ခွဲတွင်', { description: 'Tomorrow' }),
      ],
    }),
    field('checkbox', 'extras', texts('Extras', 'အပိုများ'), {
      options: [choice('sms', 'SMS', 'SMS'), choice('mail', 'E-mail', 'အီးမေးလ်')],
    }),
    field('checkbox_cashback', 'cashback', texts('Cashback', 'ငွေပြန်အမ်း'), {
      options: [choice('200', 'Ks 200', '၂၀၀ ကျပ်'), choice('500', 'Ks 500', '၅၀၀ ကျပ်')],
    }),
    field('listView', 'offer', texts('Offers', 'ကမ်းလှမ်းချက်များ'), {
      isShowSelected: true,
      options: [choice('travel', 'Travel', 'ခရီးသွား'), choice('food', 'Food', 'အစားအသောက်')],
    }),
    field('datepicker', 'day', texts('Day', 'နေ့'), { displayFormat: 'DD MMM YYYY', allowFutureDate: true }),
    field('timepicker', 'hour', texts('Time', 'အချိန်')),
    field('switch', 'reminder', texts('Remind me', 'သတိပေးပါ')),
    wallets,
    field('link', 'help', texts('Need help?', 'အကူအညီ လိုပါသလား'), { screen_name: 'KitScreen?page_id=help' }),
    terms,
  ].map((one) => row(inGroup(chosen, one))),
  row(field('button', 'next', texts('Next', 'ရှေ့သို့'), { defaultValue: 'next' })),
)

const orderCard = page(
  'FLD02',
  texts('Order a card', 'ကတ်မှာယူမည်'),
  row(
    field('text', 'mobile', texts('Mobile number', 'ဖုန်းနံပါတ်'), {
      ...required,
      type: 'tel',
      maxLength: '11',
      onBlurURL: 'adapter/v1/checkNumber/1',
      blurBindIn: 'owner',
      blurResponseField: 'name',
    }),
  ),
  row(field('text', 'owner', texts('Owner', 'ပိုင်ရှင်'), { isDisabled: true })),
  row(
    field('text', 'firstName', texts('First name', 'ပထမအမည်'), required),
    field('text', 'lastName', texts('Last name', 'နောက်ဆုံးအမည်'), required),
  ),
  row(region),
  row(township),
  row(branch),
  row(
    field('datepicker', 'birthday', texts('Birthday', 'မွေးနေ့'), {
      ...required,
      format: 'DD/MM/YYYY',
      displayFormat: 'DD MMM YYYY',
      validateAge: { enabled: true, ageLimit: '18' },
      validationMsg: texts('You must be 18 or older', 'အသက် ၁၈ နှစ် ပြည့်ရပါမည်'),
    }),
  ),
  row(field('text', 'password', texts('Password', 'စကားဝှက်'), { ...required, type: 'password' })),
  row(
    // The app removes "_#2" before it encrypts and sends the fields, so this one is encrypted like the password.
    field('text', 'password_#2', texts('Confirm password', 'စကားဝှက် အတည်ပြုပါ'), {
      ...required,
      type: 'password',
      isCompare: true,
      isMatch: true,
      compareWith: 'password',
    }),
  ),
  row(terms),
  row(field('button', 'next', texts('Order', 'မှာယူမည်'), { defaultValue: 'order' })),
)

const answerRequest = page(
  'FLD03',
  texts('Answer a request', 'တောင်းဆိုမှုကို ဖြေကြားမည်'),
  row(field('text', 'remarks', texts('Note', 'မှတ်ချက်'))),
  row(
    field('button', 'decision', texts('Reject', 'ငြင်းပယ်မည်'), { defaultValue: 'reject' }),
    field('button', 'decision', texts('Approve', 'အတည်ပြုမည်'), { defaultValue: 'approve' }),
  ),
)

const changeMoney = page(
  'FLD04',
  texts('Change money', 'ငွေလဲမည်'),
  row(exchange),
  row(field('hidden', 'paidOut', texts('Paid out'))),
  row(wallets),
  row(field('button', 'next', texts('Change', 'လဲမည်'), { defaultValue: 'change' })),
)

const confirm = page(
  'FLD05',
  texts('Confirm', 'အတည်ပြုမည်'),
  row(code),
  row(field('button', 'next', texts('Confirm', 'အတည်ပြုမည်'), { defaultValue: 'confirm' })),
)

const usual = { enabled: true, default: true }
const details = [
  { label: texts('To', 'သို့'), value: 'name', display: 'Min Thu' },
  { label: texts('Amount', 'ငွေပမာဏ'), value: 'amount', display: '5,000.00', isHighLight: true },
  { label: texts('Note', 'မှတ်ချက်'), value: 'remarks' },
]
/** For agents' devices with a printer of their own. */
const paperLines = [
  { label: texts('To', 'သို့'), value: 'data.name' },
  { label: texts('Amount (Ks)', 'ငွေပမာဏ (ကျပ်)'), value: 'data.total', isAmount: { enabled: true, decimalPoints: '2' } },
  { label: texts('Date', 'ရက်စွဲ'), value: 'data.lastTrip', isDateFormat: true },
  { label: texts('Terminal', 'စက်အမှတ်'), responseBindFromPOS: true },
  { label: texts('Thank you', 'ကျေးဇူးတင်ပါသည်') },
]
const receipt = page(
  'FLD06',
  texts('Receipt', 'ပြေစာ'),
  row(field('image', 'badge', texts(''), { logo: { default: true, url: 'badge-verified' } })),
  row(field('header', 'head', texts(''), { type: '1', title: { onConfirm: usual }, image: { onConfirm: usual } })),
  row(field('transaction-details', 'details', texts(''), { details })),
  row(
    field('utilities', 'utilities', texts(''), {
      isPrint: { enabled: true, deviceType: 'Auto', displayLogo: true, details: paperLines },
      isShare: true,
      isDownload: { enabled: true, options: { isImage: usual, isPDF: usual } },
    }),
  ),
)

const packs = [choice('week', 'A week', 'တစ်ပတ်'), choice('month', 'A month', 'တစ်လ')]
const buyPack = page(
  'FLD08',
  texts('Buy a pack', 'ပက်ကေ့ချ် ဝယ်မည်'),
  row(
    field('select', 'pack', texts('Pack', 'ပက်ကေ့ချ်'), {
      ...required,
      options: packs,
      onChangeURL: 'adapter/v1/packPrices/',
      changeBindIn: 'amount',
      changeResponseField: 'data.price',
    }),
  ),
  row(field('text', 'amount', texts('Price (Ks)', 'ဈေးနှုန်း (ကျပ်)'), { isDisabled: true })),
  row(field('button', 'next', texts('Buy', 'ဝယ်မည်'), { defaultValue: 'buy' })),
)

/** Pages to try all fields. The bank only returns the data that it has received. */
export const formPages = [everyType, orderCard, answerRequest, changeMoney, confirm, receipt, tripPage, buyPack]
