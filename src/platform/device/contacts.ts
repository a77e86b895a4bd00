import { presentContactPickerAsync } from 'expo-contacts/legacy'
import { guardPresses } from '../screen/pressGuard'

export type Phone = Readonly<{
  number: string
  /** Such as "mobile". */
  kind?: string
}>
export type SampleContact = Readonly<{ name: string; phones: readonly Phone[] }>

/** Lets the user choose a sample contact, where there are no real ones. */
type Choose = (contacts: readonly SampleContact[]) => Promise<SampleContact | undefined>

/** Opens the phone's contacts, and gives the numbers of the one that the user chooses, if any. */
export async function pickPhones(_choose: Choose): Promise<readonly Phone[] | undefined> {
  // The package's newer function looks the contact up again, which fails if the app may only read others (iOS 18).
  const contact = await presentContactPickerAsync()
  guardPresses()
  if (!contact) return undefined
  return (contact.phoneNumbers ?? []).flatMap(({ number, label }) => (number ? [{ number, kind: label }] : []))
}
