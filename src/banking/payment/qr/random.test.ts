import { expect, test } from 'vitest'
import { findFaults } from '@/core/values/random.testing'
import type { Acts, Choose } from '@/core/values/random.testing'
import { getValueUsingKey } from '@/core/values/paths'
import { field, offline, openForm } from '@/forms/open/samples.testing'
import { paymentPage } from '../samples.testing'
import { fillFromQr, namesFilledBy, paymentFieldMode } from './fillFromQr'

const people = new Map([
  ['0921', 'Aye Chan'],
  ['0922', 'Min Thu'],
])
const codes = [
  { to: '0921', owner: 'Aye Chan' },
  { to: '0922', owner: 'Golden Tea Shop' },
  { to: '0922' },
  { amount: '5' },
]

type Fields = readonly ReturnType<typeof field>[]
const fields: Fields = [
  field('text', 'to', { onBlurURL: 'check', blurBindIn: 'owner', blurResponseField: 'name' }),
  field('text', 'owner', { isDisabled: true }),
  field('text', 'amount'),
]

/** Types and scans numbers while the bank answers with their owners' names. Returns the first wrong or missing name. */
async function play(rows: Fields, choose: Choose) {
  const page = paymentPage({ page_field_configuration: rows.map((one) => ({ row: [one] })) })
  const { form, calls } = openForm(rows)
  let hasLost = false
  const optionsOf = (name: string) => form.find(name)?.getState().options ?? {}
  const findFault = (isOver: boolean) => {
    const [to = '', owner = ''] = ['to', 'owner'].map((name) => String(optionsOf(name).updatedValue ?? ''))
    // The user never leaves the field of a scanned number, so it has to be validated without that.
    const isKnown = isOver || (optionsOf('to').isDisabled && calls.length === 0 && !hasLost)
    const isRight = owner === (people.get(to) ?? '') || (owner === '' && !isKnown)
    return isRight || !form.find('owner') ? undefined : `"${owner}" stands beside "${to}"`
  }
  const scan = (values: (typeof codes)[number]) => () => {
    const code = { values }
    form.reset(namesFilledBy(page, code))
    form.replace(fillFromQr(page, code, paymentFieldMode))
  }
  const hear = (isLost: boolean) => {
    const call = calls.shift()
    hasLost ||= isLost
    const name = people.get(String(getValueUsingKey('data.mobile', call?.request)))
    return call?.answer(isLost ? offline : { data: { name } })
  }
  const scans: Acts = new Map([
    ...codes.map((code) => [`scan ${JSON.stringify(code)}`, scan(code)] as const),
    ['fill in by hand', () => form.replace(page)],
  ])
  const answers: Acts = new Map([
    ['hear an answer', () => hear(false)],
    ['lose an answer', () => hear(true)],
  ])
  const typing = (): Acts => {
    const to = form.find('to')
    if (!to || to.getState().options.isDisabled) return new Map()
    const type = (text: string) => [`type "${text}"`, () => to.set(text)] as const
    return new Map([...['0921', '0922', ''].map(type), ['leave the number', () => to.onBlur()] as const])
  }

  for (let fault = findFault(false); ; fault = findFault(false)) {
    if (fault) return fault
    const act = choose([scans, typing(), ...(calls.length > 0 ? [answers] : [])].filter(({ size }) => size > 0))
    if (!act) break
    await act()
  }
  const submitted = form.submit()
  while (calls.length > 0) await hear(false)
  await submitted
  return findFault(true)
}

/** SEEDS=20000 looks further than usual. */
const seeds = Number(process.env.SEEDS ?? 300)

test("a typed or scanned number always has its owner's name beside it", async () => {
  expect(await findFaults(seeds, () => ({ parts: fields, play }))).toBe('')
})
