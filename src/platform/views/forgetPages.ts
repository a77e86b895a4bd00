import { requireOptionalNativeModule } from 'expo'

/** Deletes what web pages have left on the phone: cookies, such as the login of a shop, and all that they store. */
export async function forgetPages() {
  // Expo Go lacks the native part.
  await requireOptionalNativeModule<{ forget: () => Promise<void> }>('WebPages')?.forget()
}
