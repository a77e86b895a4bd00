import type { User } from './users.ts'

/** A user's request for full KYC. */
export type KycRequest = { phone: string; at: Date; isApproved: boolean }

/** The part of the bank's state that is used here. */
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
