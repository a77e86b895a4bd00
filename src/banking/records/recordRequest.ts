import { BankTypes, Configuration } from '@/core/constants'
import { isEmpty } from '@/core/values/validators'
import type { FormRequest, ReadField, SavedData } from '@/forms/page/types'
import { readFields } from '@/forms/request/readFields'

/** On these pages, the bank wants a field's value under a second name, which the record is known by later. */
const keys = new Map<string, readonly [key: string, field: string]>([
  [Configuration.AddBankAccount, ['bankKey', 'customerAccountNumber']],
  [Configuration.AddBeneficiery, ['meterKey', 'meterNumber']],
])

type Sender = Readonly<{
  page_id: string
  bankType: number
  /** Name of the bank that the record is about. */
  extraParam?: string
  /** The schedule that is being changed. */
  schedule?: SavedData
  userIdentifier: string
}>

/** What is sent to add or to change a saved record. With a `scheduleId` it replaces that schedule. */
export function recordRequest(fields: readonly ReadField[], sender: Sender): FormRequest {
  const { page_id, bankType, extraParam, schedule = {}, userIdentifier } = sender
  const values = readFields('record', fields, userIdentifier)
  const [key, field] = keys.get(page_id) ?? []
  const ids = ['scheduleId', 'transactionId'].map((name) => [name, schedule[name]] as const)
  return {
    ...Object.fromEntries(ids.filter(([, id]) => !isEmpty(id))),
    ...(key && field && { [key]: values[field] }),
    ...values,
    ...(extraParam && bankType !== BankTypes.beneficiary && { bankName: extraParam }),
    userIdentifier,
  }
}
