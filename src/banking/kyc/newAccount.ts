import { UseForOnBoard } from '@/core/constants'
import { encryptAES } from '@/core/secrets/protection'
import { isRecord, readOwn } from '@/core/values/objects'
import type { FormRequest } from '@/forms/page/types'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { createAccountObject } from './accountObject'

const NUMBER = 'MSISDN'

/** Changes the first item that matches. */
const changeFirst = (list: unknown, matches: (item: unknown) => boolean, change: (item: unknown) => unknown) => {
  const items: readonly unknown[] = Array.isArray(list) ? list : []
  const first = items.findIndex(matches)
  return items.map((item, place) => (place === first ? change(item) : item))
}

const withMember = (record: unknown, name: string, value: unknown) => ({
  ...(isRecord(record) && record),
  [name]: value,
})

/** Builds the record of a new account from the bank's template, when only the phone number is known. */
export function newAccount(template: unknown, number: string): FormRequest {
  const account = createAccountObject(readOwn(template, 'accountDetailConfiguration'), {}, UseForOnBoard.SelfOnBoard)
  // The request encrypts masked fields itself, but not one as deep as this.
  const isMasked = AppCache.get('KEY_MASK_REQUEST_PARAM').includes(NUMBER)
  const fieldValue = isMasked ? encryptAES(number, AppConfig) : number
  const isNumber = (entry: unknown) => readOwn(entry, 'fieldId') === NUMBER
  const accountDetail = changeFirst(
    account.accountDetail,
    () => true,
    (detail) => {
      const fields = changeFirst(readOwn(detail, 'fieldData'), isNumber, (entry) =>
        withMember(entry, 'fieldValue', fieldValue),
      )
      return withMember(detail, 'fieldData', fields)
    },
  )
  return { ...account, accountDetail, userType: readOwn(template, 'operatingEntityID'), deviceId: 'own' }
}
