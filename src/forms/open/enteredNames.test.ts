import { expect, test } from 'vitest'
import type { FormSubmitPayload } from '../page/types'
import { field, openForm } from './samples.testing'

test('the request names the values that the user has entered, not those of the page or the bank', async () => {
  const wallets = { defaultValue: 'MAIN', options: [{ value: 'MAIN' }, { value: 'SAVINGS' }] }
  const packs = [
    { value: 'DATA', price: '500' },
    { value: 'DATA', price: '900' },
  ]
  const fillsPrice = { changeBindIn: 'price|shown', changeResponseField: 'price|price' }
  const quoted = { onChangeURL: 'quote', changeBindIn: 'quote', changeResponseField: 'data.quote' }
  let entered: readonly string[] = []
  const { at, calls, form } = openForm(
    [
      field('text', 'mobile_1'),
      field('text', 'time', { defaultValue: ' 10:01 ' }),
      field('radio', 'wallet', wallets),
      field('select', 'pack', { options: packs, ...fillsPrice }),
      field('hidden', 'price'),
      field('text', 'shown', { isDisabled: true }),
      field('select', 'bank', { options: [{ value: 'GOLDEN' }], ...quoted }),
      field('text', 'quote'),
      field('text', 'reason', { isDependent: true, dependency: [{ name: 'wallet', value: 'SAVINGS' }] }),
    ],
    { onSubmit: (payload: FormSubmitPayload) => void (entered = payload.enteredNames) },
  )
  const choose = (name: string, position: number) => at(name).choose(at(name).getItems()[position])
  const sent = async () => {
    await form.submit()
    return entered
  }
  expect(await sent()).toEqual([])

  at('mobile_1').set('0911')
  choose('wallet', 1)
  at('reason').set('Rent')
  choose('pack', 1)
  choose('bank', 0)
  await calls[0]?.answer({ data: { quote: 'Q1' } })
  expect(await sent()).toEqual(['mobile', 'wallet', 'pack', 'price', 'bank', 'reason'])
  choose('wallet', 0)
  at('quote').set('')
  expect(await sent()).toEqual(['mobile', 'pack', 'price', 'bank', 'quote'])
})

test("cleared input doesn't count as entered by the user", async () => {
  const options = [{ value: 'food' }]
  const entered: (readonly string[])[] = []
  const { at, form } = openForm(
    [field('checkbox', 'extras', { options }), field('switch', 'insured'), field('text', 'note')],
    { onSubmit: (payload: FormSubmitPayload) => void entered.push(payload.enteredNames) },
  )
  for (const [isInsured, note] of [
    [true, 'a'],
    [false, ''],
  ] as const) {
    at('extras').choose(options[0])
    at('insured').set(isInsured)
    at('note').set(note)
    await form.submit()
  }
  expect(entered).toEqual([['extras', 'insured', 'note'], []])
})
