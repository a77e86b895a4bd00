import { render } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { goBack, goHome, returnTo } from '@/navigation/navigator'
import type { RouteParams } from '@/navigation/routes'
import { store } from '@/store/container'
import { RedPacketInfoScreen } from './RedPacketInfoScreen'

const route = vi.hoisted(() => ({ params: {} }))
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => route,
  useIsFocused: () => true,
}))
vi.mock(import('@/navigation/navigator'), { spy: true })

test.each<[string, RouteParams['RedPacketInfoScreen'], () => void]>([
  [
    'goes to the list after creating a packet, since the form could create it again',
    { savedData: { apiResponse: {} } },
    goHome,
  ],
  ['goes back if no packet was created', {}, goBack],
])('without data of a packet, the screen %s', (_, params, leave) => {
  vi.clearAllMocks()
  route.params = params
  render(
    <Provider store={store}>
      <RedPacketInfoScreen />
    </Provider>,
  )
  expect([goHome, goBack].filter((exit) => vi.mocked(exit).mock.calls.length > 0)).toEqual([leave])
  expect(vi.mocked(returnTo).mock.calls).toEqual(leave === goHome ? [['RedPacketScreen']] : [])
})

test.each([
  ['INITIAL', /share the password/, /expired/],
  ['EXPIRED', /already expired/, /share the password/],
])('a packet with the status %s says %s', (status, shown, hidden) => {
  route.params = { savedData: { apiResponse: { data: { amount: '6000', password: '482913', status } } } }
  const { container } = render(
    <Provider store={store}>
      <RedPacketInfoScreen />
    </Provider>,
  )
  expect(container.textContent).toMatch(shown)
  expect(container.textContent).not.toMatch(hidden)
})
