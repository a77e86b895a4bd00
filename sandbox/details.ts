import type { Bank } from './bank.ts'
import { isRecord } from './records.ts'
import { unexpected } from './refusal.ts'
import { emailOf } from './users.ts'
import type { Details, User } from './users.ts'

/** The details as the app gets them: values that forms have saved, and what the bank knows without a form. */
export function detailsOf(user: User): Details {
  const { PERSONAL_INFORMATION, IDENTITY_VERIFY, ...others } = user.details
  return {
    PERSONAL_INFORMATION: {
      ...PERSONAL_INFORMATION,
      MOBILE: user.phone,
      EMAIL_ID: emailOf(user),
      DISPLAY_PHOTOGRAPH: PERSONAL_INFORMATION?.DISPLAY_PHOTOGRAPH ?? IDENTITY_VERIFY?.SELFIE,
    },
    ...(IDENTITY_VERIFY && { IDENTITY_VERIFY: { ...IDENTITY_VERIFY, ID_TYPE: IDENTITY_VERIFY.NATIONALITY } }),
    ...others,
  }
}

type Fields = Record<string, unknown>

/** Merges field by field. An empty text clears its field, so that tests notice a value that the app has lost. */
const merge = (old: unknown, changes: Fields): Fields => ({
  ...(isRecord(old) && old),
  ...Object.fromEntries(
    Object.entries(changes).map(([name, value]) => [
      name,
      isRecord(value) ? merge(isRecord(old) ? old[name] : undefined, value) : value,
    ]),
  ),
})

/** Which of the details are files, and whether the file must be a picture. */
const fileFields = [
  { section: 'IDENTITY_VERIFY', name: 'ID_FRONT', isPicture: false },
  { section: 'IDENTITY_VERIFY', name: 'SELFIE', isPicture: true },
  { section: 'PERSONAL_INFORMATION', name: 'DISPLAY_PHOTOGRAPH', isPicture: true },
]

/** Saves a form's values in the user's details. Files that `sender` uploaded for it now belong to the user. */
export function writeDetails({ files }: Bank, user: User, changes: unknown, sender: string) {
  if (!isRecord(changes) || !Object.values(changes).every(isRecord)) {
    throw unexpected('7002', 'myAccountInfo', 'a record of sections', changes)
  }
  for (const { section, name, isPicture } of fileFields) {
    const fields = changes[section]
    const id = isRecord(fields) ? fields[name] : undefined
    if (id === undefined || id === '') continue
    const file = files.find(user.phone, id) ?? files.find(sender, id)
    if (!file || (isPicture && !file.type.startsWith('image/'))) {
      throw unexpected('7002', name, isPicture ? 'a picture of the user' : 'a file of the user', id)
    }
    file.owner = user.phone
  }
  user.details = merge(user.details, changes) as Details
  const { FULL_NAME_IN_ENGLISH: name } = user.details.PERSONAL_INFORMATION ?? {}
  if (typeof name === 'string' && name) user.name = name
}
