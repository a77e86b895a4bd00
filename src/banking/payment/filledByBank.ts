import { hasRemoteValidation } from '@/forms/open/remoteValidation'
import { inputTypes } from '@/forms/page/inputTypes'
import type { FieldDescriptor } from '@/forms/page/types'

/**
 * A QR code or a message can give a false name for a phone number. If it gives a value for a field that the bank
 * validates (`isGiven`), the fields that this validation fills must get their values from the bank alone. Returns a
 * function that tells whether a field is one of them.
 */
export function filledByBank(fields: readonly FieldDescriptor[], isGiven: (field: FieldDescriptor) => boolean) {
  const names = fields
    .filter((field) => hasRemoteValidation(field) && isGiven(field))
    .flatMap(({ options }) => options.blurBindIn?.split('|') ?? [])
  return ({ input_type, options: { name = '' } }: FieldDescriptor) =>
    names.includes(name) && !inputTypes[input_type].selection
}
