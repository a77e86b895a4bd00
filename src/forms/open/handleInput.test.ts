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

/** Key by key, as people do. Gives what stands in the field in the end. */
function type(keys: string, { at, values }: ReturnType<typeof openForm>, name = 'mobile') {
  for (const key of keys) at(name).set(`${String(values(name)[0] ?? '')}${key}`)
  return values(name)[0]
}

const short = { type: 'tel', maxLength: '11' }
const behind = { maxLength: '9', prefixConfig: { enabled: true, bindInRequest: true, key: '+959' } }
const ways = ['09', '959', '+959', '00959', '09-', '+95 9 ', '၀၉']

test.each([
  [short, '878123456', ways, '09878123456'],
  [short, '5012345', ways, '095012345'],
  [behind, '878123456', [...ways, '9', ''], '878123456'],
  [behind, '5012345', ways, '5012345'],
  // With nine digits it could be another one, which shows.
  [behind, '41123456', ['9'], '941123456'],
  [{ ...behind, prefixConfig: { enabled: true, key: '+959' } }, '878 123 456', [...ways, '9', ''], '878123456'],
  // There is no telling what it lacks.
  [short, '878123456', ['9'], '9878123456'],
  // There is room for the country's code, and the bank may want it.
  [{ type: 'tel', maxLength: '13' }, '878123456', ['+959'], '+959878123456'],
  [short, '8781234567', ['09', '+959'], '098781234567'],
])('in a field with %j, the number %s is whole after any of %j', (options, number, starts, expected) => {
  const typed = starts.map((start) => type(start + number, openForm([field('text', 'mobile', options)])))
  expect(new Set(typed)).toEqual(new Set([expected]))
})

test('digits that are no mobile number stay as they are', () => {
  const typed = ['9592012345', '95-920', 'min thu 959201'].map((text) =>
    type(text, openForm([field('text', 'meter', short)]), 'meter'),
  )
  expect(typed).toEqual(['9592012345', '95-920', 'min thu 959201'])
  // With one key too many, which the user takes back.
  const meter = openForm([field('text', 'meter', { type: 'tel', maxLength: '10' })])
  expect(type('95920123456', meter, 'meter')).toBe('95920123456')
})

test('a digit that is put into a whole number, before the wrong one is taken out, costs it none', () => {
  const form = openForm([field('text', 'mobile', behind)])
  type('976288932', form)
  form.at('mobile').set('9762889832')
  expect(form.values('mobile')).toEqual(['9762889832'])
})

test.each([
  [short, '+959878123456', ['09878123456']],
  [short, '959878123456', ['09878123456']],
  [behind, '09250000002', ['+959250000002']],
  [behind, '9878123456', ['+959878123456']],
])('in a field with %j, the bank hears nothing of a half typed %s', async (options, keys, heard) => {
  const form = openForm([field('text', 'mobile', { ...options, onBlurURL: 'owners/1' })])
  type(keys, form)
  form.at('mobile').onBlur()
  expect(form.calls).toMatchObject(heard.map((mobile) => ({ request: { data: { mobile } } })))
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
])('an amount that is typed as "%s" stands there as "%s"', (keys, expected) => {
  expect(type(keys, openForm([field('text', 'amount')]), 'amount')).toBe(expected)
})

test('what is too long, or no amount, stays and is refused, but not what the page itself has brought', async () => {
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
  const mistakes = ({ optionsOf }: typeof own) => Object.keys(values).map((name) => optionsOf(name).error)
  expect([mistakes(own), mistakes(typed)]).toEqual([
    [undefined, undefined, undefined],
    ['Mobile number must be 10 digits', 'Please enter 5 characters or fewer', 'Please enter valid amount'],
  ])
  expect(typed.values('mobile', 'note', 'amount')).toEqual(Object.values(values))
})

test.each([
  ['amountInWords', '', 'Fifty', undefined],
  ['amountNote', '', 'June2026', undefined],
  ['amountNote', '', '-4500', 'Please enter valid amountNote'],
  ['amountMMK', 'number', '5e', 'Please enter valid amountMMK'],
  ['loanAmount', '', 'Fifty', 'Please enter valid loanAmount'],
  ['amount', '', '5.000', 'Please enter valid amount'],
  ['amount', '', '5000.', 'Please enter valid amount'],
  ['amount', '', '5000.50', undefined],
])(
  'a field "%s" of type "%s" may hold words about an amount, but no odd one: "%s"',
  async (name, kind, keys, error) => {
    const opened = openForm([field('text', name, { type: kind })])
    type(keys, opened, name)
    await opened.form.submit()
    expect(opened.errorOf(name)).toBe(error)
  },
)

test('an amount with more decimals than the app shows is refused, but not one in another currency', async () => {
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

test('an amount is converted into the fields that the page names, and emptied with them', () => {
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

test('the conversion follows an amount that nobody typed', () => {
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

test('two amounts that convert into each other leave the typed one as it is', async () => {
  const { at, form, values } = openForm([
    field('text-conversion', 'dollars', { convertingValue: '3', hiddenFieldName: 'kyat' }),
    field('text-conversion', 'kyat', { convertingValue: '0.33', hiddenFieldName: 'dollars', regex: '^$' }),
  ])
  at('dollars').set('10')
  await form.submit() // writes a mistake into the second
  expect(values('dollars', 'kyat')).toEqual(['10', '30.00'])
})

test.each([
  ['0925000002 ', {}, '0925000002'], // keyboards put a blank behind what they complete
  ['250000002', { prefixConfig: { enabled: true, bindInRequest: true, key: '09' } }, '09250000002'],
])('a user name "%s" is remembered as it is sent', (typed, options, sent) => {
  const { at, form } = openForm([field('text', 'username', options)])
  at('username').set(typed)
  at('username').onBlur()
  expect([AppCache.get('Key_Temp_Username'), form.getSubmitRequest().username]).toEqual([sent, sent])
})

test('a user name that is mended without leaving its field is the one remembered', async () => {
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

test('a balance is offered while the field is untouched', async () => {
  const { at, calls, values } = openForm([amount])
  await calls[0]?.answer(balance)
  expect(values('amount')).toEqual(['250000.00'])
  at('amount').set('')
  at('amount').onBlur()
  await new Promise((done) => setTimeout(done))
  expect(values('amount')).toEqual([''])
})

test('a late balance leaves alone what was typed', async () => {
  const { at, calls, values } = openForm([amount])
  at('amount').set('100')
  await calls[0]?.answer(balance)
  expect(values('amount')).toEqual(['100'])
})
