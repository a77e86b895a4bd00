import { hasRemoteValidation } from '@/forms/open/remoteValidation'
import { inputTypes } from '@/forms/page/inputTypes'
import type { FieldDescriptor } from '@/forms/page/types'

/**
 * A code or a message may call a number by any name. If one of the given fields holds a number that the bank checks, this
 * tells the fields in which the bank says whose it is: nothing else must stand there.
 */
export function filledByBank(fields: readonly FieldDescriptor[], isGiven: (field: FieldDescriptor) => boolean) {
  const names = fields
    .filter((field) => hasRemoteValidation(field) && isGiven(field))
    .flatMap(({ options }) => options.blurBindIn?.split('|') ?? [])
  return ({ input_type, options: { name = '' } }: FieldDescriptor) =>
    names.includes(name) && !inputTypes[input_type].holds
}
