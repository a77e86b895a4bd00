import { expect, onTestFinished, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { field, openForm, pageOf } from './samples.testing'

test.each([
  [{ name: 'payAmount' }, '1,000 000', '1000000'],
  [{ name: 'code', allowInputCase: 'UpperCase' }, 'ab1', 'AB1'],
  [{ name: 'bill', type: 'number' }, '၁၂၃၄ 5678-90', '1234567890'],
  [{ name: 'bill', type: 'number' }, '-2.5', '-2.5'],
  [{ name: 'bill', keyboardType: 'numeric' }, '1234-5678', '1234-5678'],
  [{ name: 'mobile', prefixConfig: { enabled: true, bindInRequest: true, key: '09' } }, '09250000002', '250000002'],
  [{ name: 'mobile', prefixConfig: { enabled: true, key: '09' } }, '09250000002', '09250000002'],
])('a field with %j keeps "%s" as "%s"', (options, typed, expected) => {
  const { at, values } = openForm([field('text', options.name, options)])
  at(options.name).set(typed)
  expect(values(options.name)).toEqual([expected])
})

/** Types key by key, and returns the value of the field. */
function type(keys: string, { at, values }: ReturnType<typeof openForm>, name = 'mobile') {
  for (const key of keys) at(name).set(`${String(values(name)[0] ?? '')}${key}`)
  return values(name)[0]
}

const short = { type: 'tel', maxLength: '11' }
const prefixed = { maxLength: '9', prefixConfig: { enabled: true, bindInRequest: true, key: '+959' } }
const prefixes = ['09', '959', '+959', '00959', '09-', '+95 9 ', '၀၉']
const standsBehind = { ...prefixed, prefixConfig: { enabled: true, key: '+959' } }

test.each([
  [short, '878123456', prefixes, '09878123456'],
  [prefixed, '878123456', [...prefixes, ''], '878123456'],
  [prefixed, '5012345', prefixes, '5012345'],
  [{ prefixConfig: prefixed.prefixConfig }, '878 123 456', [...prefixes, ''], '878123456'],
  [standsBehind, '878 123 456', [...prefixes, ''], '878123456'],
  // A "9" too many can't be told from a number that begins with it.
  [prefixed, '878123456', ['9'], '9878123456'],
  [short, '878123456', ['9'], '9878123456'],
  // The field has room for the country's prefix, and the bank may need it.
  [{ type: 'tel', maxLength: '13' }, '878123456', ['+959'], '+959878123456'],
  [short, '8781234567', ['09', '+959'], '098781234567'],
])(
  'in a field with %j, the number %s is complete after any of the prefixes %j',
  (options, number, typedPrefixes, expected) => {
    const typed = typedPrefixes.map((prefix) => type(prefix + number, openForm([field('text', 'mobile', options)])))
    expect(new Set(typed)).toEqual(new Set([expected]))
  },
)

test("digits that aren't a mobile number stay as typed", () => {
  const typed = ['9592012345', '95-920', 'min thu 959201'].map((text) =>
    type(text, openForm([field('text', 'meter', short)]), 'meter'),
  )
  expect(typed).toEqual(['9592012345', '95-920', 'min thu 959201'])
  // One digit too many stays, too, so that the user can correct it.
  const meter = openForm([field('text', 'meter', { type: 'tel', maxLength: '10' })])
  expect(type('95920123456', meter, 'meter')).toBe('95920123456')
})

test.each([
  ['1,250,000', '1250000'],
  ['1 500', '1500'],
  ['Ks 1,500.00', '1500.00'],
  ['150,50', '150,50'],
  ['၅၀၀၀', '5000'],
  ['4500\u200B0', '45000'],
  ['12.5', '12.5'],
  ['.5', '.5'],
  ['0', '0'],
  ['050', '050'],
  ['-4500', '-4500'],
  ['٤٥٠٠', '٤٥٠٠'],
])('an amount typed as "%s" becomes "%s"', (keys, expected) => {
  expect(type(keys, openForm([field('text', 'amount')]), 'amount')).toBe(expected)
})

test("typed values that are too long or no amount stay with an error; the page's own defaults have none", async () => {
  const rows = (values: Record<string, string>) => [
    field('text', 'mobile', { ...short, defaultValue: values.mobile }),
    field('text', 'note', { maxLength: '5', defaultValue: values.note }),
    field('text', 'amount', { defaultValue: values.amount }),
  ]
  const values = { mobile: '098781234567', note: 'For rice', amount: '-4500' }
  const own = openForm(rows(values))
  await own.form.submit()
  const typed = openForm(rows({}))
  for (const [name, value] of Object.entries(values)) type(value, typed, name)
  await typed.form.submit()
  const errors = ({ optionsOf }: typeof own) => Object.keys(values).map((name) => optionsOf(name).error)
  expect([errors(own), errors(typed)]).toEqual([
    [undefined, undefined, undefined],
    ['Please enter 11 characters or fewer', 'Please enter 5 characters or fewer', 'Please enter valid amount'],
  ])
  expect(typed.values('mobile', 'note', 'amount')).toEqual(Object.values(values))
})

test.each([
  ['amount_type', 'monthly', 2, undefined],
  ['goldAmount', '0.125', 2, undefined],
  ['amount', 'FULL', 2, undefined],
  ['amount', '5000.50', 2, undefined],
  ['amount', '5.000', 2, 'Please enter valid amount'],
  ['amount', '5.000', 3, undefined],
  ['amount', '150,50', 2, 'Please enter valid amount'],
  ['amount', '50 USD', 2, 'Please enter valid amount'],
  // The page asks for dollars, and its pattern allows cents.
  ['amount', '12.50', 0, undefined, '^[0-9]+([.][0-9]{1,2})?$'],
])('a field "%s" with "%s", in a currency with %s decimals, has the error %s', async (...row) => {
  const [name, keys, precision, error, regex] = row
  AppCache.set({ Key_Precision: precision })
  onTestFinished(() => AppCache.set({ Key_Precision: '' }))
  const opened = openForm([field('text', name, { regex })])
  type(keys, opened, name)
  await opened.form.submit()
  expect(opened.errorOf(name)).toBe(error)
})

test('an amount may not have more decimals than the app shows, except in another currency', async () => {
  AppCache.set({ Key_Precision: '0' })
  onTestFinished(() => AppCache.set({ Key_Precision: '' }))
  const opened = openForm([field('text', 'amount'), field('text-conversion', 'amountUSD', { convertingValue: '2100' })])
  const errors = async (typed: string) => {
    for (const name of ['amount', 'amountUSD']) opened.at(name).set(typed)
    await opened.form.submit()
    return ['amount', 'amountUSD'].map(opened.errorOf)
  }
  expect([await errors('100.5'), await errors('100.00')]).toEqual([
    ['Please enter valid amount', undefined],
    [undefined, undefined],
  ])
})

test('an amount is converted into the fields that the page names, and clears them when it is cleared', () => {
  const { at, values, optionsOf } = openForm([
    field('text-conversion', 'dollars', { convertingValue: '0.1', hiddenFieldName: 'kyat|copy' }),
    field('hidden', 'kyat'),
    field('text', 'copy'),
  ])
  at('dollars').set('0.7')
  expect([optionsOf('dollars').convertedValue, ...values('kyat', 'copy')]).toEqual(['0.07', '0.07', '0.07'])
  for (const typed of ['', 'ten']) {
    at('dollars').set(typed)
    expect([optionsOf('dollars').convertedValue, ...values('kyat', 'copy')]).toEqual(['', '', ''])
  }
})

test('defaults and filled amounts are converted, too', () => {
  const presets = { options: [{ value: '50' }], changeBindIn: 'dollars', changeResponseField: 'value' }
  const rows = (defaultValue: string) => [
    field('text-conversion', 'dollars', { convertingValue: '2', hiddenFieldName: 'kyat', defaultValue }),
    field('hidden', 'kyat'),
    field('select', 'preset', presets),
  ]
  const { at, form } = openForm(rows('1'))
  expect(form.getSubmitRequest()).toMatchObject({ amount: 2, kyat: '2.00' })
  form.replace(pageOf(rows('3')))
  expect(form.getSubmitRequest()).toMatchObject({ amount: 6, kyat: '6.00' })
  at('dollars').set('100')
  at('preset').choose(presets.options[0])
  expect(form.getSubmitRequest()).toMatchObject({ dollars: '50', amount: 100, kyat: '100.00' })
  form.reset()
  expect(form.getSubmitRequest()).toMatchObject({ amount: 6, kyat: '6.00' })
})

test('two fields that convert into each other keep the typed amount', async () => {
  const { at, form, values } = openForm([
    field('text-conversion', 'dollars', { convertingValue: '3', hiddenFieldName: 'kyat' }),
    field('text-conversion', 'kyat', { convertingValue: '0.33', hiddenFieldName: 'dollars', regex: '^$' }),
  ])
  at('dollars').set('10')
  await form.submit() // shows an error at the second
  expect(values('dollars', 'kyat')).toEqual(['10', '30.00'])
})

test.each([
  ['0925000002 ', {}, '0925000002'], // keyboards add a blank after a completed word
  ['250000002', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' } }, '09250000002'],
])('a user name "%s" is saved as it is sent', (typed, options, sent) => {
  const { at, form } = openForm([field('text', 'username', options)])
  at('username').set(typed)
  at('username').onBlur()
  expect([AppCache.get('Key_Temp_Username'), form.getSubmitRequest().username]).toEqual([sent, sent])
})

test('a user name that is corrected without leaving the field is saved', async () => {
  const { at, form } = openForm([field('text', 'username')])
  at('username').onFocus()
  for (const typed of ['0925', '0926']) {
    at('username').set(typed)
    await form.submit()
  }
  expect(AppCache.get('Key_Temp_Username')).toBe('0926')
})

const balance = { data: { balanceData: [{ pouchExternalId: 'EMONEY', unusedValueMajor: 250_000 }] } }
const amount = field('text', 'amount', { isGetFromBalanceReducer: 'EMONEY', separator: '=' })

test('a balance is suggested until the user changes the field', async () => {
  const { at, calls, values } = openForm([amount])
  await calls[0]?.answer(balance)
  expect(values('amount')).toEqual(['250000.00'])
  at('amount').set('')
  at('amount').onBlur()
  await new Promise((done) => setTimeout(done))
  expect(values('amount')).toEqual([''])
})

test("a late balance doesn't replace a typed amount", async () => {
  const { at, calls, values } = openForm([amount])
  at('amount').set('100')
  await calls[0]?.answer(balance)
  expect(values('amount')).toEqual(['100'])
})
