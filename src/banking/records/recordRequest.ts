import { BankTypes, Configuration } from '@/core/constants'
import { isEmpty } from '@/core/values/validators'
import { isHidden } from '@/forms/page/isHidden'
import type { FormRequest, SavedData } from '@/forms/page/types'
import { readFields } from '@/forms/request/readFields'
import type { AnyField } from '@/forms/request/readFields'

/** On these pages, the bank also wants a field's value under a second name, as the id of the record. */
const recordKeys = new Map<string, readonly [key: string, field: string]>([
  [Configuration.AddBankAccount, ['bankKey', 'customerAccountNumber']],
  [Configuration.AddBeneficiery, ['meterKey', 'meterNumber']],
])

type Sender = Readonly<{
  page_id: string
  bankType: number
  /** The name of the record's bank, unless a visible field has one. */
  extraParam?: string
  /** The schedule that the user changes. */
  schedule?: SavedData
  userIdentifier: string
}>

const showsBank = (field: AnyField) =>
  field.isVisible !== false && field.options.name === 'bankName' && !isHidden(field)

/** Builds the request that adds or changes a saved record. With a `scheduleId`, it replaces that schedule. */
export function recordRequest(fields: readonly AnyField[], sender: Sender): FormRequest {
  const { page_id, bankType, extraParam, schedule = {}, userIdentifier } = sender
  const values = readFields('record', fields, userIdentifier)
  const [key, field] = recordKeys.get(page_id) ?? []
  const ids = ['scheduleId', 'transactionId'].map((name) => [name, schedule[name]] as const)
  return {
    ...Object.fromEntries(ids.filter(([, id]) => !isEmpty(id))),
    ...(key && field && { [key]: values[field] }),
    ...values,
    ...(extraParam && bankType !== BankTypes.beneficiary && !fields.some(showsBank) && { bankName: extraParam }),
    userIdentifier,
  }
}
