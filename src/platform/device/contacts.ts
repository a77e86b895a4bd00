import { Contact } from 'expo-contacts'
import { guardPresses } from '../screen/pressGuard'

export type Phone = Readonly<{
  number: string
  /** Such as "mobile". */
  kind?: string
}>
export type SampleContact = Readonly<{ name: string; phones: readonly Phone[] }>

/** Chooses one of the samples that stand for contacts where there are none. */
type Choose = (contacts: readonly SampleContact[]) => Promise<SampleContact | undefined>

/** Opens the phone's own contacts. Gives the numbers of the chosen one; nothing if the user chose none. */
export async function pickPhones(_choose: Choose): Promise<readonly Phone[] | undefined> {
  const contact = await Contact.presentPicker()
  guardPresses()
  const phones = await contact?.getPhones()
  return phones?.flatMap(({ number, label }) => (number ? [{ number, kind: label }] : []))
}
