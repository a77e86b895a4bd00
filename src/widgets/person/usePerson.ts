import { useSelector } from 'react-redux'
import { readAccount } from '@/store/account'
import { readPerson } from '@/store/person'
import { usePreference } from '@/store/preferences'
import type { RootState } from '@/store/state'

/** The user's own account, that of the profile which is open, or that of a customer whom an agent manages. */
const answers = {
  own: ({ LoginConfigurationReducer }: RootState) => LoginConfigurationReducer.getUserAccountData,
  profile: ({ SiteSettingsReducer }: RootState) => SiteSettingsReducer.getProfileUserAccountData,
  managed: ({ SiteSettingsReducer }: RootState) => SiteSettingsReducer.otherUserAccountData,
}
export type Whose = keyof typeof answers

/** The user's own name, number and picture are known from the last login, too. */
export function usePerson(whose: Whose) {
  const account = readAccount(useSelector(answers[whose]))
  const lastName = usePreference('FIRSTNAME')
  const lastNumber = usePreference('MOBILENO')
  const ownPicture = usePreference('KEY_USER_AVATAR')
  const { fullName, number, ...kind } = readPerson(account)
  const isOther = whose === 'managed'
  const known = account || isOther ? { name: fullName, number } : { name: lastName, number: lastNumber }
  return {
    ...kind,
    name: known.name || known.number,
    number: known.number,
    picture: isOther ? 'AVATAR_01' : ownPicture || 'AVATAR_07',
  }
}
