import { getElementValue } from '../core/paths'
import { encrypt } from '../core/qrPayload'
import { readText } from '../core/readers'
import { AppConfig } from '../platform/build'
import type { UserAccount } from './account'
import { getUserParams } from './bindings'

/** What screens show of a user; "" for what the bank doesn't say. */
export function readPerson(account: UserAccount | undefined) {
  const find = (searchKey: string | undefined) =>
    readText(getElementValue({ response: account, searchKey }))?.trim() ?? ''
  return {
    fullName: find(getUserParams().fullname),
    number: account?.UserAccountIdentifier ?? '',
    category: find('CUSTOMER_CATEGORY'),
    consumerType: find('CONSUMER_TYPE'),
  }
}

/** What others scan to pay the user. Nobody can be paid without a number, so there is no text then. */
export function ownQrText(account: UserAccount | undefined) {
  const { fullName, number } = readPerson(account)
  if (!number) return ''
  const payload = { userName: fullName, mobileNo: number, referral: '', UserEntityId: account?.UserEntityId ?? '' }
  return encrypt(payload, AppConfig.key, AppConfig.nonce)
}
