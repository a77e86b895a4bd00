import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { BankTypes } from '@/core/constants'
import { paymentPage } from '@/banking/payment/samples.testing'
import { field, openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { FormView } from './FormView'
import { usualPayment } from './kind'
import type { PaymentParams } from './params'

function show(params: PaymentParams, flow_configuration = {}) {
  const page = paymentPage({ flow_configuration })
  render(
    <Provider store={store}>
      <FormView form={openForm([field('text', 'name')]).form} page={page} params={params} kind={usualPayment} />
    </Provider>,
  )
}

const forDeletion = { authentication_configuration: { generate_url: 'sendForDeletion' } }

test.each([
  ['with an OTP of its own', true, forDeletion, 1],
  ['on a page without an OTP', false, forDeletion, 0],
  ['if its list has no OTP for that', true, { enabled: true }, 0],
  ["if its list doesn't mention it", true, undefined, 0],
])('a saved account can be deleted %s: %s', (_, isOTP, deletion, count) => {
  show({ showDeleteButton: true, bankObject: { delete: deletion } }, { authentication: { isOTP } })
  expect(screen.queryAllByRole('button', { name: 'Delete' })).toHaveLength(count)
})

test.each([
  ['an invoice, whose list names no page to edit it', BankTypes.reminder, undefined, 0],
  ['a record, whose list names one', BankTypes.reminder, { page_id: 'CHANGE' }, 1],
  ['a saved account', BankTypes.bank, undefined, 1],
])('the form of %s: edit buttons', (_, bankType, edit, count) => {
  show({ showEditButton: true, bankType, bankObject: { edit } })
  expect(screen.queryAllByRole('button', { name: 'EDIT' })).toHaveLength(count)
})
