import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { LocationService } from '@/platform/device/location'
import { closeOverlays, overlays } from '@/navigation/overlays/overlayStack'
import { actions } from '@/store/actions'
import { moneyMoved } from '@/store/refreshCounters'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { pause } from '@/components/buttons/pause.testing'
import { FormScreenNew } from './FormScreenNew'

const usualRoute = { params: { page_id: 'PAY00', responseBindFromObject: { loadResponse: { data: { due: '1' } } } } }
const useRoute = vi.hoisted(() => vi.fn<() => { params: object }>())
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute,
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))

const camera = vi.hoisted(() => ({ see: (_code: string) => {} }))
vi.mock('@/components/camera/CamScanner', async (load) => {
  const { CamScanner } = await load<typeof import('@/components/camera/CamScanner')>()
  return {
    CamScanner(props: Parameters<typeof CamScanner>[0]) {
      camera.see = (code) => props.onCode(code, true)
      return CamScanner(props)
    },
  }
})

beforeAll(() => openStore(() => {}))
beforeEach(() => void useRoute.mockReturnValue(usualRoute))
afterEach(() => {
  cleanup()
  closeOverlays()
  vi.unstubAllGlobals()
})

/** Opens a page with this layout. The test answers the requests that the page sends. */
function openPage(layout: object) {
  const calls: { path: string; sent: unknown; answer: (body: object, status?: number) => void }[] = []
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (init.method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: layout } })
    const { promise, resolve } = Promise.withResolvers<Response>()
    calls.push({
      path: url.split('/').at(-1)!,
      sent: JSON.parse(init.body as string),
      answer: (body, status) => resolve(Response.json(body, { status })),
    })
    return promise
  })
  render(
    <Provider store={store}>
      <FormScreenNew />
    </Provider>,
  )
  return calls
}

const amount = { input_type: 'text', options: { name: 'amount', label: 'Amount' } }
const pays = { page_submit_configuration: { page_submit_url: 'pay' } }
const wallets = ['Main', 'Savings'].map((label) => ({ label, value: label }))
const wallet = { input_type: 'radio', options: { name: 'wallet', options: wallets, defaultValue: 'Main' } }

test("a page whose fields can't be read sends no payment, and offers to load again", async () => {
  const calls = openPage({ ...pays, page_field_configuration: { row: [amount] } })
  await screen.findByRole('button', { name: 'Try Again' })
  expect(calls).toEqual([])
})

test('a form opens once its data has loaded, and keeps what the user has typed when the data loads again', async () => {
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'amount', map: 'data.due' }] }
  const note = { input_type: 'text', options: { name: 'note', label: 'Note' } }
  const calls = openPage({
    ...pays,
    page_field_configuration: [amount, note],
    onLoadAPICall: { enabled: true, config: { url: 'bill', keyMapping } },
  })
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['bill']))
  expect(screen.queryByLabelText('Amount')).toBeNull()
  await act(async () => calls[0]!.answer({}, 503))
  fireEvent.change(await screen.findByLabelText('Note'), { target: { value: 'Rice' } })

  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Try Again' })))
  await act(async () => calls[1]!.answer({ responseCode: 0, data: { due: '900' } }))
  expect(await screen.findByLabelText('Amount')).toHaveProperty('value', '900')
  expect(screen.getByLabelText('Note')).toHaveProperty('value', 'Rice')
})

test("if the bank refuses a page's own request, the page shows the reason, and can use the answer", async () => {
  const limit = { input_type: 'label', options: { name: 'limit', responseBindFrom: 'loadResponse.data.limit' } }
  const calls = openPage({
    ...pays,
    page_field_configuration: [amount, limit],
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  await waitFor(() => expect(calls).toHaveLength(1))
  const data = { limit: '5 a day', VendorResponse: { VendorTransactionMessage: 'You have no open bill' } }
  await act(async () => calls[0]!.answer({ responseCode: 1, errCode: '-7', data }))
  await screen.findByText('You have no open bill')
  expect([screen.queryByText('5 a day'), screen.queryByLabelText('Amount')]).not.toContain(null)
  expect(screen.queryByRole('button', { name: 'Try Again' })).toBeNull()
})

test.each([
  ['with', { resend_url: 'again' }, 1],
  ['without', {}, 0],
])('the page for an OTP %s an address for another one has this many buttons for it: %s', async (_, address, count) => {
  const otp = { input_type: 'otp', options: { name: 'otp', label: 'Code', resendButton: true } }
  const calls = openPage({
    ...pays,
    page_field_configuration: [amount, { input_type: 'button', options: { label: 'Next' } }],
    flow_configuration: { authentication: { isOTP: true } },
    authentication_configuration: { generate_url: 'send', ...address, page_field_configuration: [otp] },
  })
  fireEvent.change(await screen.findByLabelText('Amount'), { target: { value: '500' } })
  await act(pause)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Next' })))
  await waitFor(() => expect(calls).toHaveLength(1))
  await act(async () => calls[0]!.answer({ responseCode: 0, data: {} }))
  await screen.findByLabelText('Code')
  expect(screen.queryAllByRole('button', { name: 'Resend OTP' })).toHaveLength(count)
})

test('a page opens although its unused form for an OTP is empty', async () => {
  openPage({
    ...pays,
    page_field_configuration: [amount],
    authentication_configuration: { page_field_configuration: [{ row: [] }] },
  })
  expect(await screen.findByLabelText('Amount')).toBeDefined()
})

test("a page's own request can contain values of the user's account, and their location", async () => {
  const location = { latitude: 16.8, longitude: 96.1 }
  vi.spyOn(LocationService, 'getLatestLocation').mockResolvedValue({ status: 'granted', location })
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ KycLevel: 'HKYC' }] } }))
  const request = [
    { key: 'level', value: 'state.getUserAccountData.getUserAccountData.data.UserAccount.0.KycLevel' },
    { key: 'place', value: 'state.latestLocation.location' },
    { key: 'page', value: 'props.route.params.page_id' },
  ]
  const calls = openPage({
    ...pays,
    page_field_configuration: [amount],
    onLoadAPICall: { enabled: true, config: { url: 'limits', request } },
  })
  await waitFor(() =>
    expect(calls).toMatchObject([{ sent: { data: { level: 'HKYC', place: location, page: 'PAY00' } } }]),
  )
})

test("a page's own request can contain what the previous screen has passed on", async () => {
  useRoute.mockReturnValue({
    params: { page_id: 'PAY00', details: { voucher: 'V7' }, request: { data: { shop: '12' } } },
  })
  const request = [
    { key: 'voucher', value: 'state.transactionDetails.voucher' },
    { key: 'shop', value: 'state.requestObj.data.shop' },
    { key: 'service', value: 'state.formData.page_title' },
  ]
  const calls = openPage({
    ...pays,
    page_title: 'Redeem',
    page_field_configuration: [amount],
    onLoadAPICall: { enabled: true, config: { url: 'voucher', request } },
  })
  await waitFor(() =>
    expect(calls).toMatchObject([{ sent: { data: { voucher: 'V7', shop: '12', service: 'Redeem' } } }]),
  )
})

test('the scanner opens once the data of its page has loaded', async () => {
  const calls = openPage({
    ...pays,
    page_field_configuration: [amount],
    qr_code_configuration: { isQRCode: true, QRCodeFromGallary: true, page_field_configuration: [amount] },
    onLoadAPICall: { enabled: true, config: { url: 'limits' } },
  })
  const gallery = { name: 'Read a code from a picture' }
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['limits']))
  expect(screen.queryByRole('button', gallery)).toBeNull()
  await act(async () => calls[0]!.answer({ responseCode: 0 }))
  await screen.findByRole('button', gallery)
})

test('if the user opens the scanner again and goes back without a new code, the form keeps the last shop', async () => {
  const shop = { input_type: 'text', options: { name: 'shop', label: 'Shop' } }
  const again = { label: 'Scan again', linkType: 'action', isRedirect: false, screen_name: 'ScanQrCode' }
  openPage({
    ...pays,
    flow_configuration: { isQRPositive: true },
    page_field_configuration: [shop, { input_type: 'link', options: { name: 'again', ...again } }],
    qr_code_configuration: { isQRCode: true, QRCodeFromGallary: true, page_field_configuration: [shop] },
  })
  // The scanner shows the field, too, but as a button.
  const findShop = () => screen.findByLabelText('Shop', { selector: 'input, textarea' })
  const gallery = { name: 'Read a code from a picture' }
  await screen.findByRole('button', gallery)
  // The payment opens right after its first view was drawn.
  await act(pause)
  await act(async () => camera.see('Golden Tea'))
  expect(await findShop()).toHaveProperty('value', 'Golden Tea')
  await act(async () => fireEvent.click(screen.getByText('Scan again')))
  await screen.findByRole('button', gallery)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'back' })))
  expect(await findShop()).toHaveProperty('value', 'Golden Tea')
})

test.each([
  ['after the scan', () => camera.see('Golden Tea'), 'Golden Tea'],
  ['if they fill in the form by hand', () => fireEvent.click(screen.getByRole('button', { name: 'Shop' })), undefined],
])('a wallet that the user has chosen next to the camera still pays %s', async (_, goOn, name) => {
  const shop = { input_type: 'text', options: { name: 'shop', label: 'Shop' } }
  const calls = openPage({
    ...pays,
    flow_configuration: { isQRPositive: true },
    page_field_configuration: [shop, wallet, { input_type: 'button', options: { name: 'next', label: 'Next' } }],
    qr_code_configuration: { isQRCode: true, page_field_configuration: [shop, wallet] },
  })
  fireEvent.click(await screen.findByRole('radio', { name: 'Savings' }))
  await act(pause)
  await act(async () => goOn())
  const next = await screen.findByRole('button', { name: 'Next' })
  await act(pause)
  for (const label of ['Main', 'Savings']) {
    fireEvent.click(screen.getByRole('radio', { name: label }))
    expect(screen.getByRole('radio', { name: label, checked: true })).toBeTruthy()
  }
  await act(async () => fireEvent.click(next))
  await waitFor(() =>
    expect(calls).toMatchObject([{ sent: { data: { ...(name && { shop: name }), wallet: 'Savings' } } }]),
  )
})

const goesOn = { input_type: 'button', options: { name: 'next', label: 'Next' } }

/** Opens a payment with a field that is next to the camera, and in the form. `button` is next to the camera. */
function openWithScanner(field: object, ...button: readonly (typeof goesOn)[]) {
  const shop = { input_type: 'text', options: { name: 'shop', label: 'Shop' } }
  const again = { label: 'Scan again', linkType: 'action', isRedirect: false, screen_name: 'ScanQrCode' }
  openPage({
    ...pays,
    flow_configuration: { isQRPositive: true },
    page_field_configuration: [shop, field, { input_type: 'link', options: { name: 'again', ...again } }],
    qr_code_configuration: { isQRCode: true, page_field_configuration: [shop, field, ...button] },
  })
}

test('a wallet that the user has chosen next to the camera still pays after another scan, or without one', async () => {
  openWithScanner(wallet)
  fireEvent.click(await screen.findByRole('radio', { name: 'Savings' }))
  await act(async () => camera.see('Golden Tea'))
  fireEvent.click(await screen.findByText('Scan again'))
  await screen.findByRole('button', { name: 'Shop' })
  await act(async () => camera.see('Silver Tea'))
  await screen.findByText('Scan again')
  expect(screen.getByLabelText('Shop')).toHaveProperty('value', 'Silver Tea')
  expect(screen.getByRole('radio', { name: 'Savings', checked: true })).toBeTruthy()
  await act(pause)
  fireEvent.click(screen.getByText('Scan again'))
  const typesShop = await screen.findByRole('button', { name: 'Shop' })
  await act(pause)
  fireEvent.click(typesShop)
  await screen.findByText('Scan again')
  expect(screen.getByRole('radio', { name: 'Savings', checked: true })).toBeTruthy()
})

test('a wallet chosen next to the camera also stays if the user goes on with the button there, and scans later', async () => {
  openWithScanner(wallet, goesOn)
  fireEvent.click(await screen.findByRole('radio', { name: 'Savings' }))
  await act(pause)
  fireEvent.click(screen.getByRole('button', { name: 'Next' }))
  fireEvent.click(await screen.findByText('Scan again'))
  await screen.findByRole('button', { name: 'Next' })
  expect(screen.getByRole('radio', { name: 'Savings', checked: true })).toBeTruthy()
  await act(async () => camera.see('Silver Tea'))
  await screen.findByText('Scan again')
  expect(screen.getByRole('radio', { name: 'Savings', checked: true })).toBeTruthy()
})

test.each([
  ['after a scan', () => camera.see('Golden Tea')],
  ['without a code', () => fireEvent.click(screen.getByRole('button', { name: 'Next' }))],
])('if the user chooses another wallet in the form %s, that one pays after the next scan', async (_, goOn) => {
  openWithScanner(wallet, goesOn)
  fireEvent.click(await screen.findByRole('radio', { name: 'Savings' }))
  await act(pause)
  await act(async () => goOn())
  for (const label of ['Main', 'Savings', 'Main']) {
    await screen.findByText('Scan again')
    await act(pause)
    fireEvent.click(screen.getByRole('radio', { name: label }))
    fireEvent.click(screen.getByText('Scan again'))
    await screen.findByRole('button', { name: 'Next' })
    expect(screen.getByRole('radio', { name: label, checked: true })).toBeTruthy()
    await act(async () => camera.see(`${label} Street Tea`))
    await screen.findByText('Scan again')
    expect(screen.getByRole('radio', { name: label, checked: true })).toBeTruthy()
  }
})

test('what the user has switched off in the form stays off after the next scan, also if it was on next to the camera', async () => {
  openWithScanner({ input_type: 'switch', options: { name: 'gift', label: 'Gift' } })
  fireEvent.click(await screen.findByRole('switch'))
  await act(pause)
  fireEvent.click(screen.getByRole('button', { name: 'Shop' }))
  await screen.findByText('Scan again')
  expect(screen.getByRole('switch')).toHaveProperty('checked', true)
  await act(pause)
  fireEvent.click(screen.getByRole('switch'))
  fireEvent.click(screen.getByText('Scan again'))
  await screen.findByRole('button', { name: 'Shop' })
  await act(async () => camera.see('Golden Tea'))
  await screen.findByText('Scan again')
  expect(screen.getByRole('switch')).toHaveProperty('checked', false)
})

test('a payee who was chosen from a list next to the camera stays locked with their name', async () => {
  const payees = [{ label: 'Ma Su', value: '09250000002', owner: 'Ma Su' }]
  const list = { options: payees, changeBindIn: 'owner', changeResponseField: 'owner' }
  const owner = { input_type: 'text', options: { name: 'owner', label: 'Name' } }
  openPage({
    ...pays,
    page_field_configuration: [{ input_type: 'text', options: { name: 'mobile', label: 'Number' } }, owner],
    qr_code_configuration: {
      isQRCode: true,
      page_field_configuration: [{ input_type: 'radio', options: { name: 'mobile', ...list } }, owner, goesOn],
    },
  })
  fireEvent.click(await screen.findByRole('radio', { name: 'Ma Su' }))
  await act(pause)
  fireEvent.click(screen.getByRole('button', { name: 'Next' }))
  expect(await screen.findByLabelText('Number')).toMatchObject({ value: '09250000002', readOnly: true })
  expect(screen.getByLabelText('Name')).toMatchObject({ value: 'Ma Su', readOnly: true })
})

test('if the user scans the same QR code again, the name that the bank has said stays beside the number', async () => {
  const text = (name: string, options: object) => ({ input_type: 'text', options: { name, label: name, ...options } })
  const again = { label: 'Scan again', linkType: 'action', isRedirect: false, screen_name: 'ScanQrCode' }
  const calls = openPage({
    ...pays,
    page_field_configuration: [
      text('mobile', { onBlurURL: 'check', blurBindIn: 'owner', blurResponseField: 'name' }),
      text('owner', { isDisabled: true }),
      { input_type: 'link', options: { name: 'again', ...again } },
    ],
    qr_code_configuration: {
      isQRCode: true,
      QRCodeFromGallary: true,
      decodeQRCode: { enabled: true, url: 'decode' },
      page_field_configuration: ['mobile', 'owner'].map((name) =>
        text(name, { responseBindFrom: `data.qrCodeJson.${name}` }),
      ),
    },
  })
  const answerLast = (data: object) => act(async () => calls.at(-1)!.answer({ responseCode: 0, data }))
  async function scan() {
    await screen.findByRole('button', { name: 'Read a code from a picture' })
    await act(pause)
    await act(async () => camera.see('code'))
    await answerLast({ qrCodeJson: { mobile: '09250000002', owner: 'Min Thu' } })
    await screen.findByLabelText('owner')
  }
  await scan()
  await answerLast({ name: 'Min Thu' })
  await act(async () => fireEvent.click(screen.getByText('Scan again')))
  await scan()
  expect(screen.getByLabelText('mobile')).toHaveProperty('value', '09250000002')
  expect(screen.getByLabelText('owner')).toHaveProperty('value', 'Min Thu')
})

test.each([
  ['lost', {}, 503],
  ['a refusal', { responseCode: 1, errCode: '-7' }, 200],
])("a payment that starts automatically isn't sent if the answer to the page's own request is %s", async (...given) => {
  const [, answer, status] = given
  const keyMapping = { enabled: true, mappedKeyList: [{ key: 'due', map: 'data.due' }] }
  const calls = openPage({
    ...pays,
    page_field_configuration: [{ input_type: 'hidden', options: { name: 'due', defaultValue: '1000' } }],
    flow_configuration: { isDirectReceipt: true },
    onLoadAPICall: { enabled: true, config: { url: 'bill', keyMapping } },
  })
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['bill']))
  await act(async () => calls[0]!.answer(answer, status))
  await act(async () => fireEvent.click(await screen.findByRole('button', { name: 'Try Again' })))
  await act(async () => calls[1]!.answer({ responseCode: 0, data: { due: '900' } }))
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['bill', 'bill', 'pay']))
  expect(calls[2]).toMatchObject({ sent: { data: { due: '900' } } })
})

test('a page shows the answer to its own request, not that of the page before', async () => {
  const dataList = [{ label: 'Due', responseBindFrom: 'loadResponse.data.due' }]
  const calls = openPage({
    ...pays,
    page_field_configuration: [{ input_type: 'preview_details', options: { name: 'bill', dataList } }],
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['bill']))
  await act(async () => calls[0]!.answer({ responseCode: 0, data: { due: '900' } }))
  await screen.findByText('900')
})

test.each([
  [
    "stays open if the confirmation doesn't show the name",
    [],
    'Something has changed here. Check it before you go on.',
  ],
  ['leads to a confirmation that shows the name', [{ label: 'Name', value: 'payee' }], 'Confirm'],
])('if the name of the payee loads after a press on "Next", the page %s', async (_, more, expected) => {
  const check = { onBlurURL: 'owner', blurBindIn: 'payee', blurResponseField: 'name' }
  const rows = [
    { input_type: 'text', options: { name: 'mobile', label: 'Number', ...check } },
    { input_type: 'text', options: { name: 'payee', label: 'Name', isDisabled: true } },
    { input_type: 'button', options: { name: 'next', label: 'Next' } },
  ]
  const calls = openPage({
    ...pays,
    page_field_configuration: rows,
    flow_configuration: { isConfirm: { isPage: true } },
    confirm_configuration: { transaction: { details: [{ label: 'To', value: 'mobile' }, ...more] } },
  })
  fireEvent.change(await screen.findByLabelText('Number'), { target: { value: '09740123456' } })
  await act(pause)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Next' })))
  await waitFor(() => expect(calls).toHaveLength(1))
  await act(async () => calls[0]!.answer({ responseCode: 0, data: { name: 'U Min' } }))
  await screen.findByText(expected)
  expect(screen.queryByText('U Min') ?? screen.queryByDisplayValue('U Min')).not.toBeNull()
})

test("if a page's amount fails to load, the amount of the page before is neither shown nor paid", async () => {
  const due = {
    input_type: 'label',
    options: { name: 'amount', label: 'Due', responseBindFrom: 'loadResponse.data.due' },
  }
  const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
  const page_field_configuration = [due, next]
  const calls = openPage({
    ...pays,
    page_field_configuration,
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  await waitFor(() => expect(calls.map(({ path }) => path)).toEqual(['bill']))
  await act(async () => calls[0]!.answer({ responseCode: 1 }))
  expect((await screen.findByText('Due')).parentElement?.textContent).toBe('Due-')
  await act(pause)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Next' })))
  expect(calls.map(({ path }) => path)).toEqual(['bill'])
})

const bound = { responseBindFrom: 'loadResponse.data.due' }
const isFilled = { enabled: true, mappedKeyList: [{ key: 'amount', map: 'data.due' }] }

test.each([
  ['a label that the call names', 'label', {}, isFilled],
  ["a label that the call names, with the page's default", 'label', { defaultValue: '1000' }, isFilled],
  ["a label that reads the answer, with the page's default", 'label', { ...bound, defaultValue: '1000' }, undefined],
  ['a locked field', 'text', { ...bound, isDisabled: true }, undefined],
  ['a hidden field', 'hidden', bound, undefined],
  ['a locked choice', 'radio', { isDisabled: true, options: [{ label: 'June', value: '500' }] }, isFilled],
  ['a hidden field, if the answer lacks the amount', 'hidden', {}, isFilled, 0],
  ['a hidden field that reads an answer without the amount', 'hidden', bound, undefined, 0],
])("if a page's amount fails to load, nothing is paid: %s", async (_, input_type, options, keyMapping, ...codes) => {
  const [responseCode = 1] = codes
  const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
  const calls = openPage({
    ...pays,
    page_field_configuration: [{ input_type, options: { name: 'amount', label: 'Due', ...options } }, next],
    onLoadAPICall: { enabled: true, config: { url: 'bill', keyMapping } },
  })
  await waitFor(() => expect(calls).toHaveLength(1))
  await act(async () => calls[0]!.answer({ responseCode, data: {} }))
  await act(async () => fireEvent.click(await screen.findByRole('button', { name: 'Next' })))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(calls.map(({ path }) => path)).toEqual(['bill'])
})

test.each([
  ['no tickets are paid', {}],
  ["no tickets are paid at the page's default price", { defaultValue: '500' }],
])("if a ticket's price fails to load, %s", async (_, options) => {
  const price = { label: 'Price', responseBindFrom: 'loadResponse.data.due', ...options }
  const calls = openPage({
    ...pays,
    page_field_configuration: [
      {
        input_type: 'quantity',
        options: { name: 'tickets', label: 'Tickets', amount: price, responseBindIn: 'amount' },
      },
      { input_type: 'hidden', options: { name: 'amount' } },
      { input_type: 'button', options: { name: 'next', label: 'Next' } },
    ],
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  await waitFor(() => expect(calls).toHaveLength(1))
  await act(async () => calls[0]!.answer({ responseCode: 1 }))
  await act(async () => fireEvent.click(await screen.findByRole('button', { name: 'Next' })))
  await waitFor(() => expect(overlays.get()).toMatchObject([{ kind: 'alert' }]))
  expect(calls.map(({ path }) => path)).toEqual(['bill'])
})

test('the amount due loads again after another payment, but not during a payment of this page', async () => {
  const due = {
    input_type: 'label',
    options: { name: 'amount', label: 'Due', responseBindFrom: 'loadResponse.data.due' },
  }
  const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
  const calls = openPage({
    ...pays,
    page_field_configuration: [due, next],
    receipt_configuration: { header: { type: '0' } },
    onLoadAPICall: { enabled: true, config: { url: 'bill' } },
  })
  const answer = (index: number, amount: string) =>
    act(async () => calls[index]!.answer({ responseCode: 0, data: { due: amount } }))
  await waitFor(() => expect(calls).toHaveLength(1))
  await answer(0, '900')
  await screen.findByText('900')
  act(moneyMoved)
  await waitFor(() => expect(calls).toHaveLength(2))
  expect(screen.queryByText('900')).toBeNull()
  await answer(1, '400')
  await screen.findByText('400')

  await act(pause)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Next' })))
  await waitFor(() => expect(calls[2]).toMatchObject({ path: 'pay', sent: { data: { amount: '400' } } }))
  await answer(2, '0')
  await screen.findByRole('button', { name: 'Back to home' })
  expect(calls).toHaveLength(3)
})
