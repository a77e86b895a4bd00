import { expect, test } from 'vitest'
import { AppCache } from '@/store/preferences'
import { field, openForm } from '../open/samples.testing'

const savedData = {
  data: { amount: '1,500.00', fee: 'Ks 20.50', discount: 100, note: 'later', nothing: '' },
  fees: [
    { kind: 1, left: 5 },
    { kind: 2, left: '7.25' },
  ],
}
const part = (responseParam: string, operator = '+') => ({ responseParam: `data.${responseParam}`, operator })
const sum = (...parameters: object[]) => ({ calculation: { listKey: 'fees', parameters } })
const fee = { responseParam: 'left', operator: '+', compareKey: 'kind', compareValue: '2' }

test.each([
  [{}, '0.00', ''],
  [{ responseBindFrom: 'data.amount', showCurrency: true }, '1,500.00 Ks', ''],
  [{ responseBindFrom: 'data.amount', showCurrency: true, currencyPosition: 'prefix' }, 'Ks 1,500.00', ''],
  [{ responseBindFrom: 'data.nothing', defaultValue: '1500' }, '1,500.00', ''],
  [{ responseBindFrom: 'data.fee', displayInString: true }, '20.50', 'Twenty and Fifty cents'],
  [sum(part('amount'), part('fee'), part('discount', '-'), part('nothing'), part('amount', '*')), '1,420.50', ''],
  [sum(part('amount'), fee), '1,507.25', ''],
  [sum(part('amount'), { ...fee, compareValue: '3' }), '1,500.00', ''],
  [{ ...sum(part('amount'), part('note')), displayInString: true }, '-', ''],
  [sum({ ...fee, compareValue: '3' }), '0.00', ''],
  [sum(part('nothing'), part('none')), '-', ''],
  [{ responseBindFrom: 'data.none' }, '-', ''],
  [{ responseBindFrom: 'data.discount|data.fee' }, '-', ''],
])('a total with %j shows "%s", in words "%s", and sends that', (options, shownValue, shownText) => {
  AppCache.set({ Key_CurrecyCode: '' })
  const { form, optionsOf } = openForm([field('amount-with-word', 'total', options)], { savedData })
  expect(optionsOf('total')).toMatchObject({ shownValue, shownText })
  expect(form.getSubmitRequest().total).toBe(shownValue)
})

test("the sent total changes with the screen's data", () => {
  const { form } = openForm([field('amount-with-word', 'total', { responseBindFrom: 'data.amount' })])
  form.setHost({ savedData })
  expect(form.getSubmitRequest().total).toBe('1,500.00')
})
