import { expect, test } from 'vitest'
import { field, openForm } from '../open/samples.testing'

test('where an amount is converted, the paid amount is read aloud, too', () => {
  const { at, form } = openForm([field('text-conversion', 'points', { label: 'Points', convertingValue: '500' })])
  at('points').set('10')
  expect(form.getSubmitRequest()).toMatchObject({ amount: 5000, points: '10' })
  expect(form.spokenLines()).toEqual([expect.stringMatching(/^Points 10 = 5,000\.00/)])
})

test('a receiver is read aloud with the prefix that the field shows before the number', () => {
  const prefixConfig = { enabled: true, bindInRequest: true, key: '09' }
  const displayAsMask = { enabled: true, lastCharacters: 4 }
  const { at, form } = openForm([
    field('text', 'mobile', { label: 'To', prefixConfig }),
    field('text', 'payer', { label: 'From', prefixConfig, displayAsMask, defaultValue: '250000001' }),
    field('text', 'other', { label: 'Other', prefixConfig }),
  ])
  at('mobile').set('250000002')
  expect(form.getSubmitRequest()).toMatchObject({ mobile: '09250000002' })
  expect(form.spokenLines()).toEqual(['To 09250000002', 'From 09*****0001'])
})

test('a payment is read aloud with its wallets, and with the quantity and the price of what is bought', async () => {
  const externalURL = { URL: 'wallets', method: 'GET', listKey: 'data', label: 'name', value: 'id' }
  const side = (name: string) => ({ type: '1', name, externalURL })
  const { at, calls, form } = openForm([
    field('wallet-widget', 'wallets', { label: 'Wallets', from: side('source'), to: side('target') }),
    field('quantity', 'seats', { label: 'Seats', quantity: { label: 'Seats' }, amount: { defaultValue: '500' } }),
  ])
  await calls[0]?.answer({ data: ['Main', 'Savings'].map((name, id) => ({ name, id })) })
  at('wallets').choose(at('wallets').getItems('from')[0], 'from')
  at('wallets').choose(at('wallets').getItems('to')[1], 'to')
  at('seats').set(3)
  expect(form.spokenLines()).toEqual(['Wallets Main, Savings', expect.stringMatching(/^Seats 3 = 1,500\.00/)])
})

test.each(['<p>I accept the <a href="TermsAndConditionScreen">terms</a></p>', 'I accept<LineBreak>the terms'])(
  'the terms "%s" are read aloud without tags',
  (label) => {
    const { at, form } = openForm([field('terms-condition', 'terms', { label })])
    at('terms').set(true)
    expect(form.spokenLines()).toEqual([expect.stringMatching(/^I accept\sthe terms /)])
  },
)
