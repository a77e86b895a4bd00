import { Configuration } from '@/core/constants'
import { plainWords } from '@/core/text/markup'
import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { codeText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'

const { AddBankAccount, AddBeneficiery, UpdateBankDetail, UpdateBeneficiary } = Configuration

/** The texts after saving and after deleting, for each page. */
const texts = new Map<string, readonly [saved: TranslationKey, deleted: TranslationKey]>([
  [AddBankAccount, ['bankAccount.add.success', 'bankAccount.add.success']],
  [AddBeneficiery, ['beneficiary.add.success', 'beneficiary.add.success']],
  [UpdateBankDetail, ['bankAccount.update.success', 'bankAccount.delete.success']],
  [UpdateBeneficiary, ['beneficiary.update.success', 'beneficiary.delete.success']],
])

/** The text for a record that was saved or deleted, or "". */
export function successText(page_id: string, { errCode, message }: ApiResponse, isDelete = false): string {
  const own = texts.get(page_id)?.[isDelete ? 1 : 0]
  return own ? text(own) : (codeText(errCode) ?? plainWords(message ?? ''))
}
