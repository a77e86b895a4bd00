import { encrypt } from '@/core/secrets/qrPayload'
import { AppConfig } from '@/platform/app/build'
import { findDetail } from './account'
import type { UserAccount } from './account'
import { getUserParams } from './bindings'

/** The user's details that screens show; "" for missing ones. */
export const readPerson = (account: UserAccount | undefined) => ({
  fullName: findDetail(account, getUserParams().fullname),
  number: account?.UserAccountIdentifier ?? '',
  category: findDetail(account, 'CUSTOMER_CATEGORY'),
  consumerType: findDetail(account, 'CONSUMER_TYPE'),
})

/** The text of the QR code that others scan to pay the user. "" without a number, since a payment needs one. */
export function ownQrText(account: UserAccount | undefined) {
  const { fullName, number } = readPerson(account)
  if (!number) return ''
  const payload = { userName: fullName, mobileNo: number, referral: '', UserEntityId: account?.UserEntityId ?? '' }
  return encrypt(payload, AppConfig.key, AppConfig.nonce)
}
