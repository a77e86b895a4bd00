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
    'that was created leads to the list, never to the form that would create it again',
    { savedData: { apiResponse: {} } },
    goHome,
  ],
  ['that never was leads back', {}, goBack],
])('a packet of which nothing is known, and %s', (_, params, leave) => {
  vi.clearAllMocks()
  route.params = params
  render(
    <Provider store={store}>
      <RedPacketInfoScreen />
    </Provider>,
  )
  expect([goHome, goBack].filter((way) => vi.mocked(way).mock.calls.length > 0)).toEqual([leave])
  expect(vi.mocked(returnTo).mock.calls).toEqual(leave === goHome ? [['RedPacketScreen']] : [])
})
