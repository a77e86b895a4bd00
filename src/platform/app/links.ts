import { Linking } from 'react-native'

/** The link that started the app. */
export const startingLink = async (): Promise<string | null | undefined> => Linking.getInitialURL()

export function onLink(listener: (address: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
