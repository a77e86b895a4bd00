import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { RecentTransactionItem } from './RecentTransactionItem'

const names = { image: 'Service', mobile: 'Amount', amount: 'Type' }

function draw(TransactionStatus: unknown) {
  const row = { Service: 'Top-up', Amount: 950, Type: 'DR', TransactionStatus }
  const { unmount } = render(
    <Provider store={store}>
      <RecentTransactionItem row={row} names={names} index={0} onPress={() => {}} />
    </Provider>,
  )
  const drawn = {
    name: screen.getByRole('button').getAttribute('aria-label'),
    colour: getComputedStyle(screen.getByTestId('tvClosingBal0')).color,
  }
  unmount()
  return drawn
}

test.each([
  ['Failed', 'Top-up Ks 950.00, Failed'],
  ['Pending', 'Top-up Ks 950.00, Pending'],
  ['2', 'Top-up Ks 950.00, Failed'],
  ['9', 'Top-up Ks 950.00'],
])('for the status "%s" a screen reader reads "%s", and the colour is that of outgoing money', (status, name) => {
  expect(draw(status)).toEqual({ ...draw('Success'), name })
})
