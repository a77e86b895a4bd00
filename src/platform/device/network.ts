import { getNetworkStateAsync, NetworkStateType } from 'expo-network'

/** False only if the phone reports that it has no network. */
export async function isOnline() {
  const state = await getNetworkStateAsync().catch(() => undefined)
  return state?.type !== NetworkStateType.NONE || state.isConnected !== false
}
