import { BankTypes, Configuration } from '@/core/constants'
import { readOwn } from '@/core/values/objects'
import { ApiEndpoints } from '@/network/endpoints'

type RecordKind = Readonly<{
  /** Where it is changed. */
  editPage: string
  /** The list of its payments. */
  passbook: string
  /** How it is deleted from its form, and which member names it. Others are deleted in their lists. */
  deletion?: Readonly<{ url: string; key: 'bankKey' | 'meterKey' }>
}>

const { passbook } = Configuration
const ofMeter = { url: ApiEndpoints.removeBeneficiary, key: 'meterKey' } as const

const kinds: Readonly<Record<number, RecordKind>> = {
  [BankTypes.meter_beneficiary]: {
    editPage: Configuration.UpdateMeterBeneficiary,
    passbook: passbook.passbook,
    deletion: ofMeter,
  },
  [BankTypes.bank]: {
    editPage: Configuration.UpdateBankDetail,
    passbook: passbook.bank,
    deletion: { url: ApiEndpoints.deleteBankAccount, key: 'bankKey' },
  },
  [BankTypes.beneficiary]: {
    editPage: Configuration.UpdateBeneficiary,
    passbook: passbook.beneficiary,
    deletion: ofMeter,
  },
  [BankTypes.reminder]: { editPage: Configuration.EditReminder, passbook: passbook.passbook },
}
const schedule: RecordKind = { editPage: Configuration.EditScheduled, passbook: passbook.passbook }

/** What can be done with a saved record. Any other type is that of a meter. */
export const kindOf = (bankType: number, isSchedule: boolean): RecordKind =>
  isSchedule
    ? schedule
    : ((readOwn(kinds, String(bankType)) as RecordKind | undefined) ?? kinds[BankTypes.meter_beneficiary]!)
