import { expect, test, vi } from 'vitest'
import { AppCache } from '@/store/preferences'
import type { FormHost } from './host'
import { field, openForm, pageOf } from './samples.testing'

// Fields that open other pages, or send requests to the bank by themselves.

const hostOf = () => ({
  openRoute: vi.fn<FormHost['openRoute']>(),
  showToast: vi.fn<FormHost['showToast']>(),
  showMessage: vi.fn<FormHost['showMessage']>(),
  leaveLogin: vi.fn<FormHost['leaveLogin']>(),
  linkButtonAction: vi.fn<(name: string) => void>(),
  onSubmit: vi.fn<() => void>(),
})

const sendCode = {
  linkType: 'api',
  url: 'adapter/v1/sendCode',
  isExternalLink: {
    enabled: true,
    fetch: true,
    method: 'POST',
    requestParams: ['mobile', 'unknown'],
    responseBindIn: [{ field: 'name', responseField: 'data.name' }],
  },
}

const prefixConfig = { enabled: true, bindInRequest: true, key: '09' }

test('a link sends values of the page once, and fills other fields with the answer', async () => {
  const host = hostOf()
  const { at, calls, errorOf, optionsOf, values } = openForm(
    [
      field('text', 'mobile', { label: 'Mobile', required: true, prefixConfig }),
      field('text', 'name'),
      field('link', 'go', sendCode),
    ],
    host,
  )
  await at('go').follow()
  expect(host.showToast).toHaveBeenCalledWith('Mobile')
  expect(errorOf('mobile')).toBe('This field is required')

  at('mobile').set('25 ')
  void at('go').follow()
  void at('go').follow()
  expect(calls).toHaveLength(1)
  expect(calls[0]).toMatchObject({ method: 'POST', request: { data: { mobile: '0925', unknown: '' } } })
  await calls[0]?.answer({ data: { name: 'Aye' } })
  expect(optionsOf('go').linkAnswer).toMatchObject({ data: { name: 'Aye' } })
  expect([errorOf('mobile'), ...values('name')]).toEqual([undefined, 'Aye'])
})

test("when the number changes, values that a link has filled in for it are cleared, but not the user's", async () => {
  const bound = ['name', 'account', 'mobile'].map((name) => ({ field: name, responseField: `data.${name}` }))
  const isExternalLink = { ...sendCode.isExternalLink, responseBindIn: bound }
  const { at, calls, form, optionsOf } = openForm([
    field('text', 'mobile'),
    field('link', 'go', { ...sendCode, isExternalLink }),
    field('text', 'name'),
    field('hidden', 'account'),
    field('text', 'amount'),
  ])
  at('mobile').set('11')
  void at('go').follow()
  await calls[0]?.answer({ data: { name: 'Aye', account: 'A1', mobile: '0911' } })
  at('amount').set('500')
  const first = { page_id: 'FLD00', mobile: '0911', name: 'Aye', account: 'A1', amount: '500' }
  expect(form.getSubmitRequest()).toEqual(first)

  at('name').set('Ko Aye')
  at('mobile').set('22')
  expect(form.getSubmitRequest()).toEqual({ page_id: 'FLD00', mobile: '22', name: 'Ko Aye', amount: '500' })
  expect(optionsOf('go').linkAnswer).toBeUndefined()
})

test.each([
  ['the amount beside it', 'amount', undefined],
  ['the field itself', 'mobile', '22'],
])('a link in the head of a number fills in %s, until the user types another number', async (_, name, later) => {
  const responseBindIn = [{ field: name, responseField: 'data.found' }]
  const link = { ...sendCode, isExternalLink: { ...sendCode.isExternalLink, responseBindIn } }
  const { at, calls, optionsOf, values } = openForm([field('text', 'mobile', { link }), field('text', 'amount')])
  at('mobile').set('11')
  void at('mobile').follow(link)
  await calls[0]?.answer({ data: { found: '900' } })
  expect(values(name)).toEqual(['900'])
  at('mobile').set('22')
  expect([...values(name), optionsOf('mobile').linkAnswer]).toEqual([later, undefined])
})

test('if a choice hides a field, what the link in its head has filled in is cleared', async () => {
  const responseBindIn = [{ field: 'amount', responseField: 'data.price' }]
  const link = { ...sendCode, isExternalLink: { ...sendCode.isExternalLink, requestParams: [], responseBindIn } }
  const options = ['meter', 'card'].map((value) => ({ value, label: value }))
  const { at, calls, values } = openForm([
    field('radio', 'kind', { options, defaultValue: 'meter' }),
    field('text', 'meter', { link, isDependent: true, dependency: [{ name: 'kind', value: 'meter' }] }),
    field('text', 'amount'),
  ])
  void at('meter').follow(link)
  await calls[0]?.answer({ data: { price: '900' } })
  expect(values('amount')).toEqual(['900'])
  at('kind').choose(options[1])
  expect(values('amount')).toEqual([undefined])
})

test('values that a link has filled in without a number are cleared when a number becomes visible', async () => {
  const responseBindIn = [{ field: 'amount', responseField: 'data.price' }]
  const { at, calls, values } = openForm([
    field('select', 'friend', {
      options: [{ value: 'Su', number: '0922' }],
      changeBindIn: 'mobile',
      changeResponseField: 'number',
    }),
    field('select', 'who', { options: [{ value: 'me' }, { value: 'other' }] }),
    field('text', 'mobile', { isDependent: true, dependency: [{ name: 'who', value: 'other' }] }),
    field('text', 'amount'),
    field('link', 'go', { ...sendCode, isExternalLink: { ...sendCode.isExternalLink, responseBindIn } }),
  ])
  at('friend').choose({ value: 'Su' })
  void at('go').follow()
  await calls[0]?.answer({ data: { price: '1000' } })
  expect(values('amount')).toEqual(['1000'])
  at('who').choose({ value: 'other' })
  expect(values('mobile', 'amount')).toEqual(['0922', undefined])
})

test("clearing a link's values keeps the page's defaults and the number that was sent", async () => {
  const responseBindIn = ['account', 'mobile'].map((name) => ({ field: name, responseField: `data.${name}` }))
  const isExternalLink = { ...sendCode.isExternalLink, requestParams: ['mobile', 'amount'], responseBindIn }
  const { at, calls, values } = openForm([
    field('text', 'mobile'),
    field('text', 'amount'),
    field('hidden', 'account', { defaultValue: 'none' }),
    field('link', 'go', { ...sendCode, isExternalLink }),
  ])
  at('mobile').set('11')
  at('amount').set('500')
  void at('go').follow()
  await calls[0]?.answer({ data: { account: 'A1', mobile: '0911' } })
  expect(values('mobile', 'account')).toEqual(['0911', 'A1'])
  at('amount').set('700')
  expect(values('mobile', 'account')).toEqual(['0911', 'none'])
})

test("a link's values stay after a submit, although it clears the OTP that was sent with the link", async () => {
  const responseBindIn = [{ field: 'token', responseField: 'data.token' }]
  const isExternalLink = { ...sendCode.isExternalLink, requestParams: ['mobile', 'code'], responseBindIn }
  const { at, calls, form, values } = openForm([
    field('text', 'mobile', { defaultValue: '0911' }),
    field('otp', 'code'),
    field('hidden', 'token'),
    field('link', 'go', { ...sendCode, isExternalLink }),
  ])
  at('code').set('1234')
  void at('go').follow()
  await calls[0]?.answer({ data: { token: 'T1' } })
  await form.submit()
  expect(values('code', 'token')).toEqual(['', 'T1'])
  at('mobile').set('0922')
  expect(values('token')).toEqual([undefined])
})

test("a link's values are also cleared if the page comes back with the number of another customer", async () => {
  const rows = (defaultValue: string) => [
    field('text', 'mobile', { responseBindFrom: 'request.1.mobile', defaultValue }),
    field('link', 'go', sendCode),
    field('text', 'name'),
  ]
  const { at, calls, form, optionsOf, values } = openForm(rows('0911'), { boundValuesReplaceInput: true })
  void at('go').follow()
  await calls[0]?.answer({ data: { name: 'Aye' } })
  form.replace(pageOf(rows('0911')))
  expect(values('mobile', 'name')).toEqual(['0911', 'Aye'])
  form.replace(pageOf(rows('0922')))
  expect(values('mobile', 'name')).toEqual(['0922', undefined])
  expect(optionsOf('go').linkAnswer).toBeUndefined()
})

test.each([
  ['a', '0911'],
  ['b', '0922'],
])(
  'of two numbers, a link sends the one that the choice "%s" shows, and only that one is compared',
  async (kind, mobile) => {
    const only = (value: string) => ({ isDependent: true, dependency: [{ name: 'kind', value }] })
    const { at, calls, errorOf, form } = openForm([
      field('text', 'kind', { defaultValue: kind }),
      field('text', 'mobile', { ...only('a'), defaultValue: '0911' }),
      field('text', 'mobile', { ...only('b'), defaultValue: '0922' }),
      field('text', 'again', { isCompare: true, isMatch: true, compareWith: 'mobile', defaultValue: mobile }),
      field('link', 'go', sendCode),
    ])
    void at('go').follow()
    expect(calls[0]).toMatchObject({ request: { data: { mobile } } })
    await form.submit()
    expect(errorOf('again')).toBeUndefined()
  },
)

test('a link to bank accounts passes on the chosen bank and the kind of list', async () => {
  const host = hostOf()
  const dependency = [{ name: 'bankName', isNonEmpty: true }]
  const options = { screen_name: 'BankAccountListScreen.tobank', isDependent: true, dependency }
  const { at } = openForm([field('text', 'bankName', { defaultValue: 'Gold' }), field('link', 'go', options)], host)
  await at('go').follow()
  const given = { type: 'tobank', page_id: '8A6IT', extraParam: 'Gold', responseBindFromObject: { bankName: 'Gold' } }
  expect(host.openRoute).toHaveBeenCalledWith('BankAccountListScreen', expect.objectContaining(given))
})

const untilChosen = { isDependent: true, dependency: [{ name: 'account', isEmpty: true }] }

test.each([
  ['BankAccountListScreen', {}],
  ['BankAccountListScreen?type=tobank', {}],
  ['BankAccountListScreen.tobank', {}],
  ['BankAccountListScreen.tobank', untilChosen],
])('the link %s %j passes on no values, since the user chooses an account next', async (screen_name, rule) => {
  const host = { ...hostOf(), savedData: { bankName: 'Gold', account: '222' } }
  const { at } = openForm([field('text', 'account'), field('link', 'go', { screen_name, ...rule })], host)
  await at('go').follow()
  expect(host.openRoute.mock.lastCall?.[1]).toHaveProperty('responseBindFromObject', {})
})

test('a GET link encodes its values in the address', () => {
  const isExternalLink = { ...sendCode.isExternalLink, method: 'GET' }
  const { at, calls } = openForm([
    field('text', 'mobile', { defaultValue: '1&x=2' }),
    field('link', 'go', { ...sendCode, isExternalLink }),
  ])
  void at('go').follow()
  expect(calls[0]?.url).toBe('adapter/v1/sendCode?mobile=1%26x%3D2')
})

test.each([
  [{ screen_name: 'HelpScreen?a=b' }, 'openRoute', ['HelpScreen', expect.objectContaining({ a: 'b' })]],
  [{ screen_name: 'ForgotUser' }, 'leaveLogin', [false]],
  [{ screen_name: 'LoginScreen' }, 'leaveLogin', [true]],
  [{ screen_name: 'ScanQrCode', linkType: 'action', isRedirect: false }, 'linkButtonAction', ['ScanQrCode']],
] as const)('the link %j calls %s', async (options, name, expected) => {
  const host = hostOf()
  const { at } = openForm([field('link', 'go', options)], host)
  at('go').patch({ isDisabled: true })
  await at('go').follow()
  expect(host[name]).not.toHaveBeenCalled()
  at('go').patch({ isDisabled: false })
  await at('go').follow()
  expect(host[name]).toHaveBeenCalledWith(...expected)
})

test.each([
  [
    'listView',
    {},
    { value: 'a', screenName: 'Next?page_id=X' },
    ['Next', expect.objectContaining({ page_id: 'X' })],
    'a',
  ],
  [
    'radio',
    { pageId: 'AB12', screenName: 'Next' },
    { value: 'a' },
    ['Next', expect.objectContaining({ page_id: 'AB12', backCount: 1 })],
    '',
  ],
] as const)('a choice in a %s field with %j opens its page', (type, options, item, expected, value) => {
  const host = hostOf()
  const { at, values } = openForm([field(type, 'one', { ...options, options: [item] })], host)
  at('one').choose(item)
  expect(host.openRoute).toHaveBeenCalledWith(...expected)
  expect(values('one')).toEqual([value])
})

test.each([
  ['Next', { account: '111' }],
  ['BankAccountListScreen', {}],
])('a choice that opens %s passes on %j of the present record', (screenName, responseBindFromObject) => {
  const host = { ...hostOf(), route: { responseBindFromObject: { account: '111' } } }
  const options = { pageId: 'AB12', screenName, options: [{ value: 'a' }] }
  const { at } = openForm([field('radio', 'one', options)], host)
  at('one').choose({ value: 'a' })
  expect(host.openRoute.mock.lastCall?.[1]).toHaveProperty('responseBindFromObject', responseBindFromObject)
})

/** Waits as a user who reads what has changed. */
const letPause = () => vi.spyOn(performance, 'now').mockReturnValueOnce(performance.now() + 1000)

test('a bill opens its screen only if it belongs to the typed number', async () => {
  const onRedirectNextScreenClickOnListView = vi.fn<() => void>()
  const request = [{ key: 'of', value: 'mobile' }]
  const externalURL = { URL: 'bills', method: 'POST', request, listKey: 'data', label: 'id', value: 'id' }
  const { at, calls } = openForm(
    [field('text', 'mobile'), field('listView', 'bill', { isDirectSubmit: true, isExternal: true, externalURL })],
    { onRedirectNextScreenClickOnListView },
  )
  const press = () => at('bill').choose(at('bill').getItems()[0])
  await calls[0]?.answer({ data: [{ id: 'Water', screenName: 'Next' }] })
  at('mobile').onFocus()
  at('mobile').set('0922')
  press()
  expect(onRedirectNextScreenClickOnListView).not.toHaveBeenCalled()
  await calls[1]?.answer({ data: [{ id: 'Light', screenName: 'Next' }] })
  letPause()
  press()
  const sent = expect.objectContaining({ mobile: '0922', bill: 'Light' })
  expect(onRedirectNextScreenClickOnListView).toHaveBeenCalledExactlyOnceWith(sent, 'Next')
})

test('a service opens its screen at the first press, with the owner whom the bank names only then', async () => {
  const onRedirectNextScreenClickOnListView = vi.fn<() => void>()
  const check = { onBlurURL: 'owner', blurBindIn: 'owner', blurResponseField: 'name' }
  const options = [{ value: 'gift', screenName: 'Next' }]
  const { at, calls } = openForm(
    [
      field('text', 'mobile', check),
      field('text', 'owner'),
      field('listView', 'way', { isDirectSubmit: true, options }),
    ],
    { onRedirectNextScreenClickOnListView },
  )
  at('mobile').onFocus()
  at('mobile').set('0922')
  at('way').choose(options[0])
  expect(onRedirectNextScreenClickOnListView).not.toHaveBeenCalled()
  await calls[0]?.answer({ data: { name: 'Su Mon' } })
  const sent = expect.objectContaining({ mobile: '0922', owner: 'Su Mon' })
  expect(onRedirectNextScreenClickOnListView).toHaveBeenCalledExactlyOnceWith(sent, 'Next')
})

test("an item for customers of another level shows an error and isn't chosen", () => {
  const host = hostOf()
  const item = { value: 'a', userKycLevel: 'HKYC' }
  const { at, values } = openForm([field('listView', 'one', { isDirectSubmit: true, options: [item] })], host)
  at('one').choose(item)
  expect(host.showMessage).toHaveBeenCalledOnce()
  expect(values('one')).toEqual([''])
  AppCache.set({ KEY_KYC_LEVEL: 'HKYC' })
  at('one').choose(item)
  expect(values('one')).toEqual(['a'])
})
