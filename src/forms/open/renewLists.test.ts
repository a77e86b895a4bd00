import { expect, test, vi } from 'vitest'
import { recordsChanged } from '@/store/refreshCounters'
import type { FormSubmitPayload } from '../page/types'
import { field, offline, openForm } from './samples.testing'

type Loose = Readonly<Record<string, unknown>>
const saved = { URL: 'payees', method: 'POST', request: [], listKey: 'data', label: 'name', value: 'id' }
const fromItem = { changeBindIn: 'mobile', changeResponseField: 'number' }
const fromBank = { onChangeURL: 'payee/', changeBindIn: 'mobile', changeResponseField: 'data.number' }

/** A page on which the user has chosen Ma Ma, whose number the bank has saved. */
async function choosePayee(options: Loose) {
  const sent = vi.fn<(payload: FormSubmitPayload) => void>()
  const rows = [field('select', 'payee', { externalURL: saved, ...options }), field('text', 'mobile')]
  const opened = openForm(rows, { onSubmit: sent, confirmationLines: () => [] })
  const { at, calls } = opened
  let bank: readonly Loose[] = [
    { id: '1', name: 'Ma Ma', number: '0911' },
    { id: '2', name: 'Hla Hla', number: '0922' },
  ]
  const answerAll = async () => {
    for (let call = calls.shift(); call; call = calls.shift()) {
      await call.answer({ data: call.url === 'payees' ? bank : bank.find(({ id }) => call.url === `payee/${id}`) })
    }
  }
  await answerAll()
  at('payee').choose(at('payee').getItems()[0])
  await answerAll()
  function change(records: readonly Loose[]) {
    bank = records
    recordsChanged()
    opened.form.renewLists()
  }
  return {
    ...opened,
    answerAll,
    change,
    sent,
    offered: () =>
      at('payee')
        .getItems()
        .map(({ name }) => name),
  }
}
const corrected = [
  { id: '1', name: 'Ma Ma', number: '0933' },
  { id: '3', name: 'Ko Ko', number: '0944' },
]

test.each([
  ['its list', fromItem],
  ['the bank', fromBank],
])("after a saved payee's number was corrected, the new number from %s is sent", async (_, options) => {
  const { answerAll, change, form, offered, sent, values } = await choosePayee(options)
  expect(values('mobile')).toEqual(['0911'])
  change(corrected)
  await answerAll()
  expect(values('payee', 'mobile')).toEqual(['1', '0933'])
  expect(offered()).toEqual(['Ma Ma', 'Ko Ko'])
  await form.submit()
  expect(sent.mock.lastCall?.[0].request).toMatchObject({ payee: '1', mobile: '0933' })
})

test('a deleted payee is no longer chosen, and a number that the user has typed stays', async () => {
  const { answerAll, at, change, values } = await choosePayee(fromItem)
  at('mobile').set('0955')
  change(corrected)
  await answerAll()
  expect(values('payee', 'mobile')).toEqual(['1', '0955'])
  change(corrected.slice(1))
  await answerAll()
  expect(values('payee')).toEqual([''])
})

test.each([{ defaultFirstSelected: true }, { defaultValue: '2' }])(
  'with %j, no other payee replaces a deleted one that the user had chosen',
  async (options) => {
    const { calls, form, at, values } = openForm([field('select', 'payee', { externalURL: saved, ...options })])
    await calls.shift()?.answer({ data: [{ id: '1' }, { id: '2' }, { id: '3' }] })
    at('payee').choose(at('payee').getItems()[2])
    recordsChanged()
    form.renewLists()
    await calls.shift()?.answer({ data: [{ id: '1' }, { id: '2' }] })
    expect(values('payee')).toEqual([''])
  },
)

test('a list that can\'t be renewed keeps its entries, and "Next" asks for it again', async () => {
  const { answerAll, calls, change, form, offered, sent, values } = await choosePayee(fromItem)
  change(corrected)
  await calls.shift()?.answer(offline)
  const submit = form.submit()
  await calls.shift()?.answer(offline)
  await submit
  expect(offered()).toEqual(['Ma Ma', 'Hla Hla'])
  expect(sent.mock.lastCall?.[0].request).toMatchObject({ payee: '1', mobile: '0911' })

  const next = form.submit()
  await answerAll()
  await next
  expect([offered(), ...values('mobile')]).toEqual([['Ma Ma', 'Ko Ko'], '0933'])
})

test.each([
  ['the list has chosen by default', field('select', 'account', { externalURL: saved, defaultFirstSelected: true })],
  [
    'the user has chosen',
    field('wallet-widget', 'wallets', { from: { type: '1', name: 'account', externalURL: saved } }),
  ],
])('the account that %s is sent, even if the new list has failed once', async (_, accounts) => {
  const sent = vi.fn<(payload: FormSubmitPayload) => void>()
  const { calls, form } = openForm([accounts], { onSubmit: sent, confirmationLines: () => [] })
  const answerAll = (answer: Loose) => Promise.all(calls.splice(0).map((call) => call.answer(answer)))
  await answerAll({ data: corrected })
  const wallets = form.find('wallets')
  wallets?.choose(wallets.getItems('from')[0], 'from')
  recordsChanged()
  form.renewLists()
  await answerAll(offline)
  const next = form.submit()
  await answerAll({ data: corrected })
  await next
  expect(sent.mock.lastCall?.[0].request).toMatchObject({ account: '1' })
})

test("the user's amount stays when the bank sends the due amount again, also for a number with a blank", async () => {
  const due = { onBlurURL: 'due/1', blurBindIn: 'amount', blurResponseField: 'due' }
  const { at, calls, form, values } = openForm([field('text', 'mobile', due), field('text', 'amount')])
  at('mobile').set('0911 ')
  at('mobile').onBlur()
  await calls.shift()?.answer({ data: { due: '500' } })
  at('amount').set('300')
  await form.submit()
  recordsChanged()
  form.renewLists()
  await calls.shift()?.answer({ data: { due: '500' } })
  expect(values('mobile', 'amount')).toEqual(['0911', '300'])
})

test('lists load again only after a record has changed', async () => {
  const { calls, form } = await choosePayee(fromItem)
  form.renewLists()
  expect(calls).toEqual([])
})

test("after a payment, the due amount is loaded again, and the old one isn't sent", async () => {
  const sent = vi.fn<(payload: FormSubmitPayload) => void>()
  const meter = { onBlurURL: 'bills', blurBindIn: 'amount', blurResponseField: 'due' }
  const { at, calls, form, values } = openForm([field('text', 'meter', meter), field('text', 'amount')], {
    onSubmit: sent,
    confirmationLines: () => [],
  })
  at('meter').set('123')
  at('meter').onBlur()
  await calls[0]?.answer({ data: { due: '900' } })
  expect(values('amount')).toEqual(['900'])

  recordsChanged()
  form.renewLists()
  await calls[1]?.answer(offline)
  const next = form.submit()
  await calls[2]?.answer({ data: { due: '400' } })
  await next
  // First the user has to see the new amount.
  expect([sent.mock.calls.length, ...values('amount')]).toEqual([0, '400'])
  await form.submit()
  expect(sent.mock.lastCall?.[0].request).toMatchObject({ meter: '123', amount: '400' })
})
