import { act, renderHook } from '@testing-library/react'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { clearFor } from '@/store/clearFor'
import { store } from '@/store/container'
import { moneyMoved } from '@/store/refreshCounters'
import { useRefresh } from './useRefresh'

const screen = vi.hoisted(() => ({ isFront: true }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useIsFocused: () => screen.isFront,
}))

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>

type Seen = { isFront?: boolean; isSeen?: boolean }
type Step = Seen | keyof typeof events

const events = { money: moneyMoved, logout: () => clearFor('logout') }
const away: Seen = { isFront: false }
const hidden: Seen = { isSeen: false }

test.each<[string, readonly Step[], readonly number[]]>([
  ['nothing has changed', [away, {}], [0, 0]],
  ['money moves while the user sees the lists', ['money'], [1]],
  [
    'money moves twice while another screen covers the lists',
    [away, 'money', 'money', {}, away, {}],
    [0, 0, 0, 1, 1, 1],
  ],
  ['the user logs out', ['logout'], [0]],
  ['money moves while the menu with the lists is closed', [hidden, 'money', away, hidden, {}], [0, 0, 0, 0, 1]],
])('lists load again only when the user sees old data: %s', (_what, steps, asked) => {
  screen.isFront = true
  moneyMoved() // components that render later know this change already
  const lists = [vi.fn<() => void>(), vi.fn<() => void>()]
  const { rerender } = renderHook(
    ({ isSeen }: Seen) => lists.forEach((refresh) => useRefresh('Key_RefreshBalance', refresh, isSeen)),
    { wrapper, initialProps: {} },
  )
  const counts = steps.map((step) => {
    if (typeof step === 'string') act(events[step])
    else {
      screen.isFront = step.isFront ?? true
      rerender(step)
    }
    return lists.map((refresh) => refresh.mock.calls.length)
  })
  expect(counts).toEqual(asked.map((count) => [count, count]))
})
