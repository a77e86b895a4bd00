import { UseForOnBoard } from '@/core/constants'
import { isObjectEmpty } from '@/core/values/objects'

const { All, Manage, NoUse, Profile } = UseForOnBoard

/** Codes of `UseForOnBoard`, separated by commas. The bank also sends lists and single numbers. Without any, all count. */
const codesOf = (useFor: unknown) => String(useFor ?? All)

/**
 * Whether a part with the codes `useFor` is visible in the flow with the codes `wanted`. Some parts are only for users
 * who manage another user. `details` is the account of that other user.
 */
export function isValidUse(useFor: unknown, wanted: string, details: unknown = {}) {
  const codes = codesOf(useFor)
  const isUnused = codes.includes(NoUse)
  if (isUnused) return codes.includes(Manage) && wanted.includes(Profile) && !isObjectEmpty(details)
  return codes.includes(All) || wanted.split(',').some((code) => codes.includes(code))
}

/** Whether a field can show values of a managed user. */
export const isManaged = (useFor: unknown) => codesOf(useFor).includes(Manage)
