import { UseForOnBoard } from '@/core/constants'
import { isObjectEmpty } from '@/core/values/objects'

const { All, Manage, NoUse, Profile } = UseForOnBoard

/** Codes of `UseForOnBoard`, joined by commas; also as a list, or as a single number. Without any, all may use it. */
const codesOf = (useFor: unknown) => String(useFor ?? All)

/**
 * Whether the flow with the `wanted` codes draws a part that is marked with `useFor`. Some parts are for nobody but
 * those who look at the profile of a user whom they manage, and so hold `details` of that user.
 */
export function isValidUse(useFor: unknown, wanted: string, details: unknown = {}) {
  const codes = codesOf(useFor)
  const isUnused = codes.includes(NoUse)
  if (isUnused) return codes.includes(Manage) && wanted.includes(Profile) && !isObjectEmpty(details)
  return codes.includes(All) || wanted.split(',').some((code) => codes.includes(code))
}

/** Whether this is a field that shows what the bank knows of a managed user, wherever that stands. */
export const isManaged = (useFor: unknown) => codesOf(useFor).includes(Manage)
