import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field } from '@/forms/open/samples.testing'
import { paymentPage } from './samples.testing'
import { startTransaction } from './startTransaction'
import { submitTarget } from './submitTarget'

type Field = ReturnType<typeof field>

/** The address of the payment for each choice in the first field. */
async function targets(fields: readonly Field[], dependentUrl: Readonly<Record<string, unknown>>, choices: string[]) {
  const page = paymentPage({
    page_field_configuration: fields.map((one) => ({ row: [one] })),
    page_submit_configuration: { page_submit_url: 'pay', isDependentUrl: true, dependentUrl },
  })
  const urls: unknown[] = []
  const form = createForm(page, {
    userIdentifier: 'me',
    onSubmit: (payload) =>
      void urls.push(submitTarget(page, startTransaction(payload, page, { userIdentifier: 'me' })).url),
  })
  form.open()
  for (const value of choices) {
    form.find(fields[0]!.options.name)?.choose({ value })
    await form.submit()
  }
  return urls
}

const select = (name: string, values: readonly string[], options = {}) =>
  field('select', name, { options: values.map((value) => ({ value })), ...options })
const urlsFor = (values: readonly string[]) => values.map((key) => ({ key, url: `pay/${key}` }))

test("a payment is sent to a bank's address only while the field for the bank is visible", async () => {
  const only = { isDependent: true, dependency: [{ name: 'to', value: 'bank' }] }
  const banks = ['A', 'B']
  const fields = [select('to', ['bank', 'wallet']), select('bank', banks, { ...only, defaultValue: 'A' })]
  const urls = await targets(fields, { fieldName: 'bank', postUrl: urlsFor(banks) }, ['bank', 'wallet'])
  expect(urls).toEqual(['pay/A', 'pay'])
})

test("the address depends on the user's choice, even if the request has the user's number instead of it", async () => {
  const people = ['self', 'other']
  const urls = await targets([select('mobile', people)], { fieldName: 'mobile', postUrl: urlsFor(people) }, people)
  expect(urls).toEqual(['pay/self', 'pay/other'])
})

test.each([
  ['untouched', {}, undefined, 'slow'],
  ['on', {}, true, 'fast'],
  ['off again', {}, false, 'slow'],
  ['hidden', { isDependent: true, dependency: [{ name: 'to', value: 'bank' }] }, undefined, 'pay'],
])(
  'if the address depends on a switch, a payment with a switch that is %s has its own address',
  async (_, options, value, expected) => {
    const postUrl = [
      { key: true, url: 'fast' },
      { key: false, url: 'slow' },
    ]
    const page = paymentPage({
      page_field_configuration: [{ row: [field('switch', 'quick', options)] }],
      page_submit_configuration: {
        page_submit_url: 'pay',
        isDependentUrl: true,
        dependentUrl: { fieldName: 'quick', postUrl },
      },
    })
    const urls: unknown[] = []
    const form = createForm(page, {
      onSubmit: (payload) =>
        void urls.push(submitTarget(page, startTransaction(payload, page, { userIdentifier: 'me' })).url),
    })
    form.open()
    if (value !== undefined) form.find('quick')?.set(value)
    await form.submit()
    expect(urls).toEqual([expected])
  },
)

test.each(['REJECT', 'APPROVE'])(
  'if the address depends on the button, a press on %s is sent to its own',
  async (name) => {
    const answers = ['REJECT', 'APPROVE']
    const page = paymentPage({
      page_field_configuration: [{ row: answers.map((defaultValue) => field('button', 'action', { defaultValue })) }],
      page_submit_configuration: {
        page_submit_url: 'pay',
        isDependentUrl: true,
        dependentUrl: { fieldName: 'action', postUrl: urlsFor(answers) },
      },
    })
    const urls: unknown[] = []
    const form = createForm(page, {
      onSubmit: (payload) =>
        void urls.push(submitTarget(page, startTransaction(payload, page, { userIdentifier: 'me' })).url),
    })
    form.open()
    await form.submit({ buttonName: name })
    expect(urls).toEqual([`pay/${name}`])
  },
)
