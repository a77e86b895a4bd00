import { flavourRow, ServiceUtilConstant, UserCategoryType, UserTypes } from '../constants'
import { isEmpty } from '../values/validators'
import { isRecord, readOwn } from '../values/objects'

type Preferences = Readonly<Record<string, unknown>>

const key = ServiceUtilConstant

function readText(preferences: Preferences, name: string): string {
  const value = preferences[name]
  return typeof value === 'string' && !isEmpty(value) ? value : ''
}

/** The space between the names stays if one of them is missing. */
export function getFullName(preferences: Preferences): string {
  const [first, middle, last] = [key.FIRSTNAME, key.MIDDLENAME, key.LASTNAME].map((name) => readText(preferences, name))
  return first || last ? `${first} ${middle && `${middle} `}${last}` : '-'
}

/**
 * All settings about the user. The app's own screens read single settings.
 * @public
 */
export const getUserDetail = (preferences: Preferences) => ({
  fullName: getFullName(preferences),
  firstName: readText(preferences, key.FIRSTNAME),
  referral: readText(preferences, key.Referral),
  middleName: readText(preferences, key.MIDDLENAME),
  lastName: readText(preferences, key.LASTNAME),
  email: readText(preferences, key.Email),
  mobileNo: readText(preferences, key.MOBILENO),
  addressLine1: readText(preferences, key.ADDRESSLINE1),
  addressLine2: readText(preferences, key.ADDRESSLINE2),
  avatar: readText(preferences, key.KEY_USER_AVATAR),
  joinDate: readText(preferences, key.JOIN_DATE),
  isActive: preferences[key.IS_ACTIVE],
})

const isCategory = (name: string): name is keyof typeof UserCategoryType => Object.hasOwn(UserCategoryType, name)

/** The bank's code for the kind of user. For agents, it depends on their category. */
export function getUserType(flavour: string, category: string): string {
  const { family, userType } = flavourRow(flavour)
  return family === 'Agent' && isCategory(category) ? UserTypes[category] : userType
}

/** Searches the record and the records directly in it. The last value under the key counts. */
export function getKycValueBasedOnKey(record: unknown, key: string): unknown {
  const read = ([name, value]: [string, unknown]) => {
    if (name === key) return value
    return isRecord(value) ? readOwn(value, key) : undefined
  }
  const values = isRecord(record) ? Object.entries(record).map(read) : []
  return values.findLast((value) => value !== undefined && value !== null) ?? ''
}

export const greetingKey = (hour: number) =>
  hour < 12 ? 'lbl.GoodMorning' : hour < 18 ? 'lbl.GoodAfternoon' : 'lbl.GoodEvening'
