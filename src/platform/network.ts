import { getNetworkStateAsync } from 'expo-network'

/** False only when the phone itself says that it has no network. */
export async function isOnline() {
  const { isConnected } = await getNetworkStateAsync()
  return isConnected !== false
}
