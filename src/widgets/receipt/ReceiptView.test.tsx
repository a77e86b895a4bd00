import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { toPaymentPage } from '@/banking/payment/toPaymentPage'
import type { ReceiptViewProps, Transaction } from '@/banking/payment/types'
import { parseResponse } from '@/forms/page/parseResponse'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { store } from '@/store/container'
import { ReceiptView } from './ReceiptView'

vi.mock(import('@/navigation/loading/useLoaded'), { spy: true })

const receipt = {
  header: { title: { onPending: { default: true } } },
  displayUpdatedBalance: true,
  utilities: { isPrint: true, isTryAgain: { enabled: true } },
}
const transaction: Transaction = {
  request: { amount: 100 },
  hiddenRequest: {},
  isDelete: false,
  transactionId: 'T1',
  walletId: 'EMONEY',
  charges: { fees: '5', discount: '0' },
}
const wallets = (member: string, value: number) => ({
  statusCode: 200,
  responseCode: 0,
  data: { balanceData: [{ pouchExternalId: 'EMONEY', [member]: value }] },
})

function show(status: ReceiptViewProps['status'], configuration: object, changes: Partial<Transaction> = {}) {
  const page = toPaymentPage(
    parseResponse({ page_title: 'Top-up', receipt_configuration: configuration, confirm_configuration: configuration }),
  )
  const actions = { onConfirm() {}, onTryAgain() {}, onBackToHome() {} }
  const payment = { page, transaction: { ...transaction, ...changes }, status, actions }
  const { unmount } = render(<ReceiptView {...payment} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  const shown = {
    buttons: screen.queryAllByRole('button').map((button) => button.textContent),
    heading: screen.queryByRole('heading')?.textContent,
    balance: screen.queryByTestId('tvUpdatedBal')?.textContent,
    text: document.body.textContent,
  }
  unmount()
  return shown
}

test.each([
  ['success', receipt, 'Successful', ['Print', 'Back to home']],
  ['failed', receipt, 'Failed', ['Print', 'Try Again', 'Back to home']],
  ['pending', receipt, 'Top-up Pending', ['Print']],
  ['confirm', receipt, undefined, ['Confirm']],
  ['success', {}, 'Successful', ['Back to home']],
  ['pending', {}, 'Top-up Pending', []],
] as const)('%s, configured as %j, says "%s" and offers %j', (status, configuration, heading, buttons) => {
  expect(show(status, configuration)).toMatchObject({ heading, buttons })
})

test('a page that says nothing of its receipt still names the payment', () => {
  expect(show('success', {}).text).toContain('Transaction ID : T1')
})

test('a balance is shown only if it is known to be that after the payment', () => {
  const asked = (status: 'loading' | 'ready' | 'failed', answer?: ReturnType<typeof wallets>) =>
    vi.mocked(useLoaded).mockReturnValueOnce({ status, answer, reload() {} })

  expect(show('success', receipt, { answer: wallets('updated balance', 880.5) }).balance).toBe('880.50')
  expect(show('confirm', receipt, { balance: '1000' }).balance).toBe('895.00')
  expect(useLoaded).not.toHaveBeenCalled()
  asked('loading')
  expect(show('success', receipt).balance).toBeUndefined()
  asked('failed', wallets('unusedValueMajor', 1000))
  expect(show('success', receipt).balance).toBeUndefined()
  asked('ready', wallets('unusedValueMajor', 880.5))
  expect(show('success', receipt).balance).toBe('880.50')
})
