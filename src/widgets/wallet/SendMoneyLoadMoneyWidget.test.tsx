import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { SendMoneyLoadMoneyWidget } from './SendMoneyLoadMoneyWidget'

const showBalance = { enabled: true, showCurrency: true, currencyPosition: 'postfix', title: 'Float' }
const others = { enabled: true, category: [{ label: 'Commission' }] }
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const read = (id: string) => screen.queryByTestId(id)?.textContent

test('the balance is visible after two presses, and is loaded again each time the user shows or hides it', () => {
  vi.useFakeTimers()
  const onRefresh = vi.fn<() => void>()
  const configuration = { showBalance, showOtherBalances: others }
  const { rerender } = render(<SendMoneyLoadMoneyWidget configuration={configuration} onRefresh={onRefresh} />)
  const labels = ['tvShowBalText', 'tvCurrency', 'tvBalance', 'tvPromoWallet', 'tvPromoWalletValue']
  const look = () => labels.map(read)

  expect(read('tvBalance')).toBeUndefined()
  press('View Balance')
  expect(look()).toEqual(['Float', undefined, '*****', 'NA', '*****'])
  expect(onRefresh).not.toHaveBeenCalled()

  rerender(
    <SendMoneyLoadMoneyWidget
      configuration={configuration}
      onRefresh={onRefresh}
      totalWallets="-12,345.67"
      categoryTwoWallets="5.00"
    />,
  )
  expect(look()).toEqual(['Float', 'Ks', '-*********', 'NA', '****'])
  press('Show balance')
  expect(look()).toEqual(['Float', 'Ks', '-12,345.67', 'NA', '5.00'])
  vi.advanceTimersByTime(400)
  press('Hide balance')
  expect(look()).toEqual(['Float', 'Ks', '-*********', 'NA', '****'])
  expect(onRefresh).toHaveBeenCalledTimes(2)
  vi.useRealTimers()
})

test.each([
  ['11:59', 'Good Morning Aye Chan'],
  ['12:00', 'Good Afternoon Aye Chan'],
  ['18:00', 'Good Evening Aye Chan'],
])('the greeting at %s is "%s"', (time, greeting) => {
  vi.useFakeTimers({ now: new Date(`2026-03-12T${time}`), toFake: ['Date'] })
  const configuration = { showBalance: { showUserName: true } }
  render(<SendMoneyLoadMoneyWidget configuration={configuration} name="Aye Chan" onRefresh={() => {}} />)
  expect(read('tvFullName')).toBe(greeting)
  vi.useRealTimers()
})
