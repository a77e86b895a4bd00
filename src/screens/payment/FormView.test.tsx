import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { paymentPage } from '@/banking/payment/samples.testing'
import { openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { FormView } from './FormView'
import { usualPayment } from './kind'

const forDeletion = { authentication_configuration: { generate_url: 'sendForDeletion' } }

test.each([
  ['with an OTP of its own', true, forDeletion, 1],
  ['on a page without an OTP', false, forDeletion, 0],
  ['if its list has no OTP for that', true, { enabled: true }, 0],
  ["if its list doesn't mention it", true, undefined, 0],
])('a saved account can be deleted %s: %s', (_, isOTP, deletion, count) => {
  const page = paymentPage({ flow_configuration: { authentication: { isOTP } } })
  const params = { showDeleteButton: true, bankObject: { delete: deletion } }
  render(
    <Provider store={store}>
      <FormView form={openForm([]).form} page={page} params={params} kind={usualPayment} />
    </Provider>,
  )
  expect(screen.queryAllByRole('button', { name: 'Delete' })).toHaveLength(count)
})
