import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field } from '@/forms/open/samples.testing'
import { paymentPage, transactionOf } from './samples.testing'
import { submitTarget } from './submitTarget'

test('a payment goes to the address of a bank only while the bank is in sight', async () => {
  const only = { isDependent: true, dependency: [{ name: 'to', value: 'bank' }] }
  const banks = [{ value: 'A' }, { value: 'B' }]
  const page = paymentPage({
    page_field_configuration: [
      { row: [field('select', 'to', { options: [{ value: 'bank' }, { value: 'wallet' }] })] },
      { row: [field('select', 'bank', { ...only, options: banks, defaultValue: 'A' })] },
    ],
    page_submit_configuration: {
      page_submit_url: 'pay',
      isDependentUrl: true,
      dependentUrl: { fieldName: 'bank', postUrl: banks.map(({ value }) => ({ key: value, url: `pay/${value}` })) },
    },
  })
  const urls: unknown[] = []
  const form = createForm(page, {
    onSubmit: (payload) => void urls.push(submitTarget(page, transactionOf(payload)).url),
  })
  form.open()
  for (const to of ['bank', 'wallet']) {
    form.find('to')?.choose({ value: to })
    await form.submit()
  }
  expect(urls).toEqual(['pay/A', 'pay'])
})

test.each([
  ['untouched', {}, undefined, 'slow'],
  ['on', {}, true, 'fast'],
  ['off again', {}, false, 'slow'],
  ['out of sight', { isDependent: true, dependency: [{ name: 'to', value: 'bank' }] }, undefined, 'pay'],
])('where a switch decides, a payment with one that is %s has its own address', async (_, options, value, expected) => {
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
    onSubmit: (payload) => void urls.push(submitTarget(page, transactionOf(payload)).url),
  })
  form.open()
  if (value !== undefined) form.find('quick')?.set(value)
  await form.submit()
  expect(urls).toEqual([expected])
})
