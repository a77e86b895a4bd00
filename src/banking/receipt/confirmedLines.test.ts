import { expect, test } from 'vitest'
import { paymentPage, transactionOf } from '../payment/samples.testing'
import { confirmedLines } from './confirmedLines'

test('the texts of a confirmation are its title and its lines, without those that have no value', () => {
  const details = [
    { label: 'To', value: 'mobile' },
    { label: 'Plan', value: 'plan' },
    { label: 'Note', value: 'note' },
  ]
  const title = { onConfirm: { default: false, custom: 'Pay {amount}?' } }
  const page = paymentPage({ confirm_configuration: { header: { title }, transaction: { details } } })
  const request = { amount: '100', mobile: '0911', plan: 'H10', planLabel: 'Home 10', owner: 'Su Mon' }
  expect(confirmedLines(page, transactionOf({ request }))).toEqual(['Pay 100?', 'To: 0911', 'Plan: Home 10'])
})
