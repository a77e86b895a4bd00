import { Linking } from 'react-native'

/** The link that started the app. */
export const startingLink = async (): Promise<string | null | undefined> => Linking.getInitialURL()

/** Its page has opened, or will. Android's window forgets the link by itself, and iPhones tell it once. */
export function forgetStartingLink() {}

export function onLink(listener: (address: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
