import { requireOptionalNativeModule } from 'expo'

/** Deletes the cookies and stored data of web pages, such as the user's login at a shop. */
export async function forgetPages() {
  // Expo Go lacks the native part.
  await requireOptionalNativeModule<{ forget: () => Promise<void> }>('WebPages')?.forget()
}
