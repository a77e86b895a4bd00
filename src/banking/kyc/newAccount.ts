import { UseForOnBoard } from '@/core/constants'
import { encryptAES } from '@/core/secrets/protection'
import { isRecord, readOwn } from '@/core/values/objects'
import type { FormRequest } from '@/forms/page/types'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { createAccountObject } from './accountObject'

const NUMBER = 'MSISDN'

/** Changes the first item that fits. */
const changeFirst = (list: unknown, fits: (item: unknown) => boolean, change: (item: unknown) => unknown) => {
  const items: readonly unknown[] = Array.isArray(list) ? list : []
  const first = items.findIndex(fits)
  return items.map((item, place) => (place === first ? change(item) : item))
}

const withMember = (record: unknown, name: string, value: unknown) => ({
  ...(isRecord(record) && record),
  [name]: value,
})

/** The account of somebody of whom the bank knows no more than a number, from its template for such accounts. */
export function newAccount(template: unknown, number: string): FormRequest {
  const account = createAccountObject(readOwn(template, 'accountDetailConfiguration'), {}, UseForOnBoard.SelfOnBoard)
  // It lies too deep for the request's own cipher of masked fields.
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
