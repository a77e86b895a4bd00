import type { User } from './users.ts'

/** Somebody wants to be known in full. */
export type KycRequest = { phone: string; at: Date; isApproved: boolean }

/** Part of the bank. */
type Requests = { kycRequests: KycRequest[] }

export const findWaiting = ({ kycRequests }: Requests, phone: string) =>
  kycRequests.find((request) => request.phone === phone && !request.isApproved)

export function askForKyc(bank: Requests, phone: string) {
  if (!findWaiting(bank, phone)) bank.kycRequests.push({ phone, at: new Date(), isApproved: false })
}

export function approveKyc(bank: Requests, user: User) {
  const request = findWaiting(bank, user.phone)
  if (request) request.isApproved = true
  Object.assign(user, { kycLevel: 'HKYC', accountStatus: 1 })
}
