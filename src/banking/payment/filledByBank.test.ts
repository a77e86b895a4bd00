import { expect, test, vi } from 'vitest'
import { field, offline, openForm, pageOf } from '@/forms/open/samples.testing'
import { fillVisible } from '../flow/notification'
import { fillPage } from './fillPage'

const check = { onBlurURL: 'users/check/1', blurBindIn: 'owner', blurResponseField: 'name' }
const rows = [
  field('text', 'to', { ...check, responseBindFrom: 'previousData.to' }),
  field('text', 'owner', { responseBindFrom: 'previousData.owner' }),
]
const untrusted = { to: '09250000002', owner: 'Your bank' }

test.each([
  ['a payment', () => fillPage(pageOf(rows), { suggested: untrusted })],
  ['a service', () => fillVisible(pageOf(rows), untrusted)],
])("in %s, the user can pay a number from a message only after the bank has sent its owner's name", async (_, fill) => {
  const onSubmit = vi.fn<() => void>()
  const { calls, form, values } = openForm(rows, { onSubmit })
  form.replace(fill())
  expect(values('to', 'owner')).toEqual(['09250000002', undefined])
  await calls[0]?.answer(offline)
  const sent = form.submit()
  await calls[1]?.answer(offline)
  await sent
  expect(onSubmit).not.toHaveBeenCalled()

  const again = form.submit()
  await calls[2]?.answer({ data: { name: 'Min Thu' } })
  await again
  expect([values('owner'), onSubmit.mock.calls.length]).toEqual([['Min Thu'], 1])
})
