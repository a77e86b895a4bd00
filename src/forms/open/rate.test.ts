import { expect, test, vi } from 'vitest'
import type { FormSubmitPayload } from '../page/types'
import { field, offline, openForm } from './samples.testing'

const LATE = "Today's rate couldn't be loaded. Please try again."
const dollars = field('text-conversion', 'dollars', {
  separator: '=',
  conversionURL: 'rate',
  convertingValue: '2100',
  hiddenFieldName: 'kyat',
})

test.each([
  ['refuses', { responseCode: 1, errCode: '-1' }],
  ["doesn't answer about", offline],
])('if the bank %s the rate, nothing is converted or sent, and "Next" asks again', async (_, answer) => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const { at, calls, errorOf, form, optionsOf, values } = openForm([dollars, field('hidden', 'kyat')], {
    onSubmit,
    confirmationLines: () => [],
  })
  at('dollars').set('10')
  const first = form.submit()
  await calls[0]?.answer(answer)
  await first
  const shown = () => [optionsOf('dollars').convertedValue, ...values('kyat'), errorOf('dollars')]
  expect(shown()).toEqual([undefined, undefined, LATE])
  at('dollars').set('11')
  expect(shown()).toEqual([undefined, undefined, LATE])

  const second = form.submit()
  await calls[1]?.answer({})
  await second
  expect(shown().slice(0, 2)).toEqual(['23100.00', '23100.00'])
  // The user hadn't seen the converted amount yet.
  expect(onSubmit).not.toHaveBeenCalled()
  await form.submit()
  expect(onSubmit.mock.lastCall?.[0].request).toMatchObject({ amount: 23100, kyat: '23100.00' })
})

test('a field that converts nothing needs no rate', async () => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const { calls, form } = openForm([{ ...dollars, input_type: 'text' }], { onSubmit })
  await calls[0]?.answer(offline)
  await form.submit()
  expect(onSubmit).toHaveBeenCalledOnce()
})
