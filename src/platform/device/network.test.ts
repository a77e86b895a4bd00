import { getNetworkStateAsync, NetworkStateType } from 'expo-network'
import { expect, test, vi } from 'vitest'
import { isOnline } from './network'

vi.mock('expo-network', { spy: true })

// If the app wrongly believed that it is offline, the user couldn't pay.
test.each([
  ['no network', async () => ({ isConnected: false, type: NetworkStateType.NONE }), false],
  ['a network of unknown kind', async () => ({ isConnected: false, type: NetworkStateType.UNKNOWN }), true],
  ['a network', async () => ({ isConnected: true, type: NetworkStateType.WIFI }), true],
  ['nothing', () => Promise.reject(new Error('unavailable')), true],
])('a phone that reports %s', async (_, state, expected) => {
  vi.mocked(getNetworkStateAsync).mockImplementationOnce(state)
  expect(await isOnline()).toBe(expected)
})
