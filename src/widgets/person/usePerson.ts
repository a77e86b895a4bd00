import { useAccount } from '@/store/account'
import type { UserAccount } from '@/store/account'
import { readPerson } from '@/store/person'
import { usePreference } from '@/store/preferences'

/** Name, number and picture of another person, or of the user. Before a login, they are those of the last login. */
export function usePerson(other?: UserAccount) {
  const own = useAccount()
  const account = other ?? own.account
  const lastName = usePreference('FIRSTNAME')
  const lastNumber = usePreference('MOBILENO')
  const ownPicture = usePreference('KEY_USER_AVATAR')
  const { fullName, number, ...kind } = readPerson(account)
  const known = account ? { name: fullName, number } : { name: lastName, number: lastNumber }
  return {
    ...kind,
    name: known.name || known.number,
    number: known.number,
    picture: other ? 'AVATAR_01' : ownPicture || 'AVATAR_07',
  }
}
