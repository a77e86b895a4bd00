import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { field, openForm, pageOf } from './samples.testing'

test.each([
  [{ name: 'payAmount' }, '1,000 000', '1000000'],
  [{ name: 'code', allowInputCase: 'UpperCase' }, 'ab1', 'AB1'],
  [{ name: 'mobile', prefixConfig: { enabled: true, bindInRequest: true, key: '09' } }, '09250000002', '250000002'],
  [{ name: 'mobile', prefixConfig: { enabled: true, key: '09' } }, '09250000002', '09250000002'],
])('a field with %j keeps "%s" as "%s"', (options, typed, expected) => {
  const { at, values } = openForm([field('text', options.name, options)])
  at(options.name).set(typed)
  expect(values(options.name)).toEqual([expected])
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
  at('username').leave()
  expect([AppCache.get('Key_Temp_Username'), form.getSubmitRequest().username]).toEqual([sent, sent])
})

test('a user name that is mended without leaving its field is the one remembered', async () => {
  const { at, form } = openForm([field('text', 'username')])
  at('username').enter()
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
  at('amount').leave()
  await new Promise((done) => setTimeout(done))
  expect(values('amount')).toEqual([''])
})

test('a late balance leaves alone what was typed', async () => {
  const { at, calls, values } = openForm([amount])
  at('amount').set('100')
  await calls[0]?.answer(balance)
  expect(values('amount')).toEqual(['100'])
})
