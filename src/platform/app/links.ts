import { Linking } from 'react-native'

/** The link that started the app. */
export const startingLink = async (): Promise<string | null | undefined> => Linking.getInitialURL()

/** Nothing to do on phones: Android's window drops a used link by itself, and iPhones report it only once. */
export function forgetStartingLink() {}

export function onLink(listener: (address: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
