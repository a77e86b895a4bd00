import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { readFlow } from '@/banking/flow/layout'
import { currentStep } from '@/banking/flow/flow'
import { goHome, openRoute } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { stubBank } from '@/network/stubBank.testing'
import { actions } from '@/store/actions'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { getUserToken, setUserToken } from '@/store/userToken'
import { createService } from './createService'

vi.mock(import('@/navigation/navigator'), async (original) => ({
  ...(await original()),
  openRoute: vi.fn<typeof openRoute>(),
  goHome: vi.fn<typeof goHome>(),
  isFirstScreen: () => false,
}))

const bank = stubBank()
beforeAll(() => openStore(() => {}))
afterEach(closeOverlays)

/** Each step asks for a name, and begins with what the step before it has sent. */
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

test('only steps that were shown are bound: forward to what is known, back to what they were', async () => {
  const { service, kept, shown } = await open()
  expect(kept()).toEqual(['0'])
  await service.submit({ request: { name: 'Aye' } })
  await service.submit({ request: { name: 'Min' } })
  expect([shown(), ...kept()]).toEqual([2, '0', '1 Aye', '2 Min'])

  // The last step was never sent, and starts afresh.
  service.back()
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Aye'])
  service.back()
  await service.submit({ request: { name: 'Su' } })
  expect([shown(), ...kept()]).toEqual([1, '0', '1 Su'])
})

test.each([
  ['stays, where Back leads on', {}, 0],
  ['leads home, where there is no other way out', { hideBackButton: true }, 1],
])('the button of the last step %s', async (_, options, left) => {
  vi.mocked(goHome).mockClear()
  const service = createService(readFlow({ stepData: [{ step_data: options }] }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit({ request: {} })
  expect(goHome).toHaveBeenCalledTimes(left)
})

test('whoever has ordered by a call on which nothing follows hears what the bank says', async () => {
  const preCheck = { url: 'pay', method: 'POST', request: [{ key: 'id', value: 'state.requestTransactionId' }] }
  const rules = [{ ruleIndex: '1', preCheck }]
  const stepData = [{ step_data: { preCheckValidate: { enabled: true, rules } } }]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0, message: 'Your seat is booked' })
  await service.submit({ request: {} })
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: 'Your seat is booked' } }]))
})

/** A step that asks the bank, and what follows if it says yes. */
const asking = (OnSuccessAction: object, ...page_field_configuration: readonly object[]) => ({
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

/** Submits a step. The bank has heard of it, and answers when it is told to. */
async function submitHeld(service: ReturnType<typeof createService>) {
  const { promise, resolve } = Promise.withResolvers<Response>()
  bank.ask.mockReset().mockReturnValue(promise)
  const submitted = service.submit({ request: {} })
  await vi.waitUntil(() => bank.ask.mock.calls.length > 0)
  return (answer: object) => {
    resolve(Response.json(answer))
    return submitted
  }
}

const leadingTo = (actionStep: number, ...fields: readonly object[]) =>
  asking({ type: '1', actionStep: String(actionStep) }, ...fields)

test('a step shows what is known by now, also if it stands before the one that leads there', async () => {
  const total = { input_type: 'text', options: { name: 'total', responseBindFrom: 'request.1.amount' } }
  const service = createService(readFlow({ stepData: [leadingTo(3), leadingTo(4, total), leadingTo(2)] }), {}, '0 0')
  service.open()
  await service.begin()
  const shownTotal = async (amount: string) => {
    await service.submit({ request: { amount } })
    await service.submit({ request: {} })
    return service.state.get().kept[1]?.page.page_field_configuration[0]?.row[0]?.options.updatedValue
  }
  expect(await shownTotal('500')).toBe('500')
  bank.answer({ responseCode: 1 })
  await service.submit({ request: {} })
  bank.answer({ responseCode: 0 })
  service.changeStep('1')
  expect(await shownTotal('700')).toBe('700')
})

const toReceipt = { type: '1', actionStep: '2' }
const toHome = { type: '3', redirection: { redirectScreen: 'DashboardScreen' } }

test.each([
  ['the user', '0925', toReceipt, ['Bus tickets Successful']],
  ['the user, also if it leads home', '0925', toHome, ['Bus tickets Successful']],
  ['whoever has logged in since, if that is somebody else: nothing', '0926', toReceipt, []],
])('a late answer tells %s how it went, and logs nobody in', async (_, LOGINUSERNAME, action, expected) => {
  AppCache.set({ LOGINUSERNAME: '0925' })
  const receipt = { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } }
  const layout = readFlow({ page_title: 'Bus tickets', stepData: [asking(action), receipt] })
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
  ['closes: the user’s own', undefined, 'Bearer OWN'],
  ['closes after the login has ended: none', '', ''],
  ['closes after somebody else has logged in: theirs', 'Bearer OTHER', 'Bearer OTHER'],
])('a service that logs in for itself has its own token until it %s', async (_, since, expected) => {
  setUserToken('Bearer OWN')
  const services = ['FIRST', 'ABOVE'].map((access_token) => {
    const service = createService(readFlow({ stepData: [leadingTo(1)] }), {}, '0 0')
    return { service, access_token, close: service.open() }
  })
  for (const { service, access_token } of services) {
    await service.begin()
    bank.answer({ responseCode: 0, data: { access_token } })
    await service.submit({ request: {} })
    expect(getUserToken()).toBe(`Bearer ${access_token}`)
  }
  if (since !== undefined) setUserToken(since)
  // On the way home all close at once, in whatever order.
  services.forEach(({ close }) => close())
  expect(getUserToken()).toBe(expected)
})

/** A service of one step, whose rule asks with these values. */
const asksWith = (request: Readonly<Record<string, string>>, header: object[] = []) => {
  const items = Object.entries(request).map(([key, value]) => ({ key, value, useAsDefault: true }))
  const preCheck = { url: 'login', method: 'POST', request: items, header }
  const rules = [{ ruleIndex: '1', preCheck }]
  return readFlow({ stepData: [{ step_data: { preCheckValidate: { enabled: true, rules } } }] })
}
const ofBuild = [{ key: 'authorization', useBasicToken: true }]
const friend = '09250000002'

test.each([
  ['the user, after their PIN', asksWith({ pin: '1' }), {}, 'Bearer NEW'],
  ['the user, who is named', asksWith({ username: '09250000001' }, ofBuild), { mobile: friend }, 'Bearer NEW'],
  ['the app itself', asksWith({ grantType: 'client_credentials' }, ofBuild), {}, 'Bearer OWN'],
  ['a friend', asksWith({ mobile: friend }), {}, 'Bearer OWN'],
  ['a friend who was named before', asksWith({ otp: '123456' }), { mobile: friend }, 'Bearer OWN'],
  ['a friend whose name has quotes', asksWith({ otp: '123456' }), { name: 'Ko "Tun"', mobile: friend }, 'Bearer OWN'],
  ['a friend whose "09" stands before the field', asksWith({ mobile: '250000002' }), {}, 'Bearer OWN'],
])('a login that a rule brings for %s', async (_, configured, typed, expected) => {
  AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '09250000001' })
  setUserToken('Bearer OWN')
  const service = createService(configured, {}, '0 0')
  const close = service.open()
  await service.begin()
  bank.answer({ responseCode: 0, data: { access_token: 'NEW' } })
  await service.submit({ request: typed })
  // Whatever comes up on top asks with the user's own.
  expect(getUserToken()).toBe(expected)
  bank.answer({ responseCode: 0 })
  await service.login.ask({ url: 'list' })
  expect(bank.request().headers.get('authorization')).toBe('Bearer NEW')
  close()
  expect(getUserToken()).toBe(expected)
  AppCache.set({ KEY_IsLogin: false })
})

test.each([
  ['a friend', friend, true],
  ['the user', '09250000001', false],
])('the login of %s that ends in a service', async (_, mobile, isStillInside) => {
  AppCache.set({ KEY_IsLogin: true, LOGINUSERNAME: '09250000001' })
  const service = createService(asksWith({ mobile }), {}, '0 0')
  const close = service.open()
  await service.begin()
  bank.answer({ responseCode: 0, data: { access_token: 'NEW' } })
  await service.submit({ request: {} })
  closeOverlays()
  bank.answer({ responseCode: 1, errCode: '1006' })
  await service.submit({ request: {} })
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(isInside()).toBe(isStillInside)
  close()
  AppCache.set({ KEY_IsLogin: false })
})

test('what the bank says of a payment waits until another alert is closed', async () => {
  const said = { type: '2', showMessage: { message: 'You have paid.' } }
  const service = createService(readFlow({ stepData: [{ step_data: {} }] }), {}, '0 0')
  service.open()
  void showAlert({ description: 'Slow network' })
  service.press(said)
  closeOverlays()
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: 'You have paid.' } }]))
})

test.each([
  [
    'by language',
    { locale: { en: 'Closed today', mm: 'ယနေ့ပိတ်' } },
    { locale: { en: 'See you' } },
    'Closed today',
    'See you',
  ],
  ['as keys', 'common.redPacketExpired', 'common.cancel', '(This packet is already expired)', 'Cancel'],
])('a closed service says why, and what to press, if both are written %s', async (_, message, title, why, button) => {
  const buttonConfiguration = { enabled: true, title }
  const closed = { type: '6', validateDialog: { message, buttonConfiguration } }
  const conditions = [{ responseParam: 'data.isOpen', operator: 'eq', conditionValue: true, OnFailedAction: closed }]
  const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
  const service = createService(readFlow({ onLoadAPICall, stepData: [{ step_data: {} }] }), {}, '0 0')
  service.open()
  void service.begin({ statusCode: 200, responseCode: 0, data: { isOpen: false } })
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description: why, positiveText: button } }]))
})

test.each([
  ['16.8 96.1', '1', { level: 'HKYC', latitude: 16.8 }],
  ['0 0', '2', { level: 'HKYC' }],
])('a rule reads the account of the user and their place, which is %s', async (geoLocation, step, sent) => {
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
  await service.submit({ request: {} })
  const { data } = (await bank.request().json()) as { data: object }
  expect(data).toEqual({ ...sent, userIdentifier: expect.any(String), timestamp: expect.any(Number) })
  expect(String(currentStep(service.state.get().flow))).toBe(step)
})

test('what is sent once more is the same payment as long as nobody knows how it went, and then another one', async () => {
  const service = createService(
    readFlow({ stepData: [asking({ type: '2', showMessage: { message: 'Done' } })] }),
    {},
    '0 0',
  )
  service.open()
  await service.begin()
  const send = async (responseCode: number) => {
    bank.answer({ responseCode })
    const submitted = service.submit({ request: { amount: '500' } })
    await vi.waitUntil(() => overlays.get().some(({ kind }) => kind === 'alert'))
    closeOverlays()
    await submitted
    return service.names().state.requestTransactionId
  }
  const id = service.names().state.requestTransactionId
  expect(await send(2)).toBe(id)
  const next = await send(0)
  expect(next).not.toBe(id)
  expect(await send(1)).toBe(next)
})

test('an order says nothing of a way that the user has gone back from', async () => {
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
    await service.submit({ request })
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

  // What was typed there is there again if the user comes back.
  service.back()
  service.back()
  await send({ to: 'phone' })
  expect(service.state.get().kept[1]?.form).toBe(form)
})

test('a search after the PIN leaves both what was typed and the PIN for the order', async () => {
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const service = createService(readFlow({ stepData: [leadingTo(2, pin), leadingTo(2)] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0 })
  await service.submit({ request: { pin: '1234' } })
  const { kept } = service.state.get()
  await service.submit({ request: { meter: 'M1' } })
  expect(service.state.get()).toMatchObject({ kept, flow: { requests: { 1: { pin: '1234' }, 2: { meter: 'M1' } } } })
})

test('a check before the order that says no leaves the form, and the order its id', async () => {
  const rule = (ruleIndex: string, request: readonly object[], condition: object) => ({
    ruleIndex,
    preCheck: { url: 'ask', method: 'POST', request },
    conditions: [{ responseParam: 'data.isAllowed', operator: 'eq', conditionValue: 'yes', ...condition }],
  })
  const say = (message: string) => ({ type: '2', showMessage: { message } })
  const rules = [
    rule('1', [], {
      OnSuccessAction: { type: '4', validateRule: { ruleIndex: '2' } },
      OnFailedAction: say('Too much for today'),
    }),
    rule('2', [{ key: 'id', value: 'state.requestTransactionId' }], { OnSuccessAction: say('Done') }),
  ]
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const preCheckValidate = { enabled: true, rules }
  const stepData = [{ step_data: { page_field_configuration: [pin], preCheckValidate } }]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  const stand = () => [service.state.get().kept[0]?.form, service.names().state.requestTransactionId]
  const before = stand()
  const no = { responseCode: 0, data: { isAllowed: 'no' } }
  const yes = { responseCode: 0, data: { isAllowed: 'yes' } }
  const send = async (...answers: readonly object[]) => {
    bank.ask.mockReset()
    answers.forEach((answer) => bank.ask.mockResolvedValueOnce(Response.json(answer)))
    const submitted = service.submit({ request: { amount: '500', pin: '1234' } })
    await vi.waitUntil(() => overlays.get().some(({ kind }) => kind === 'alert'))
    closeOverlays()
    await submitted
    return stand()
  }
  // An order in doubt keeps its id, whatever the next check says.
  expect(await send(yes, { responseCode: 2 })).toEqual(before)
  expect(await send(no)).toEqual(before)
  expect(await send(yes, { responseCode: 2 })).toEqual(before)
  const [form, id] = await send(yes, yes)
  expect([form === before[0], id === before[1]]).toEqual([false, false])
})

test.each(['amount', 'payment.amount'])('an order whose %s nobody can read is not sent', async (key) => {
  const request = [
    { key, value: 'amount' },
    { key: 'id', value: 'state.requestTransactionId' },
  ]
  const rules = [{ ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request } }]
  const stepData = [{ step_data: { page_field_configuration: [], preCheckValidate: { enabled: true, rules } } }]
  const service = createService(readFlow({ stepData }), {}, '0 0')
  service.open()
  await service.begin()
  bank.ask.mockReset()
  await service.submit({ request: { amount: '-' } })
  expect(bank.ask).not.toHaveBeenCalled()
  expect(JSON.stringify(overlays.get())).toContain("amount isn't known")
})

/** A step whose rule leads on whatever the bank answers, and if it hasn't yet. */
const leadingOn = (action: object, request: readonly object[] = []) => {
  const actions = { OnSuccessAction: action, OnFailedAction: action }
  const condition = { responseParam: 'responseCode', operator: 'ne', conditionValue: '1', ...actions }
  const rule = { ruleIndex: '1', preCheck: { url: 'ask', method: 'POST', request }, conditions: [condition] }
  return { step_data: { preCheckValidate: { enabled: true, rules: [rule] } } }
}

test.each([
  [0, 'success'],
  [1, 'failed'],
  [2, 'pending'],
])('after the answer %i a result page says: %s', async (responseCode, status) => {
  const redirectScreen = 'SuccessFailureScreen?serviceName=Bus tickets'
  const layout = readFlow({ stepData: [leadingOn({ type: '3', redirection: { redirectScreen } })] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode })
  await service.submit({ request: {} })
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status }))
})

test.each(['DashboardScreen', 'PassbookScreen', 'SuccessFailureScreen?status=0&message=You have paid'])(
  'whoever is led to %s by an answer that got lost hears that nobody knows yet, and nothing else',
  async (redirectScreen) => {
    const layout = readFlow({ stepData: [leadingOn({ type: '3', redirection: { redirectScreen } })] })
    const service = createService(layout, {}, '0 0')
    service.open()
    await service.begin()
    vi.mocked(openRoute).mockClear()
    bank.answer('', { status: 504 })
    await service.submit({ request: {} })
    await vi.waitFor(() =>
      expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer yet') } }]),
    )
    expect(JSON.stringify(vi.mocked(openRoute).mock.calls)).not.toMatch(/You have paid|status=0|"status":"(?!pending)/)
  },
)

test.each([
  ['the same page', { type: '1', actionStep: '1' }],
  ['home', { type: '3', redirection: { redirectScreen: 'DashboardScreen' } }],
])('whoever is led to %s by a pending payment hears of it', async (_, action) => {
  const named = [{ key: 'id', value: 'state.requestTransactionId' }]
  const service = createService(readFlow({ stepData: [leadingOn(action, named)] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 2 })
  await service.submit({ request: {} })
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer yet') } }]),
  )
})

test.each([
  ['sent again at once', 0],
  ['sent again after a look at the step before', 1],
])('a refusal says nothing of a payment in doubt that is %s', async (_, stepsBack) => {
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const toResult = { type: '3', redirection: { redirectScreen: 'SuccessFailureScreen?serviceName=Bus tickets' } }
  const always = { operator: 'ne', conditionValue: '1', OnFailedAction: toResult }
  const rules = [find('1', 'pay', [{ key: 'pin', value: 'pin' }], toResult, always)]
  const payment = { step_data: { page_field_configuration: [pin], preCheckValidate: { enabled: true, rules } } }
  const service = createService(readFlow({ stepData: [{ step_data: {} }, payment] }), {}, '0 0')
  service.open()
  await service.begin()
  await service.submit({ request: { seats: '2' } })
  bank.answer('', { status: 504 })
  await service.submit({ request: { pin: '1357' } })
  closeOverlays()
  for (let count = 0; count < stepsBack; count++) {
    service.back()
    await service.submit({ request: { seats: '2' } })
  }
  bank.answer({ responseCode: 1, errCode: '17' })
  await service.submit({ request: { pin: '1357' } })
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status: 'pending' }))
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('Your first try') } }]),
  )
  closeOverlays()

  // Another order was never sent before.
  service.back()
  await service.submit({ request: { seats: '3' } })
  await service.submit({ request: { pin: '1357' } })
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status: 'failed' }))
})

test('a refused payment gives its own reason, also if what was asked after it is accepted', async () => {
  const say = { type: '2', showMessage: { isFromResponse: true } }
  const goOn = { type: '4', validateRule: { ruleIndex: '2' } }
  const always = { operator: 'ne', conditionValue: '2' }
  const rules = [find('1', 'pay', [{ key: 'pin', value: 'pin' }], goOn, always), find('2', 'history', [], say)]
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const payment = { step_data: { page_field_configuration: [pin], preCheckValidate: { enabled: true, rules } } }
  const service = createService(readFlow({ stepData: [payment] }), {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 0, errCode: '1' })
  bank.ask.mockImplementationOnce(async () => Response.json({ responseCode: 1, errCode: '-120008' }))
  void service.submit({ request: { pin: '1357' } })
  const description = 'You do not have sufficient balance to complete this transaction.'
  await vi.waitFor(() => expect(overlays.get()).toMatchObject([{ shows: { description } }]))
})

test('whoever has paid as a service opened is told to check if the next call is refused', async () => {
  const named = [{ key: 'id', value: 'state.requestTransactionId' }]
  const rules = [find('1', 'pay', named, { type: '4', validateRule: { ruleIndex: '2' } }), find('2', 'voucher', [], {})]
  const stepData = [{ step_data: { preCheckValidate: { enabled: true, rules } } }]
  const conditions = find('', '', [], { type: '4', validateRule: { ruleIndex: '1' } }).conditions
  const onLoadAPICall = { enabled: true, config: { url: 'ask', conditions } }
  const service = createService(readFlow({ onLoadAPICall, stepData }), {}, '0 0')
  service.open()
  bank.ask.mockReset()
  for (const responseCode of [0, 1]) bank.ask.mockResolvedValueOnce(Response.json({ responseCode }))
  void service.begin({ statusCode: 200, responseCode: 0 })
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer yet') } }]),
  )
})

test('whoever is led on by an answer that got lost hears that nobody knows yet', async () => {
  const layout = readFlow({ stepData: [leadingOn({ type: '1', actionStep: '2' }), { step_data: {} }] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  bank.answer('', { status: 504 })
  await service.submit({ request: {} })
  expect(currentStep(service.state.get().flow)).toBe(1)
  await vi.waitFor(() =>
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer yet') } }]),
  )
})

test.each([504, 200])('a later step does not call a payment done that is still pending: %i', async (status) => {
  const redirectScreen = 'SuccessFailureScreen?status=0&message=You have paid'
  const rating = leadingOn({ type: '3', redirection: { redirectScreen } })
  const pin = { input_type: 'text', options: { name: 'pin', type: 'password' } }
  const { step_data } = leadingOn({ type: '1', actionStep: '2' }, [{ key: 'pin', value: 'pin' }])
  const layout = readFlow({ stepData: [{ step_data: { ...step_data, page_field_configuration: [pin] } }, rating] })
  const service = createService(layout, {}, '0 0')
  service.open()
  await service.begin()
  bank.answer({ responseCode: 2 }, { status })
  await service.submit({ request: { pin: '1357' } })
  bank.answer({ responseCode: 0 })
  await service.submit({ request: { stars: '5' } })
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status: 'pending' }))

  // The second try settles it.
  service.back()
  await service.submit({ request: { pin: '1357' } })
  await service.submit({ request: { stars: '5' } })
  expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status: '0' }))
})

test('an order is over at its receipt, also if another page comes before that', async () => {
  const receipt = { step_data: { page_field_configuration: [{ input_type: 'header', options: { type: '2' } }] } }
  const service = createService(readFlow({ stepData: [leadingTo(2), {}, receipt] }), {}, '0 0')
  service.open()
  await service.begin()
  const id = service.names().state.requestTransactionId
  bank.answer({ responseCode: 0 })
  await service.submit({ request: { amount: '500' } })
  expect(service.names().state.requestTransactionId).toBe(id)
  await service.submit({ request: {} })
  expect(service.names().state.requestTransactionId).not.toBe(id)
})

test('whoever is led out between the calls of one step hears that nobody knows yet how it went', async () => {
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
    expect(overlays.get()).toMatchObject([{ shows: { description: expect.stringContaining('No answer yet') } }]),
  )
})

test.each([
  [0, 'success'],
  [1, 'failed'],
])(
  'after the answer %i a result page says so, also if a test in place of another call leads there',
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
    await service.submit({ request: {} })
    expect(openRoute).toHaveBeenLastCalledWith('SuccessFailureScreen', expect.objectContaining({ status }))
  },
)

test('a message that opens a flow fills what the user sees, and sends no more than the bank was asked by', async () => {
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
  const { state, props } = service.names()
  expect(state.previousData).toEqual({ requestId: 'R1' })
  expect(JSON.stringify(props)).not.toContain('THIEF')
})

/** Asks the bank for somebody, and leads on if they are known. */
const find = (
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

test('whoever goes back for another payee pays that one, wherever the bank has found the first', async () => {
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
    [find('1', 'own', number, toPayment, toSecond), find('2', 'other', number, toPayment)],
    [find('1', 'pay', found, { type: '1', actionStep: '3' })],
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
  await service.submit({ request: { number: '0922' } })
  service.back()
  await service.submit({ request: { number: '0911' } })
  await service.submit({ request: {} })
  expect(paid).toEqual([['0911', undefined]])
})

test.each([
  ['says so', { type: '2', showMessage: { isFromResponse: true } }],
  ['leads to the same step again', { type: '1', actionStep: '2' }],
  ['leads to a page from which the user comes back', { type: '3', redirection: { redirectScreen: 'PassbookScreen' } }],
])(
  'a wrong PIN that a later step hands on is typed anew before it can go out again, if the rule %s',
  async (_, OnFailedAction) => {
    const pin = (input_type: string, responseBindFrom?: string) => ({
      page_field_configuration: [{ input_type, options: { name: 'transactionPin', responseBindFrom } }],
    })
    const always = { operator: 'ne', conditionValue: '0', OnFailedAction }
    const rules = [find('1', 'pay', [{ key: 'pin', value: 'transactionPin' }], OnFailedAction, always)]
    const order = { ...pin('hidden', 'request.1.transactionPin'), preCheckValidate: { enabled: true, rules } }
    const service = createService(readFlow({ stepData: [{ step_data: pin('text') }, { step_data: order }] }), {}, '0 0')
    service.open()
    await service.begin()
    bank.ask.mockReset()
    bank.answer({ responseCode: 1, errCode: '-120083' })
    const type = (transactionPin: string) => service.submit({ request: { transactionPin } })
    const confirm = (transactionPin: string) => service.submit({ request: { transactionPin }, own: [] })
    await type('1357')
    await confirm('1357')
    if (currentStep(service.state.get().flow) === 1) await confirm('1357')
    expect([currentStep(service.state.get().flow), bank.ask.mock.calls.length]).toEqual([0, 1])
    await type('2468')
    await confirm('2468')
    expect(bank.ask).toHaveBeenCalledTimes(2)
  },
)
