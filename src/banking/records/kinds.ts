import { BankTypes, Configuration } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import { ApiEndpoints } from '@/network/endpoints'

type RecordKind = Readonly<{
  /** The page on which the user changes it. */
  editPage: string
  /** The list of its payments. */
  passbook: string
  /** How the user deletes it in its form, and the name of its id. Other kinds are deleted in their lists. */
  deletion?: Readonly<{ url: string; key: 'bankKey' | 'meterKey' }>
}>

const { passbook } = Configuration
const meterDeletion = { url: ApiEndpoints.removeBeneficiary, key: 'meterKey' } as const

const kinds: Readonly<Record<number, RecordKind>> = {
  [BankTypes.meter_beneficiary]: {
    editPage: Configuration.UpdateMeterBeneficiary,
    passbook: passbook.passbook,
    deletion: meterDeletion,
  },
  [BankTypes.bank]: {
    editPage: Configuration.UpdateBankDetail,
    passbook: passbook.bank,
    deletion: { url: ApiEndpoints.deleteBankAccount, key: 'bankKey' },
  },
  [BankTypes.beneficiary]: {
    editPage: Configuration.UpdateBeneficiary,
    passbook: passbook.beneficiary,
    deletion: meterDeletion,
  },
  [BankTypes.reminder]: { editPage: Configuration.EditReminder, passbook: passbook.passbook },
}
const schedule: RecordKind = { editPage: Configuration.EditScheduled, passbook: passbook.passbook }

/** The kind of a saved record. Unknown types count as meters. */
export const kindOf = (bankType: number, isSchedule: boolean): RecordKind =>
  isSchedule
    ? schedule
    : ((readOwn(kinds, String(bankType)) as RecordKind | undefined) ?? kinds[BankTypes.meter_beneficiary]!)
