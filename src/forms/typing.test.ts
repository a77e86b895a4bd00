import { expect, test } from 'vitest'
import { field, openForm } from './samples'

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
