import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { readFlow } from '@/banking/flow/layout'
import { currentStep } from '@/banking/flow/flow'
import { createForm } from '@/forms/open/createForm'
import { field } from '@/forms/open/samples.testing'
import { goHome, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { stubBank } from '@/network/stubBank.testing'
import type { ApiResponse } from '@/network/types'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { getUserToken, setUserToken } from '@/store/userToken'
import { createService } from './createService'
import { payload } from './samples.testing'

vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  openRoute: vi.fn<typeof openRoute>(),
  goHome: vi.fn<typeof goHome>(),
  isFirstScreen: () => false,
}))

const bank = stubBank()
beforeAll(() => openStore(() => {}))
afterEach(() => {
  closeOverlays()
  AppCache.set({ KEY_IsLogin: false })
})

/** Each step has a field for a name, which is filled with the name of the step before. */
const layout = readFlow({
  stepData: Array.from({ length: 30 }, (_, position) => ({
    step_data: {
      page_id: `S${position}`,
      page_title: `Step ${position + 1}`,
      page_field_configuration: [
        { input_type: 'text', options: { name: 'name', responseBindFrom: `request.${position}.name` } },
      ],
    },
  })),
})

async function open() {
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  const kept = () =>
    Object.entries(service.state.get().kept).map(([position, { page }]) => {
      const { updatedValue = '' } = page.page_field_configuration[0]!.row[0]!.options
      return `${position} ${String(updatedValue)}`.trim()
    })
  return { service, kept, shown: () => currentStep(service.state.get().flow) }
}

test.each([
  ['Tea\\nPaid<LineBreak>5,000', 'Tea Paid 5,000'],
  ['Tea\\<b>nPaid 5,000', 'Tea Paid 5,000'],
  ['common.homeTitle', 'common.homeTitle'],
])("a shop's name %j is the title of a step as one line, and isn't read as a text key", async (shop, title) => {
  const named = readFlow({ stepData: [{ step_data: { page_title: 'previousData.shop' } }] })
  const service = createService(named, { savedData: { shop } }, '0 0')
  service.open()
  await service.begin()
  expect(service.state.get().kept[0]?.page.page_title).toBe(title)
})

test('a step is filled with the latest data when the user goes forward, and stays as it was when they go back', async () => {
  const { service, kept, shown } = await open()
  expect(kept()).toEqual(['0'])
  await service.submit(payload({ name: 'Aye' }))
  await service.submit(payload({ name: 'Min' }))
  expect([shown(), ...kept()]).toEqual([2, '0', '1 Aye', '2 Min'])

  // The user has never submitted the last step, so its form is removed.
  service.back()
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Aye'])
  service.back()
  await service.submit(payload({ name: 'Su' }))
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Su'])
})

test.each([
  ['keeps', {}, ['0', '1']],
  ['clears', { backToClear: true }, ['0']],
])('Back from a submitted step %s what the user has typed there', async (_, options, expected) => {
  const stepData = [{}, options, {}].map((step_data) => ({ step_data }))
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit(payload({}))
  await service.submit(payload({}))
  service.back()
  service.back()
  expect(Object.keys(service.state.get().kept)).toEqual(expected)
})

test.each([
  ['does nothing if there is a Back button', {}, 0],
  ['leads home if there is no Back button', { hideBackButton: true }, 1],
])('the button of the last step %s', async (_, options, left) => {
  vi.mocked(goHome).mockClear()
  const service = createService(readFlow({ stepData: [{ step_data: options }] }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit(payload({}))
  expect(goHome).toHaveBeenCalledTimes(left)
})

test("after an order whose call has no conditions, the user reads the bank's message", async () => {
  const preCheck = { url: 'pay', method: 'POST', request: [{ key: 'id', value: 'state.requestTransactionId' }] }
  const rules = [{ ruleIndex: '1', preCheck }]
  const stepData = [{ step_data: { preCheckValidate: { enabled: true, rules } } }]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0, message: 'Your seat is booked' })
  await service.submit(payload({}))
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: 'Your seat is booked' } }]))
})

/** A step with a call to the bank, and the action after its success. */
const stepWithCall = (OnSuccessAction: object, ...page_field_configuration: readonly object[]) => ({
  step_data: {
    page_field_configuration,
    preCheckValidate: {
      enabled: true,
      rules: [
        {
          ruleIndex: '1',
          preCheck: { url: 'ask', method: 'POST', request: [{ key: 'id', value: 'state.requestTransactionId' }] },
          conditions: [
            {
              responseParam: 'responseCode',
              operator: 'eq',
              conditionValue: '0',
              OnSuccessAction,
            },
          ],
        },
      ],
    },
  },
})

/** Submits a step, and waits for the request. Returns the function that sends the bank's answer. */
async function submitHeld(service: ReturnType<typeof createService>) {
  const { promise, resolve } = Promise.withResolvers<Response>()
  bank.ask.mockReset().mockReturnValue(promise)
  const submitted = service.submit(payload({}))
  await vi.waitUntil(() => bank.ask.mock.calls.length > 0)
  return (answer: object) => {
    resolve(Response.json(answer))
    return submitted
  }
}

const leadingTo = (actionStep: number, ...fields: readonly object[]) =>
  stepWithCall({ type: '1', actionStep: String(actionStep) }, ...fields)

test('a step shows the latest data, even if a later step leads to it', async () => {
  const total = { input_type: 'text', options: { name: 'total', responseBindFrom: 'request.1.amount' } }
  const service = createService(readFlow({ stepData: [leadingTo(3), leadingTo(4, total), leadingTo(2)] }), {}, '0 0')
  service.open()
  await service.begin()
  const shownTotal = async (amount: string) => {
    await service.submit(payload({ amount }))
    await service.submit(payload({}))
    return service.state.get().kept[1]?.page.page_field_configuration[0]?.row[0]?.options.updatedValue
  }
  expect(await shownTotal('500')).toBe('500')
  bank.answer({ responseCode: 1 })
  await service.submit(payload({}))
  bank.answer({ responseCode: 0 })
  service.changeStep('1')
  expect(await shownTotal('700')).toBe('700')
})

const toReceipt = { type: '1', actionStep: '2' }
const toPlainPage = { type: '1', actionStep: '3' }
const toHome = { type: '3', redirection: { redirectScreen: 'DashboardScreen' } }

test.each([
  ['shows the user the result', '0925', toReceipt, ['Bus tickets Successful']],
  ['shows the user the result, even if it leads to a plain page', '0925', toPlainPage, ['Bus tickets Successful']],
  ['shows the user the result, even if it leads home', '0925', toHome, ['Bus tickets Successful']],
  ['shows nothing to another user who has logged in since', '0926', toReceipt, []],
])("a late answer %s, and its token isn't used", async (_, LOGINUSERNAME, action, expected) => {
  AppCache.set({ LOGINUSERNAME: '0925' })
  const receipt = { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } }
  const layout = readFlow({ page_title: 'Bus tickets', stepData: [stepWithCall(action), receipt, {}] })
  const service = createService(layout, {}, '0 0')
  const close = service.open()
  await service.begin()
  const answer = await submitHeld(service)
  close()
  AppCache.set({ LOGINUSERNAME })
  await answer({ responseCode: 0, data: { access_token: 'LATE' } })
  await vi.waitFor(() =>
    expect(overlays.get().map(({ shows }) => 'description' in shows && shows.description)).toEqual(expected),
  )
  expect(getUserToken()).toBe('')
})

test.each([
  ["closes, and then the user's token", undefined, 'Bearer OWN'],
  ['closes after a logout, and then no token', '', ''],
  ["closes after another user has logged in, and then that user's token", 'Bearer OTHER', 'Bearer OTHER'],
])('the app uses the token of a service with its own login until the service %s', async (_, since, expected) => {
  setUserToken('Bearer OWN')
  const services = ['FIRST', 'ABOVE'].map((access_token) => {
    const service = createService(readFlow({ stepData: [leadingTo(1)] }), {}, '0 0')
    return { service, access_token, close: service.open() }
  })
  for (const { service, access_token } of services) {
    await service.begin()
    bank.answer({ responseCode: 0, data: { access_token } })
    await service.submit(payload({}))
    expect(getUserToken()).toBe(`Bearer ${access_token}`)
  }
  if (since !== undefined) setUserToken(since)
  // When the user goes home, all services close at once, in any order.
  services.forEach(({ close }) => close())
  expect(getUserToken()).toBe(expected)
})

/** A service of one step, whose rule sends these values. */
const serviceSending = (request: Readonly<Record<string, string>>, header: object[] = []) => {
  const items = Object.entries(request).map(([key, value]) => ({ key, value, useAsDefault: true }))
  const preCheck = { url: 'login', method: 'POST', request: items, header }
  const rules = [{ ruleIndex: '1', preCheck }]
  return readFlow({ stepData: [{ step_data: { preCheckValidate: { enabled: true, rules } } }] })
}
const ofBuild = [{ key: 'authorization', useBasicToken: true }]
const friend = '09250000002'

test.each([
  ['the user, after their PIN', serviceSending({ pin: '1' }), {}, 'Bearer NEW'],
  ['the user, who is named', serviceSending({ username: '09250000001' }, ofBuild), { mobile: friend }, 'Bearer NEW'],
  ['the app itself', serviceSending({ grantType: 'client_credentials' }, ofBuild), {}, 'Bearer OWN'],
  ['a friend', serviceSending({ mobile: friend }), {}, 'Bearer OWN'],
  ['a friend who was named before', serviceSending({ otp: '123456' }), { mobile: friend }, 'Bearer OWN'],
  [
    'a friend with quotes in the name',
    serviceSending({ otp: '123456' }),
    { name: 'Ko "Tun"', mobile: friend },
    'Bearer OWN',
  ],
  ['a friend whose number is sent without its prefix "09"', serviceSending({ mobile: '250000002' }), {}, 'Bearer OWN'],
])(
  "the token that a rule's call returns for %s replaces the user's token only if it is their own",
  async (_, configured, typed, expected) => {
    AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '09250000001' })
    setUserToken('Bearer OWN')
    const service = createService(configured, {}, '0 0')
    const close = service.open()
    await service.begin()
    bank.answer({ responseCode: 0, data: { access_token: 'NEW' } })
    await service.submit(payload(typed))
    // Screens that open above the service use this token.
    expect(getUserToken()).toBe(expected)
    bank.answer({ responseCode: 0 })
    await service.login.callAPI({ url: 'list' })
    expect(bank.request().headers.get('authorization')).toBe('Bearer NEW')
    close()
    expect(getUserToken()).toBe(expected)
    AppCache.set({ KEY_IsLogin: false })
  },
)

test.each([
  ['a friend', friend, true],
  ['the user', '09250000001', false],
])('when the login of %s (%s) expires in a service, the user stays logged in: %j', async (_, mobile, isStillInside) => {
  AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '09250000001' })
  const service = createService(serviceSending({ mobile }), {}, '0 0')
  const close = service.open()
  await service.begin()
  bank.answer({ responseCode: 0, data: { access_token: 'NEW' } })
  await service.submit(payload({}))
  closeOverlays()
  bank.answer({ responseCode: 1, errCode: '1006' })
  await service.submit(payload({}))
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(isInside()).toBe(isStillInside)
  close()
  AppCache.set({ KEY_IsLogin: false })
})

test("the bank's message about a payment appears after another alert is closed", async () => {
  const message = { type: '2', showMessage: { message: 'You have paid.' } }
  const service = createService(readFlow({ stepData: [{ step_data: {} }] }), {}, '0 0')
  service.open()
  void showAlert({ description: 'Slow network' })
  service.press(message)
  closeOverlays()
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: 'You have paid.' } }]))
})

test.each([
  [
    'as texts by language',
    { locale: { en: 'Closed today', mm: 'ယနေ့ပိတ်' } },
    { locale: { en: 'See you' } },
    'Closed today',
    'See you',
    true,
  ],
  [
    'as keys, with 1 in place of true',
    'common.redPacketExpired',
    'common.cancel',
    '(This packet is already expired)',
    'Cancel',
    1,
  ],
])(
  'a closed service shows the reason and a button, which the bank configures %s',
  async (_, message, title, why, button, enabled) => {
    const buttonConfiguration = { enabled, title, isCancelButton: 'false' }
    const closed = { type: '6', validateDialog: { message, buttonConfiguration } }
    const conditions = [{ responseParam: 'data.isOpen', operator: 'eq', conditionValue: true, OnFailedAction: closed }]
    const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
    const service = createService(readFlow({ onLoadAPICall, stepData: [{ step_data: {} }] }), {}, '0 0')
    service.open()
    void service.begin({ statusCode: 200, responseCode: 0, data: { isOpen: false } })
    await vi.waitFor(() =>
      expect(overlays.get()).toMatchObject([
        { shows: { description: why, positiveText: button, negativeText: undefined } },
      ]),
    )
  },
)

test.each([
  ['nothing if the bank accepts it', { responseCode: 0, message: 'Success' }, []],
  [
    'the reason if the bank refuses it',
    { responseCode: 1, errCode: '-120008' },
    [{ shows: { description: expect.stringContaining('sufficient balance') } }],
  ],
])('when a service opens, a call without an action shows %s', async (_, answer, shown) => {
  const conditions = [{ responseParam: 'responseCode', operator: 'eq', conditionValue: '0' }]
  const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
  const service = createService(readFlow({ onLoadAPICall, stepData: [{ step_data: {} }] }), {}, '0 0')
  service.open()
  await service.begin({ statusCode: 200, ...answer })
  await vi.waitFor(() => expect(overlays.get()).toMatchObject(shown))
})

test.each([
  ['16.8 96.1', '1', { level: 'HKYC', latitude: 16.8 }],
  ['0 0', '2', { level: 'HKYC' }],
])("a rule can read the user's account and their location, which is %s", async (geoLocation, step, sent) => {
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ KycLevel: 'HKYC' }] } }))
  const level = 'getUserAccountData.getUserAccountData.data.UserAccount.0.KycLevel'
  const latitude = 'latestLocation.location.latitude'
  const test = { enabled: true, type: '3', operator: 'eq' }
  const goTo = (actionStep: string) => ({ type: '1', actionStep })
  const request = Object.entries({ level, latitude }).map(([key, path]) => ({ key, value: `state.${path}` }))
  const rules = [
    {
      ruleIndex: '1',
      preCondition: { ...test, responseParam: level, conditionValue: 'HKYC', OnFailedAction: goTo('3') },
      preCheck: { url: 'ask', method: 'POST', request },
      conditions: [
        {
          responseParam: 'responseCode',
          operator: 'eq',
          conditionValue: '0',
          OnSuccessAction: { type: '4', validateRule: { ruleIndex: '2' } },
        },
      ],
    },
    {
      ruleIndex: '2',
      preCondition: {
        ...test,
        responseParam: latitude,
        conditionValue: 16.8,
        isContinueToRule: false,
        OnSuccessAction: goTo('2'),
        OnFailedAction: goTo('3'),
      },
    },
  ]
  const step_data = { preCheckValidate: { enabled: true, rules } }
  const service = createService(readFlow({ stepData: [{ step_data }, {}, {}] }), {}, geoLocation)
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0 })
  await service.submit(payload({}))
  const { data } = (await bank.request().json()) as { data: object }
  expect(data).toEqual({ ...sent, userIdentifier: expect.any(String), timestamp: expect.any(Number) })
  expect(String(currentStep(service.state.get().flow))).toBe(step)
})

test('a payment that is sent again keeps its id while it is in doubt, and gets a new one after a success', async () => {
  const service = createService(
    readFlow({ stepData: [stepWithCall({ type: '2', showMessage: { message: 'Done' } })] }),
    {},
    '0 0',
  )
  service.open()
  await service.begin()
  const send = async (responseCode: number) => {
    bank.answer({ responseCode })
    const submitted = service.submit(payload({ amount: '500' }))
    await vi.waitUntil(() => overlays.get().some(({ kind }) => kind === 'alert'))
    closeOverlays()
    await submitted
    return service.pathContext().state.requestTransactionId
  }
  const [pending, accepted, next] = [await send(2), await send(0), await send(1)]
  expect(accepted).toBe(pending)
  expect(next).not.toBe(pending)
})

test.each([
  ['a PIN', 'first', { id: 'state.requestTransactionId', pin: 'pin' }, 0],
  ['an id alone', 'first', { id: 'state.requestTransactionId' }, 0],
  ['a PIN', 'same', { id: 'state.requestTransactionId', pin: 'pin' }, 1],
  ['a PIN and a check that names its id', 'same', { id: 'state.requestTransactionId', pin: 'pin' }, 1, 'id'],
])(
  'after a payment with %s, a page that leads back to the %s step begins another order',
  async (_, _step, sent, back, checked = 'none') => {
    const goTo = (actionStep: string) => ({ type: '1', actionStep })
    const step = (
      url: string,
      request: Readonly<Record<string, string>>,
      next: string,
      ...fields: readonly object[]
    ) => {
      const items = Object.entries(request).map(([key, value]) => ({ key, value }))
      const preCheckValidate = { enabled: true, rules: [callingRule('1', url, items, goTo(next))] }
      return { step_data: { page_field_configuration: fields, preCheckValidate } }
    }
    const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
    const check = Object.fromEntries(Object.entries(sent).filter(([name]) => name === checked))
    const stepData = [step('check', check, '2'), step('pay', sent, '3', pin), step('next', {}, String(back + 1))]
    const service = createService(readFlow({ stepData }), {}, '0 0')
    service.open()
    await service.begin()
    bank.answer({ responseCode: 0 })
    const order = async () => {
      if (currentStep(service.state.get().flow) === 0) await service.submit(payload({ mobile: '0925', amount: '1500' }))
      await service.submit(payload({ pin: '1357' }))
      const { data } = (await bank.request().json()) as { data: { id: string } }
      await service.submit(payload({}))
      expect(currentStep(service.state.get().flow)).toBe(back)
      return data.id
    }
    expect(await order()).not.toBe(await order())
  },
)

const pinField = { input_type: 'text', options: { name: 'pin', type: 'password' } }
test.each([
  ['their page', [leadingTo(2, pinField), {}]],
  ['a step before the last page', [leadingTo(3), leadingTo(3, pinField), {}]],
  ['a step after the last page', [leadingTo(2), {}, leadingTo(2, pinField)]],
  ['the last page', [leadingTo(2), leadingTo(1, pinField)]],
])(
  'if only large payments need the PIN of %s, a button after a small one leads to another order',
  async (_, stepData) => {
    const service = createService(readFlow({ stepData }), {}, '0 0')
    service.open()
    await service.begin()
    bank.answer({ responseCode: 0 })
    const pay = async () => {
      await service.submit(payload({ amount: '1500' }))
      const { data } = (await bank.request().json()) as { data: { id: string } }
      service.press({ type: '1', actionStep: '1' })
      await vi.waitUntil(() => currentStep(service.state.get().flow) === 0)
      return data.id
    }
    expect(await pay()).not.toBe(await pay())
  },
)

test('after a payment, a button leads to another order, even if the answer to a check before the PIN was lost', async () => {
  const sent = [{ key: 'id', value: 'state.requestTransactionId' }]
  const unlessRefused = { operator: 'ne', conditionValue: '1' }
  const rules = [callingRule('1', 'check', sent, { type: '1', actionStep: '2' }, unlessRefused)]
  const check = { step_data: { preCheckValidate: { enabled: true, rules } } }
  const withPin = [...sent, { key: 'pin', value: 'pin' }]
  const payment = { enabled: true, rules: [callingRule('1', 'pay', withPin, { type: '1', actionStep: '3' })] }
  const pays = { step_data: { page_field_configuration: [pinField], preCheckValidate: payment } }
  const service = createService(readFlow({ stepData: [check, pays, {}] }), {}, '0 0')
  service.open()
  await service.begin()
  const pay = async () => {
    bank.answer({ responseCode: 2 })
    await service.submit(payload({ amount: '1500' }))
    bank.answer({ responseCode: 0 })
    await service.submit(payload({ pin: '1357' }))
    const { data } = (await bank.request().json()) as { data: { id: string } }
    service.press({ type: '1', actionStep: '1' })
    await vi.waitUntil(() => currentStep(service.state.get().flow) === 0)
    return data.id
  }
  expect(await pay()).not.toBe(await pay())
})

test('a payment whose answer was lost keeps its id, even if the bank accepts a check of the next try, and then refuses that', async () => {
  const sent = [{ key: 'id', value: 'state.requestTransactionId' }]
  const rules = [
    callingRule('1', 'check', sent, { type: '4', validateRule: { ruleIndex: '2' } }),
    callingRule('2', 'pay', sent, { type: '1', actionStep: '3' }),
  ]
  const step_data = { page_field_configuration: [pinField], preCheckValidate: { enabled: true, rules } }
  const service = createService(readFlow({ stepData: [{}, { step_data }, {}] }), {}, '0 0')
  service.open()
  await service.begin()
  const pay = async (request: object, responseCode: number) => {
    if (currentStep(service.state.get().flow) === 0) await service.submit(payload({ amount: '1500' }))
    bank.ask.mockReset()
    for (const code of [0, responseCode]) bank.ask.mockResolvedValueOnce(Response.json({ responseCode: code }))
    const submitted = service.submit(payload({ ...request }))
    await vi.waitUntil(() => overlays.get().some(({ kind }) => kind === 'alert'))
    closeOverlays()
    await submitted
    const { data } = (await bank.request().json()) as { data: { id: string } }
    return data.id
  }
  const id = await pay({}, 2)
  expect(await pay({ pin: '1357' }, 1)).toBe(id)
  service.press({ type: '1', actionStep: '1' })
  await vi.waitUntil(() => currentStep(service.state.get().flow) === 0)
  expect(await pay({ pin: '1357' }, 1)).toBe(id)
})

test('a payment without a PIN whose answer was lost keeps its id, even if the bank accepts a check after the PIN, and then refuses the order', async () => {
  const sent = [{ key: 'id', value: 'state.requestTransactionId' }]
  const unlessRefused = { operator: 'ne', conditionValue: '1' }
  const stepWith = (rules: readonly object[], ...page_field_configuration: readonly object[]) => ({
    step_data: { page_field_configuration, preCheckValidate: { enabled: true, rules } },
  })
  const paysSmall = stepWith([callingRule('1', 'pay', sent, { type: '1', actionStep: '2' }, unlessRefused)])
  const asksPin = stepWith(
    [
      callingRule('1', 'check', sent, { type: '4', validateRule: { ruleIndex: '2' } }),
      callingRule('2', 'pay', [...sent, { key: 'pin', value: 'pin' }], { type: '1', actionStep: '3' }),
    ],
    pinField,
  )
  const service = createService(readFlow({ stepData: [paysSmall, asksPin, {}] }), {}, '0 0')
  service.open()
  await service.begin()
  const pay = async () => {
    bank.ask.mockReset()
    for (const responseCode of [2, 0, 1]) bank.ask.mockResolvedValueOnce(Response.json({ responseCode }))
    await service.submit(payload({ amount: '1500' }))
    const { data } = (await bank.request().json()) as { data: { id: string } }
    closeOverlays()
    const submitted = service.submit(payload({ pin: '1357' }))
    await vi.waitUntil(() => overlays.get().some(({ kind }) => kind === 'alert'))
    closeOverlays()
    await submitted
    service.press({ type: '1', actionStep: '1' })
    await vi.waitUntil(() => currentStep(service.state.get().flow) === 0)
    return data.id
  }
  expect(await pay()).toBe(await pay())
})

test('after a payment that leads to its own step again, the next one is another order', async () => {
  const sent = Object.entries({ id: 'state.requestTransactionId', pin: 'pin' }).map(([key, value]) => ({ key, value }))
  const rules = [callingRule('1', 'pay', sent, { type: '1', actionStep: '2' })]
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const step_data = { page_field_configuration: [pin], preCheckValidate: { enabled: true, rules } }
  const service = createService(readFlow({ stepData: [{}, { step_data }] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0 })
  await service.submit(payload({ mobile: '0925' }))
  const pay = async () => {
    await service.submit(payload({ amount: '1500', pin: '1357' }))
    const { data } = (await bank.request().json()) as { data: { id: string } }
    return data.id
  }
  expect(await pay()).not.toBe(await pay())
  expect(service.state.get().flow.requests[1]).toMatchObject({ mobile: '0925' })
})

test("an order doesn't contain data of steps that the user has gone back from and then skipped", async () => {
  const condition = (conditionValue: string, actionStep: string) => ({
    responseParam: 'data.to',
    operator: 'eq',
    conditionValue,
    OnSuccessAction: { type: '1', actionStep },
    OnFailedAction: { type: '5', validateCondition: { conditionIndex: '2' } },
  })
  const asks = (request: Record<string, string>, ...conditions: readonly object[]) => {
    const mapped = Object.entries(request).map(([key, value]) => ({ key, value }))
    const rule = { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request: mapped }, conditions }
    return { step_data: { preCheckValidate: { enabled: true, rules: [rule] } } }
  }
  const stepData = [
    asks({}, condition('phone', '2'), condition('address', '3')),
    asks({}, condition('somebody', '4')),
    asks({}, condition('somebody', '4')),
    asks({
      phone: 'request.2.phone',
      owner: 'response.2.1.data.to',
      street: 'request.3.street',
      steps: 'state.submittedSteps',
    }),
  ]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  const send = async (request: Record<string, string>) => {
    bank.answer({ responseCode: 0, data: { to: 'somebody', ...request } })
    await service.submit(payload(request))
  }
  await send({ to: 'phone' })
  await send({ phone: '0911' })
  expect(currentStep(service.state.get().flow)).toBe(3)
  service.back()
  service.back()
  const { form } = service.state.get().kept[1]!
  await send({ to: 'address' })
  await send({ street: 'Main Street' })
  await send({ pin: '1' })
  const { data } = (await bank.request().json()) as { data: object }
  expect(data).toEqual({
    street: 'Main Street',
    steps: [0, 2, 3],
    userIdentifier: expect.any(String),
    timestamp: expect.any(Number),
  })

  // If the user returns to a skipped step, its form is still filled.
  service.back()
  service.back()
  await send({ to: 'phone' })
  expect(service.state.get().kept[1]?.form).toBe(form)
})

test('a search after the PIN step keeps the forms, and the PIN for the order', async () => {
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const service = createService(readFlow({ stepData: [leadingTo(2, pin), leadingTo(2)] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0 })
  await service.submit(payload({ pin: '1234' }))
  const { kept } = service.state.get()
  await service.submit(payload({ meter: 'M1' }))
  expect(service.state.get()).toMatchObject({ kept, flow: { requests: { 1: { pin: '1234' }, 2: { meter: 'M1' } } } })
})

test.each([
  ['amount', "that can't be read", { amount: '-' }, 0],
  ['payment.amount', "that can't be read", { amount: '-' }, 0],
  ['amount', "that the bank's lookup lacks", {}, 0, { isFromResponse: true }],
  ['amount', 'that is the code of a picked offer', { amount: 'MB500', amountData: { value: 'MB500' } }, 1],
])(
  'an order is sent only with an amount that the bank knows: %s %s',
  async (key, _, said, calls, options = { isFromResponse: false }) => {
    const request = [
      { key, value: 'amount', ...options },
      { key: 'id', value: 'state.requestTransactionId' },
    ]
    const rules = [{ ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request } }]
    const stepData = [{ step_data: { page_field_configuration: [], preCheckValidate: { enabled: true, rules } } }]
    const service = createService(readFlow({ stepData }), {}, '0 0')
    service.open()
    await service.begin()
    bank.ask.mockReset()
    bank.answer({ responseCode: 0 })
    await service.submit(payload(said))
    expect(bank.ask).toHaveBeenCalledTimes(calls)
    expect(JSON.stringify(overlays.get()).includes("amount isn't known")).toBe(calls === 0)
  },
)

const orderId = 'state.requestTransactionId'
test.each([
  ['checked the order', { id: orderId }, [pinField]],
  ['checked the order and its amount', { id: orderId, amount: 'price' }, [pinField]],
  ['checked the order, which needs no PIN', { id: orderId }, []],
])('if a call lacks its amount after another one has %s, the user reads one message', async (_, sent, row) => {
  const first = Object.entries(sent).map(([key, value]) => ({ key, value }))
  const paid = Object.entries({ id: orderId, pin: 'pin', amount: 'amount' }).map(([key, value]) => ({ key, value }))
  const rules = [
    callingRule('1', 'first', first, { type: '4', validateRule: { ruleIndex: '2' } }),
    callingRule('2', 'pay', paid, { type: '2', showMessage: { message: 'Paid' } }),
  ]
  const step_data = { page_field_configuration: row, preCheckValidate: { enabled: true, rules } }
  const service = createService(readFlow({ stepData: [{ step_data }] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.ask.mockClear()
  bank.answer({ responseCode: 0 })
  const said: unknown[] = []
  const submitted = service.submit(payload({ pin: '1357', price: '500', amount: '-' })).then(() => true)
  while (!(await Promise.race([submitted, new Promise((wait) => setTimeout(wait, 5))])) || overlays.get().length > 0) {
    said.push(...overlays.get().map(({ shows }) => 'description' in shows && shows.description))
    closeOverlays()
  }
  expect(said.filter(Boolean)).toEqual([expect.stringContaining("The amount isn't known")])
  expect(bank.ask).toHaveBeenCalledOnce()
})

/** A step whose rule has the same action after each answer, also after a pending or lost one. */
const alwaysFollowedBy = (action: object, request: readonly object[] = []) => {
  const actions = { OnSuccessAction: action, OnFailedAction: action }
  const condition = { responseParam: 'responseCode', operator: 'ne', conditionValue: '1', ...actions }
  const rule = { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request }, conditions: [condition] }
  return { step_data: { preCheckValidate: { enabled: true, rules: [rule] } } }
}

test.each([
  [0, 'success', undefined],
  [1, 'failed', 'User account not found'],
  [2, 'pending', undefined],
])('after the response code %i the result page shows: %s, %s', async (responseCode, status, reason) => {
  const redirectScreen = 'SuccessFailureScreen?serviceName=Bus tickets'
  const layout = readFlow({ stepData: [alwaysFollowedBy({ type: '3', redirection: { redirectScreen } })] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode, errCode: '-120029' })
  await service.submit(payload({}))
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status, reason }))
})

test.each([
  [
    'a refusal leads to the receipt, the user also reads why, and then finds the form filled in, but for the PIN',
    1,
    true,
  ],
  ['a success leads to the receipt, the next order has an empty form', 0, false],
])('if %s', async (_, responseCode, isKept) => {
  const receipt = { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } }
  const layout = readFlow({ stepData: [alwaysFollowedBy({ type: '1', actionStep: '2' }), receipt] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  const form = service.state.get().kept[0]?.form
  bank.answer({ responseCode, errCode: '-120029' })
  await service.submit(payload({}))
  expect(service.state.get().flow.backStack.at(-1)).toMatchObject({ position: 1 })
  expect(overlays.get()).toMatchObject(isKept ? [{ shows: { description: 'User account not found' } }] : [])
  const { pinUses } = service.state.get()
  service.changeStep('1')
  expect(service.state.get().kept[0]?.form === form).toBe(isKept)
  expect(service.state.get().pinUses > pinUses).toBe(isKept)
})

test.each([
  ['a refusal that a page only shows as a status', 1, '2'],
  ['a pending answer that leads back to the form', 2, '1'],
])('the user reads the reason of %s', async (_, responseCode, actionStep) => {
  const header = { input_type: 'header', options: { header: { type: '2' } } }
  const status = { step_data: { page_field_configuration: [header] } }
  const service = createService(
    readFlow({ stepData: [alwaysFollowedBy({ type: '1', actionStep }), status] }),
    {},
    '0 0',
  )
  service.open()
  await service.begin()
  bank.answer({ responseCode, errCode: '-120029' })
  await service.submit(payload({}))
  expect(overlays.get()).toMatchObject([{ shows: { description: 'User account not found' } }])
})

test.each([
  ['a receipt', '4'],
  ['the first step', '1'],
])('after a refusal that leads to %s, a step that the user skips this time sends nothing', async (_, actionStep) => {
  const payee = [{ key: 'payee', value: 'request.2.payee' }]
  const receipt = { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } }
  const layout = readFlow({ stepData: [{}, {}, alwaysFollowedBy({ type: '1', actionStep }, payee), receipt] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 1, errCode: '-120029' })
  for (const request of [{}, { payee: '0925' }, {}]) await service.submit(payload(request))
  expect(await bank.request().json()).toMatchObject({ data: { payee: '0925' } })
  const { flow } = service.state.get()
  expect(service.savedDataOf(currentStep(flow))).toHaveProperty('response.3.1.errCode', '-120029')
  for (const next of ['1', '3']) {
    service.press({ type: '1', actionStep: next })
    await new Promise((done) => setTimeout(done))
  }
  await service.submit(payload({}))
  expect(await bank.request().json()).not.toHaveProperty('data.payee')
})

test('after a refusal, whoever chooses their own account pays nobody whom the bank has looked up before', async () => {
  const account = { key: 'to', value: 'data.account', isFromResponse: true, stepIndex: '2', ruleIndex: '1' }
  const way = { input_type: 'radio', options: { name: 'way', options: [{ value: 'own' }, { value: 'other' }] } }
  const stepData = [
    { step_data: { page_field_configuration: [way] } },
    alwaysFollowedBy({ type: '1', actionStep: '3' }),
    alwaysFollowedBy({ type: '1', actionStep: '1' }, [account]),
  ]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit(payload({ way: 'other' }))
  bank.answer({ responseCode: 0, data: { account: 'A-0911' } })
  await service.submit(payload({ payee: '0911' }))
  bank.answer({ responseCode: 1, errCode: '-120029' })
  await service.submit(payload({}))
  expect(await bank.request().json()).toMatchObject({ data: { to: 'A-0911' } })
  expect(currentStep(service.state.get().flow)).toBe(0)
  await service.submit(payload({ way: 'own' }))
  service.press({ type: '1', actionStep: '3' })
  await new Promise((done) => setTimeout(done))
  await service.submit(payload({}))
  expect(await bank.request().json()).not.toHaveProperty('data.to')
})

test('if a refusal for a wrong PIN leads to a page between the PIN and the payment, the user has to type the PIN again', async () => {
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const stepData = [
    { step_data: { page_field_configuration: [pin] } },
    {},
    alwaysFollowedBy({ type: '1', actionStep: '2' }, [{ key: 'pin', value: 'request.1.pin' }]),
  ]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 1, errCode: '-120082' })
  for (const request of [{ pin: '1357' }, {}, {}]) await service.submit(payload(request))
  expect(currentStep(service.state.get().flow)).toBe(0)
})

test('if the call that opens a service finds nothing, its first step opens without a message', async () => {
  const isFound = {
    responseParam: 'responseCode',
    operator: 'eq',
    conditionValue: '0',
    OnSuccessAction: { type: '1', actionStep: '2' },
    OnFailedAction: { type: '1', actionStep: '1' },
  }
  const onLoadAPICall = { enabled: true, config: { url: 'favourites', conditions: [isFound] } }
  const service = createService(readFlow({ stepData: [{}, {}], onLoadAPICall }), {}, '0 0')
  service.open()
  await service.begin({ statusCode: 200, responseCode: 1, errCode: '1107' })
  await new Promise((done) => setTimeout(done))
  expect(currentStep(service.state.get().flow)).toBe(0)
  expect(overlays.get()).toEqual([])
})

test("if the bank refuses a message's request for money, and shows another page, Back leaves the service", async () => {
  const conditions = [
    {
      responseParam: 'responseCode',
      operator: 'eq',
      conditionValue: '0',
      OnFailedAction: { type: '1', actionStep: '2' },
    },
  ]
  const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
  const params = { notificationData: { requestId: 'R1' } }
  const service = createService(readFlow({ onLoadAPICall, stepData: [{}, {}] }), params, '0 0')
  service.open()
  await service.begin({ statusCode: 200, responseCode: 1 } as ApiResponse)
  expect(Object.keys(service.state.get().kept)).toEqual(['1'])
  service.back()
  expect(Object.keys(service.state.get().kept)).toEqual(['1'])
})

test('if the bank accepts an order, but refuses a call of its receipt, the next order has an empty form', async () => {
  const order = alwaysFollowedBy({ type: '1', actionStep: '2' })
  const page_field_configuration = [{ input_type: 'header', options: { type: '2' } }]
  const layout = readFlow({ stepData: [order, { step_data: { ...order.step_data, page_field_configuration } }] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  const form = service.state.get().kept[0]?.form
  bank.answer({ responseCode: 0 })
  await service.submit(payload({ pin: '1234' }))
  bank.answer({ responseCode: 1, errCode: '-120029' })
  await service.submit(payload({}))
  service.changeStep('1')
  expect(service.state.get().kept[0]?.form).not.toBe(form)
  expect(service.state.get().flow.requests).toEqual({})
})

test.each(['DashboardScreen', 'PassbookScreen', 'SuccessFailureScreen?status=0&message=You have paid'])(
  'if a lost answer leads to %s, the user only reads that there is no answer',
  async (redirectScreen) => {
    const layout = readFlow({ stepData: [alwaysFollowedBy({ type: '3', redirection: { redirectScreen } })] })
    const service = createService(layout, {}, '0 0')
    service.open()
    await service.begin()
    vi.mocked(openRoute).mockClear()
    bank.answer('', { status: 504 })
    await service.submit(payload({}))
    await vi.waitFor(() =>
      expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer') } }]),
    )
    expect(JSON.stringify(vi.mocked(openRoute).mock.calls)).not.toMatch(/You have paid|status=0|"status":"(?!pending)/)
  },
)

test.each([
  ['sent again at once', 0],
  ['sent again after going back one step', 1],
])('after a lost answer, a refusal leaves a warning if the payment is %s', async (_, stepsBack) => {
  AppCache.set({ KEY_IsLogin: true })
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const toResult = { type: '3', redirection: { redirectScreen: 'SuccessFailureScreen?serviceName=Bus tickets' } }
  const always = { operator: 'ne', conditionValue: '1', OnFailedAction: toResult }
  const rules = [callingRule('1', 'pay', [{ key: 'pin', value: 'pin' }], toResult, always)]
  const payment = { step_data: { page_field_configuration: [pin], preCheckValidate: { enabled: true, rules } } }
  const service = createService(readFlow({ stepData: [{ step_data: {} }, payment] }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit(payload({ seats: '2' }))
  bank.answer('', { status: 504 })
  await service.submit(payload({ pin: '1357' }))
  closeOverlays()
  for (let count = 0; count < stepsBack; count++) {
    service.back()
    await service.submit(payload({ seats: '2' }))
  }
  bank.answer({ responseCode: 1, errCode: '17' })
  await service.submit(payload({ pin: '1357' }))
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('Check the passbook') } }]),
  )
  closeOverlays()

  // This is another order, which wasn't sent before, so the refusal is its result.
  service.back()
  await service.submit(payload({ seats: '3' }))
  await service.submit(payload({ pin: '1357' }))
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status: 'failed' }))
})

test('if a service pays when it opens, and the next call is refused, the user should look into the passbook', async () => {
  AppCache.set({ KEY_IsLogin: true })
  const named = [{ key: 'id', value: 'state.requestTransactionId' }]
  const rules = [
    callingRule('1', 'pay', named, { type: '4', validateRule: { ruleIndex: '2' } }),
    callingRule('2', 'voucher', [], {}),
  ]
  const stepData = [{ step_data: { preCheckValidate: { enabled: true, rules } } }]
  const conditions = callingRule('', '', [], { type: '4', validateRule: { ruleIndex: '1' } }).conditions
  const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
  const service = createService(readFlow({ onLoadAPICall, stepData }), {}, '0 0')
  service.open()
  bank.ask.mockReset()
  for (const responseCode of [0, 1]) bank.ask.mockResolvedValueOnce(Response.json({ responseCode }))
  void service.begin({ statusCode: 200, responseCode: 0 })
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('Check the passbook') } }]),
  )
})

test('after a payment, a refused voucher whose rule leads to a missing step leaves a warning, too', async () => {
  AppCache.set({ KEY_IsLogin: true })
  const nowhere = { type: '1', actionStep: '9' }
  const rules = [
    callingRule('1', 'pay', [{ key: 'id', value: 'state.requestTransactionId' }], {
      type: '4',
      validateRule: { ruleIndex: '2' },
    }),
    callingRule('2', 'voucher', [], {}, { OnFailedAction: nowhere }),
  ]
  const step_data = { preCheckValidate: { enabled: true, rules } }
  const service = createService(readFlow({ stepData: [{ step_data }] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.ask.mockReset()
  for (const responseCode of [0, 1]) bank.ask.mockResolvedValueOnce(Response.json({ responseCode }))
  await service.submit(payload({}))
  closeOverlays()
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('Check the passbook') } }]),
  )
})

test('if the screen closes between two calls of a step, the user reads that there is no answer', async () => {
  const rule = (ruleIndex: string, OnSuccessAction: object) => ({
    ruleIndex,
    preCheck: { url: `call${ruleIndex}`, method: 'POST' },
    conditions: [{ responseParam: 'responseCode', operator: 'eq', conditionValue: '0', OnSuccessAction }],
  })
  const rules = [rule('1', { type: '4', validateRule: { ruleIndex: '2' } }), rule('2', { type: '1', actionStep: '2' })]
  const service = createService(
    readFlow({ stepData: [{ step_data: { preCheckValidate: { enabled: true, rules } } }, { step_data: {} }] }),
    {},
    '0 0',
  )
  const close = service.open()
  await service.begin()
  const answer = await submitHeld(service)
  close()
  await answer({ responseCode: 0 })
  expect(bank.ask).toHaveBeenCalledOnce()
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer') } }]),
  )
})

test.each([
  [0, 'success'],
  [1, 'failed'],
])(
  'after the response code %i the result page shows "%s", even if the pre-condition of another call leads there',
  async (code, status) => {
    const toNext = { type: '4', validateRule: { ruleIndex: '2' } }
    const pay = {
      ruleIndex: '1',
      preCheck: { url: 'ask', method: 'POST' },
      conditions: [
        {
          responseParam: 'responseCode',
          operator: 'eq',
          conditionValue: '0',
          OnSuccessAction: toNext,
          OnFailedAction: toNext,
        },
      ],
    }
    const redirectScreen = 'SuccessFailureScreen?serviceName=Bus tickets'
    const preCondition = {
      enabled: true,
      responseParam: 'wantsCode',
      operator: 'eq',
      conditionValue: 'yes',
      OnFailedAction: { type: '3', redirection: { redirectScreen } },
    }
    const rules = [pay, { ruleIndex: '2', preCondition, preCheck: { url: 'code', method: 'POST' } }]
    const service = createService(
      readFlow({ stepData: [{ step_data: { preCheckValidate: { enabled: true, rules } } }] }),
      {},
      '0 0',
    )
    service.open()
    await service.begin()
    bank.answer({ responseCode: code })
    await service.submit(payload({}))
    expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status }))
  },
)

test('a message that opens a flow fills visible fields, and hidden ones only with what the lookup has sent', async () => {
  const from = (input_type: string, name: string) => ({
    input_type,
    options: { name, responseBindFrom: `previousData.${name}` },
  })
  const fields = [from('text', 'amount'), from('text', 'note'), from('hidden', 'mobile'), from('hidden', 'requestId')]
  const onLoadAPICall = {
    enabled: true,
    config: { url: 'ask', request: [{ key: 'id', value: 'previousData.requestId' }] },
  }
  const notificationData = { requestId: 'R1', mobile: '09THIEF', amount: '4500\u200B0', note: 'Rice' }
  const service = createService(
    readFlow({ onLoadAPICall, stepData: [leadingTo(1, ...fields)] }),
    { notificationData },
    '0 0',
  )
  expect(service.firstData()).toMatchObject({ previousData: notificationData })
  service.open()
  await service.begin({ statusCode: 200, responseCode: 0 })
  const values = service.state
    .get()
    .kept[0]?.page.page_field_configuration.map(({ row }) => row[0]?.options.updatedValue)
  expect(values).toEqual([undefined, 'Rice', undefined, 'R1'])
  const { state, props } = service.pathContext()
  expect(state.previousData).toEqual({ requestId: 'R1' })
  expect(JSON.stringify(props)).not.toContain('THIEF')
})

/** A rule with a call, and the action after its success. */
const callingRule = (
  ruleIndex: string,
  url: string,
  request: readonly object[],
  OnSuccessAction: object,
  more: object = {},
) => ({
  ruleIndex,
  preCheck: { url, method: 'POST', request },
  conditions: [{ responseParam: 'responseCode', operator: 'eq', conditionValue: '0', OnSuccessAction, ...more }],
})

test('if the user goes back and enters another payee, that one is paid, whichever call has found the first one', async () => {
  const number = [{ key: 'number', value: 'number' }]
  const found = ['1', '2'].map((ruleIndex) => ({
    key: `account${ruleIndex}`,
    value: 'data.account',
    isFromResponse: true,
    stepIndex: '1',
    ruleIndex,
  }))
  const toSecond = { OnFailedAction: { type: '4', validateRule: { ruleIndex: '2' } } }
  const toPayment = { type: '1', actionStep: '2' }
  const steps = [
    [callingRule('1', 'own', number, toPayment, toSecond), callingRule('2', 'other', number, toPayment)],
    [callingRule('1', 'pay', found, { type: '1', actionStep: '3' })],
    [],
  ]
  const stepData = steps.map((rules) => ({ step_data: { preCheckValidate: { enabled: true, rules } } }))
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  const owners: Readonly<Record<string, string>> = { own: '0911', other: '0922' }
  const paid: unknown[] = []
  bank.ask.mockImplementation(async (url, init) => {
    const path = String(url).split('/').at(-1)!
    const { data } = JSON.parse(String(init!.body)) as { data: Record<string, string> }
    if (path === 'pay') paid.push([data.account1, data.account2])
    const isKnown = path === 'pay' || owners[path] === data.number
    return Response.json(isKnown ? { responseCode: 0, data: { account: data.number } } : { responseCode: 1 })
  })
  await service.submit(payload({ number: '0922' }))
  service.back()
  await service.submit(payload({ number: '0911' }))
  await service.submit(payload({}))
  expect(paid).toEqual([['0911', undefined]])
})

test.each([
  ['shows a message', { type: '2', showMessage: { isFromResponse: true } }],
  ['leads to the same step', { type: '1', actionStep: '2' }],
  ['opens a screen from which the user comes back', { type: '3', redirection: { redirectScreen: 'PassbookScreen' } }],
])(
  'after a wrong PIN that a later step has sent, the user has to type it again, if the rule %s',
  async (_, OnFailedAction) => {
    const pin = (input_type: string, responseBindFrom?: string) => ({
      page_field_configuration: [{ input_type, options: { name: 'transactionPin', responseBindFrom } }],
    })
    const always = { operator: 'ne', conditionValue: '0', OnFailedAction }
    const rules = [callingRule('1', 'pay', [{ key: 'pin', value: 'transactionPin' }], OnFailedAction, always)]
    const order = { ...pin('hidden', 'request.1.transactionPin'), preCheckValidate: { enabled: true, rules } }
    const service = createService(readFlow({ stepData: [{ step_data: pin('text') }, { step_data: order }] }), {}, '0 0')
    service.open()
    await service.begin()
    bank.ask.mockReset()
    bank.answer({ responseCode: 1, errCode: '-120083' })
    const type = (transactionPin: string) => service.submit(payload({ transactionPin }))
    const confirm = (transactionPin: string) => service.submit({ ...payload({ transactionPin }), enteredNames: [] })
    await type('1357')
    await confirm('1357')
    if (currentStep(service.state.get().flow) === 1) await confirm('1357')
    expect([currentStep(service.state.get().flow), bank.ask.mock.calls.length]).toEqual([0, 1])
    await type('2468')
    await confirm('2468')
    expect(bank.ask).toHaveBeenCalledTimes(2)
  },
)

test.each([
  ['PIN that is sent with an OTP, the user has to type the PIN again', ['request.1.pin', 'otp'], {}, 0],
  ['OTP that is sent alone, the user types only that again', ['otp'], {}, 1],
  [
    "PIN, the bank's own page for that stays, and Back leads to the PIN",
    ['request.1.pin', 'otp'],
    { type: '1', actionStep: '3' },
    2,
  ],
])('after a wrong %s', async (_, proofs, OnFailedAction, expected) => {
  const page = (url: string, paths: readonly string[], input_type: string, options: object) => {
    const request = paths.map((value) => ({ key: value.split('.').at(-1), value }))
    const rules = [callingRule('1', url, request, { type: '1', actionStep: '2' }, { OnFailedAction })]
    return {
      step_data: {
        page_field_configuration: [{ input_type, options }],
        preCheckValidate: { enabled: true, rules },
      },
    }
  }
  const left = { input_type: 'label', options: { name: 'left', responseBindFrom: 'response.2.1.data.left' } }
  const stepData = [
    page('start', [], 'text', { name: 'pin', type: 'password' }),
    page('pay', proofs, 'otp', { name: 'otp' }),
    { step_data: { page_field_configuration: [left] } },
  ]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0 })
  await service.submit(payload({ pin: '1357' }))
  bank.answer({ responseCode: 1, errCode: '-120082', data: { left: '2 tries' } })
  await service.submit(payload({ otp: '482913' }))
  expect(currentStep(service.state.get().flow)).toBe(expected)
  const ownPage = service.state.get().kept[2]?.page.page_field_configuration
  expect(ownPage?.[0]?.row[0]?.options.defaultValue).toBe(expected === 2 ? '2 tries' : undefined)
  service.back()
  expect(currentStep(service.state.get().flow)).toBe(0)
  bank.answer({ responseCode: 0 })
  await service.submit(payload({ pin: '2468' }))
  expect(currentStep(service.state.get().flow)).toBe(1)
})

/**
 * Fills in the form of each step and submits it. The last step pays. Returns the account and the amount that the bank gets,
 * or nothing if nothing was paid.
 */
async function payInSteps(
  steps: readonly (readonly ReturnType<typeof field>[])[],
  typed: Readonly<Record<string, string>> = {},
  due?: string,
) {
  const names = ['account', 'amount', 'pin']
  const preCheck = { url: 'pay', method: 'POST', request: names.map((name) => ({ key: name, value: name })) }
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'amount', map: 'data.due' }] }
  const paying = readFlow({
    stepData: steps.map((fields, position) => ({
      step_data: {
        page_field_configuration: fields.map((one) => ({ row: [one] })),
        preCheckValidate: { enabled: position === steps.length - 1, rules: [{ ruleIndex: '1', preCheck }] },
      },
    })),
    ...(due && { onLoadAPICall: { enabled: true, config: { url: 'bill', keyMapping } } }),
  })
  const service = createService(paying, { savedData: { account: '987654' } }, '0 0')
  service.open()
  await service.begin(due ? { statusCode: 200, responseCode: 0, errCode: 0, data: { due } } : undefined)
  bank.ask.mockClear()
  for (const position of steps.keys()) {
    const { page } = service.state.get().kept[position]!
    const form = createForm(page, { savedData: service.savedDataOf(position), onSubmit: service.submit })
    form.open()
    for (const [name, value] of Object.entries(typed)) form.find(name)?.set(value)
    await form.submit()
  }
  const [call] = bank.ask.mock.calls
  const { data } = JSON.parse(String(call?.[1]?.body ?? '{}'))
  return data && { account: data.account, amount: data.amount }
}

const pin = field('text', 'pin', { type: 'password', defaultValue: '1234' })
const amount = field('text', 'amount', { defaultValue: '5' })

test('the bank gets the whole number of which a step shows only the end', async () => {
  const stars = { displayAsMask: { enabled: true, lastCharacters: '3' } }
  const [first, second] = ['previousData.account', 'request.1.account'].map((responseBindFrom) =>
    field('label', 'account', { responseBindFrom, ...stars }),
  )
  expect(await payInSteps([[first!], [second!, amount, pin]])).toEqual({ account: '987654', amount: '5' })
})

test("a step pays no bill whose amount is missing in a field that the user can't fill in", async () => {
  const bill = field('text', 'amount', { required: true, isDisabled: true })
  expect(await payInSteps([[field('text', 'account', { defaultValue: '1' }), bill, pin]])).toBeUndefined()
})

test.each(['hidden', 'label', 'text'])(
  'the amount that the user has typed is paid, not the one due, also if a %s field of a later step has it',
  async (type) => {
    const later = field(type, 'amount', { responseBindFrom: 'request.1.amount', isDisabled: true })
    const steps = [[field('text', 'amount')], [later, pin]]
    expect(await payInSteps(steps, { amount: '500' }, '900')).toMatchObject({ amount: '500' })
  },
)

const priceToLoad = { amount: { responseBindFrom: 'loadResponse.data.price' }, responseBindIn: 'amount' }
test.each([
  [[field('hidden', 'amount', { defaultValue: '1000' })], '1000'],
  [[field('quantity', 'tickets', { defaultValue: '2', ...priceToLoad }), field('hidden', 'amount')], '0'],
])("the service's first call gets the amount that the page has, which its answer may replace", (row, sent) => {
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'amount', map: 'data.total' }] }
  const priced = readFlow({
    stepData: [{ step_data: { page_field_configuration: [{ row }] } }],
    onLoadAPICall: { enabled: true, config: { url: 'fee', keyMapping } },
  })
  expect(createService(priced, {}, '0 0').firstData()).toMatchObject({ amount: sent })
})

test.each(['response.1.1.data.price', 'previousData.price', 'loadResponse.data.price'])(
  'no tickets are paid whose price is missing at "%s"',
  async (responseBindFrom) => {
    const tickets = field('quantity', 'tickets', { amount: { responseBindFrom }, responseBindIn: 'amount' })
    expect(
      await payInSteps([[field('text', 'name')], [tickets, field('hidden', 'amount'), pin]], { tickets: '2' }),
    ).toBeUndefined()
  },
)
