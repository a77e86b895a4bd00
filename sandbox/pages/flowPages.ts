import { amount, field, mobileField, otpField, passwordField, pinField, required, texts } from '../data/fields.ts'
import type { Field, Texts } from '../data/fields.ts'
import { fromAnswer, goTo, isGreater, isTrue, rules, runRule, showDialog, testNext } from './rules.ts'

/** The title may be a key of the text table. */
export const step = (
  page_title: Texts | string,
  fields: readonly Field[],
  more: Readonly<Record<string, unknown>> = {},
) => ({
  page_title,
  page_field_configuration: fields.map((one) => ({ row: [one] })),
  ...more,
})

/** Asks for the OTP. */
export const otpStep = (fields: readonly Field[], more: Readonly<Record<string, unknown>>) =>
  step('common.twoFAAuth', fields, {
    page_description: texts('Enter the code that we sent to you', 'ပို့ထားသော ကုဒ်ကို ရိုက်ထည့်ပါ'),
    ...more,
  })

type Flow = Readonly<{ page_id: string; page_title: Texts; onLoadAPICall?: object }>

export const flow = (described: Flow, ...steps: readonly ReturnType<typeof step>[]) => ({
  ...described,
  stepData: steps.map((one, index) => ({ step_data: { ...one, page_id: `${described.page_id}-${index + 1}` } })),
})

const button = (name: string, en: string, mm: string) => field('button', name, texts(en, mm))
const next = button('next', 'Next', 'ရှေ့သို့')
const mobile = mobileField('mobile')
const pin = pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN'))
/** The bank recognises a repeated payment by this id. */
const requestId = field('hidden', 'requestTransactionId', texts(''), { responseBindFrom: 'requestTransactionId' })

const line = (label: Texts, responseBindFrom: string, isHighLight = false) => ({ label, responseBindFrom, isHighLight })
const transactionId = texts('Transaction ID', 'လုပ်ငန်းစဉ် အမှတ်')
const preview = (name: string, headerTitle: Texts, dataList: readonly object[], editedIn?: number) =>
  field('preview_details', name, texts(''), {
    headerTitle,
    dataList,
    ...(editedIn && { editable: { enabled: true, steps: String(editedIn) } }),
  })

export const total = (responseBindFrom: string, label = texts('Total', 'စုစုပေါင်း')) =>
  field('amount-with-word', 'total', label, {
    responseBindFrom,
    showCurrency: true,
    displayInString: true,
    isHighLight: true,
  })

/** Makes a step the receipt of the payment in the step `paidIn`, so that Back doesn't return there. */
export const receiptHead = (paidIn: number) =>
  field('header', 'head', texts(''), {
    type: '2',
    statusBindFrom: `response.${paidIn}.1.data.status`,
    image: { onSuccess: { default: true } },
  })
export const homeButton = field('button', 'home', texts('Back to home', 'ပင်မသို့ ပြန်သွားမည်'), {
  isRedirect: true,
  onClickScreenName: 'DashboardScreen',
})

const trip = texts('Trip', 'ခရီးစဉ်')
const traveller = texts('Traveller', 'ခရီးသည်')
const seats = texts('Seats', 'ထိုင်ခုံ')
/** All buses leave from here. */
export const start = texts('Yangon', 'ရန်ကုန်')
export const destinations = { MANDALAY: texts('Mandalay', 'မန္တလေး'), BAGAN: texts('Bagan', 'ပုဂံ') }
const tripTo = ({ locale: { en, mm } }: Texts) => texts(`${start.locale.en} – ${en}`, `${start.locale.mm} – ${mm}`)
export const trips = { MANDALAY: tripTo(destinations.MANDALAY), BAGAN: tripTo(destinations.BAGAN) }

const day = texts('Leaves', 'ထွက်ခွာမည်')
const departure = (responseBindFrom: string) => ({
  ...line(day, responseBindFrom),
  displayAsDate: { enabled: true, format: 'DD MMM YYYY, HH:mm' },
})

type TicketPaths = Readonly<Record<'trip' | 'leaves' | 'seats' | 'traveller' | 'number' | 'amount', string>>

/** The details of a ticket, and the amount that was paid. */
export const ticketFields = (paths: TicketPaths) => [
  preview('about', texts('Ticket', 'လက်မှတ်'), [
    line(trip, paths.trip, true),
    departure(paths.leaves),
    line(seats, paths.seats),
    line(traveller, paths.traveller),
    line(texts('Ticket number', 'လက်မှတ်နံပါတ်'), paths.number),
  ]),
  total(paths.amount, texts('Paid', 'ပေးချေပြီး')),
]

const busTickets = flow(
  {
    page_id: 'FLW01',
    page_title: texts('Bus tickets', 'ကားလက်မှတ်'),
    onLoadAPICall: { enabled: true, config: { url: 'adapter/v1/lasttraveller', method: 'POST', request: [] } },
  },
  step(
    texts('Choose a trip', 'ခရီးစဉ် ရွေးပါ'),
    [
      field('radio', 'trip', trip, {
        ...required,
        options: Object.entries(trips).map(([value, label]) => ({ value, label })),
      }),
      next,
    ],
    rules({
      path: 'busseats',
      request: { trip: 'trip' },
      onAccepted: testNext(2),
      more: [isGreater('data.free', '0', goTo(2), goTo(5))],
    }),
  ),
  step(texts('Choose your seats', 'ထိုင်ခုံ ရွေးပါ'), [
    field('text', 'traveller', traveller, { ...required, responseBindFrom: 'loadResponse.data.traveller' }),
    field('quantity', 'seats', seats, {
      quantity: { label: seats, minQuantity: 1, maxQuantity: 5 },
      amount: { label: texts('Price (Ks)', 'ဈေးနှုန်း (ကျပ်)'), responseBindFrom: 'response.1.1.data.price' },
      responseBindIn: 'amount',
    }),
    field('hidden', 'amount', texts('')),
    next,
  ]),
  step(
    texts('Check and pay', 'စစ်ဆေးပြီး ငွေပေးချေပါ'),
    [
      requestId,
      preview(
        'order',
        texts('Your tickets', 'သင့်လက်မှတ်များ'),
        [
          line(trip, 'request.1.tripLabel'),
          departure('response.1.1.data.leaves'),
          line(traveller, 'request.2.traveller'),
          line(seats, 'request.2.seats', true),
        ],
        2,
      ),
      total('request.2.amount'),
      pin,
      button('pay', 'Pay', 'ငွေပေးချေမည်'),
    ],
    {
      page_submit_configuration: {
        progressDialog: { enabled: true, message: texts('Buying your tickets', 'သင့်လက်မှတ်များကို ဝယ်နေသည်') },
      },
      ...rules({
        path: 'buytickets',
        request: {
          trip: 'request.1.trip',
          traveller: 'request.2.traveller',
          seats: 'request.2.seats',
          amount: 'request.2.amount',
          transactionPin: 'transactionPin',
          requestTransactionId: 'requestTransactionId',
        },
        onAccepted: goTo(4),
      }),
    },
  ),
  step(texts('Your ticket', 'သင့်လက်မှတ်'), [
    receiptHead(3),
    ...ticketFields({
      trip: 'request.1.tripLabel',
      leaves: 'response.1.1.data.leaves',
      seats: 'request.2.seats',
      traveller: 'request.2.traveller',
      number: 'response.3.1.data.transactionId',
      amount: 'request.2.amount',
    }),
    field('label', 'advice', texts('Show this ticket on the bus', 'ဤလက်မှတ်ကို ဘတ်စ်ကားပေါ်တွင် ပြပါ')),
    homeButton,
  ]),
  step(
    texts('Waiting list', 'စောင့်ဆိုင်းစာရင်း'),
    [
      field(
        'label',
        'full',
        texts(
          'This bus is full. We tell you as soon as a seat is free.',
          'ဤဘတ်စ်ကားတွင် နေရာပြည့်နေပါသည်။ ထိုင်ခုံ လွတ်သည်နှင့် အကြောင်းကြားပါမည်။',
        ),
      ),
      mobile,
      button('wait', 'Put me on the list', 'စာရင်းသွင်းပါ'),
    ],
    rules({
      path: 'waitinglist',
      request: { trip: 'request.1.trip', mobile: 'mobile' },
      onAccepted: showDialog(texts('You are on the list.', 'စာရင်းသွင်းပြီးပါပြီ။'), 'DashboardScreen'),
    }),
  ),
)

/** A message opens this page, and contains only the id of the request. */
const paymentRequest = flow(
  {
    page_id: 'FLW03',
    page_title: texts('Payment request', 'ငွေတောင်းခံလွှာ'),
    onLoadAPICall: {
      enabled: true,
      config: {
        url: 'adapter/v1/paymentrequest',
        method: 'POST',
        request: [{ key: 'requestId', value: 'previousData.requestId' }],
      },
    },
  },
  step(
    texts('Payment request', 'ငွေတောင်းခံလွှာ'),
    [
      requestId,
      preview('asked', texts('A shop asks for money', 'ဆိုင်မှ ငွေတောင်းခံနေသည်'), [
        line(texts('To', 'သို့'), 'loadResponse.data.name'),
      ]),
      total('loadResponse.data.amount'),
      field('hidden', 'amount', texts(''), { responseBindFrom: 'loadResponse.data.amount' }),
      pin,
      button('pay', 'Pay', 'ငွေပေးချေမည်'),
    ],
    {
      isModalScreen: true,
      ...rules({
        path: 'payrequest',
        request: {
          requestId: 'previousData.requestId',
          amount: 'amount',
          transactionPin: 'transactionPin',
          requestTransactionId: 'requestTransactionId',
        },
        onAccepted: goTo(2),
      }),
    },
  ),
  step(texts('Paid', 'ပေးချေပြီး'), [
    receiptHead(1),
    preview('paid', texts('Payment', 'ငွေပေးချေမှု'), [
      line(texts('To', 'သို့'), 'loadResponse.data.name'),
      line(transactionId, 'response.1.1.data.transactionId'),
    ]),
    total('loadResponse.data.amount', texts('Paid', 'ပေးချေပြီး')),
    homeButton,
  ]),
)

const cashInTitle = texts('Cash in', 'ငွေသွင်း')
const customer = [
  line(texts('Customer', 'ဖောက်သည်'), 'response.1.1.data.name'),
  line(texts('Mobile number', 'ဖုန်းနံပါတ်'), 'request.1.mobile'),
]

/** An agent takes cash, and checks it against the last step. */
const cashIn = flow(
  { page_id: 'FLW05', page_title: cashInTitle },
  step(
    cashInTitle,
    [mobile, amount, next],
    rules({ path: 'checkNumber', request: { mobile: 'mobile' }, onAccepted: goTo(2) }),
  ),
  step(
    texts('Confirm', 'အတည်ပြုပါ'),
    [
      requestId,
      preview('order', cashInTitle, customer, 1),
      total('request.1.amount'),
      pin,
      button('pay', 'Pay', 'ငွေပေးချေမည်'),
    ],
    rules({
      path: 'cashin',
      request: {
        mobile: 'request.1.mobile',
        amount: 'request.1.amount',
        transactionPin: 'transactionPin',
        requestTransactionId: 'requestTransactionId',
      },
      onAccepted: goTo(3),
    }),
  ),
  step(cashInTitle, [
    receiptHead(2),
    total('request.1.amount', texts('Paid in', 'သွင်းပြီး')),
    preview('done', cashInTitle, [...customer, line(transactionId, 'response.2.1.data.transactionId')]),
    homeButton,
  ]),
)

const loan = flow(
  {
    page_id: 'LOAN',
    page_title: texts('Loan', 'ချေးငွေ'),
    onLoadAPICall: {
      enabled: true,
      config: {
        url: 'adapter/v1/lending',
        method: 'POST',
        request: [],
        conditions: [
          isTrue(
            'data.isOpen',
            goTo(1),
            showDialog(texts('We lend no money today.', 'ယနေ့ ငွေမချေးပါ။'), 'DashboardScreen', 'common.close'),
          ),
        ],
      },
    },
  },
  step(
    texts('Loan', 'ချေးငွေ'),
    [amount, button('apply', 'Apply', 'လျှောက်ထားမည်')],
    rules({
      path: 'loan',
      request: { amount: 'amount' },
      onAccepted: showDialog(
        texts('We have your request, and call you within two days.', 'သင့်လျှောက်လွှာကို လက်ခံရရှိပြီး နှစ်ရက်အတွင်း ဖုန်းဆက်ပါမည်။'),
        'DashboardScreen',
      ),
    }),
  ),
)

const register = flow(
  { page_id: 'L2Q33', page_title: texts('Register', 'စာရင်းသွင်းမည်') },
  step(
    texts('Register', 'စာရင်းသွင်းမည်'),
    [mobile, next],
    rules(
      {
        path: 'login',
        request: { grantType: { value: 'client_credentials', useAsDefault: true } },
        header: { authorization: { useBasicToken: true } },
        onAccepted: runRule(2),
      },
      { path: 'registrationotp', request: { mobile: 'mobile' }, onAccepted: goTo(2) },
    ),
  ),
  otpStep(
    [otpField('adapter/v1/resendregistrationotp'), next],
    rules({
      path: 'verifyregistrationotp',
      request: { otp: 'otp', transactionId: fromAnswer(1, 2, 'data.transactionId') },
      onAccepted: goTo(3),
    }),
  ),
  step(
    texts('About you', 'သင့်အကြောင်း'),
    [
      field('text', 'name', texts('Name', 'အမည်'), required),
      passwordField('password', texts('New password', 'စကားဝှက်အသစ်')),
      pinField('transactionPin', texts('Transaction PIN', 'ငွေလွှဲ PIN')),
      button('register', 'Register', 'စာရင်းသွင်းမည်'),
    ],
    rules({
      path: 'register',
      request: {
        transactionId: fromAnswer(1, 2, 'data.transactionId'),
        name: 'name',
        password: 'password',
        transactionPin: 'transactionPin',
      },
      onAccepted: showDialog(texts('Welcome! You can log in now.', 'ကြိုဆိုပါသည်။ ယခု အကောင့်ဝင်နိုင်ပါပြီ။'), 'LoginScreen'),
    }),
  ),
)

/** Step-by-step services, each with its own rules. */
export const flowPages = [busTickets, paymentRequest, cashIn, loan, register]
