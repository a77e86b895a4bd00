import { encrypt } from '@/core/secrets/qrPayload'
import { AppConfig } from '@/platform/app/build'
import { findDetail } from './account'
import type { UserAccount } from './account'
import { getUserParams } from './bindings'

/** What screens show of a user; "" for what the bank doesn't say. */
export const readPerson = (account: UserAccount | undefined) => ({
  fullName: findDetail(account, getUserParams().fullname),
  number: account?.UserAccountIdentifier ?? '',
  category: findDetail(account, 'CUSTOMER_CATEGORY'),
  consumerType: findDetail(account, 'CONSUMER_TYPE'),
})

/** What others scan to pay the user. Nobody can be paid without a number, so there is no text then. */
export function ownQrText(account: UserAccount | undefined) {
  const { fullName, number } = readPerson(account)
  if (!number) return ''
  const payload = { userName: fullName, mobileNo: number, referral: '', UserEntityId: account?.UserEntityId ?? '' }
  return encrypt(payload, AppConfig.key, AppConfig.nonce)
}
