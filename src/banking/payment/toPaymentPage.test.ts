import { expect, test } from 'vitest'
import { createForm } from '@/forms/open/createForm'
import { field } from '@/forms/open/samples.testing'
import type { FormSubmitPayload } from '@/forms/page/types'
import { readFlow } from '../flow/layout'
import { paymentPage } from './samples.testing'

const rows = { page_field_configuration: [{ row: [field('occurrence', 'when')] }] }

test.each([
  ['a payment', paymentPage(rows)],
  ['a step of a service', readFlow({ stepData: [{ step_data: rows }] }).steps[0]!.page],
])('%s is not repeated, unless the user fills in a schedule', async (_, page) => {
  const sent: unknown[] = []
  const form = createForm(page, { onSubmit: ({ request }: FormSubmitPayload) => void sent.push(request.when) })
  form.open()
  await form.submit()
  const when = form.find('when')!
  when.set({ times: 9, periods: 'AM' })
  await form.submit()
  expect([sent, when.getState().options.error]).toEqual([[undefined], 'This field is required'])
})
