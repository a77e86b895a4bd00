import type { Bank } from './bank.ts'

/** Somebody wants to be known in full. */
export type KycRequest = { phone: string; at: Date; isApproved: boolean }

export const findWaiting = ({ kycRequests }: Bank, phone: string) =>
  kycRequests.find((request) => request.phone === phone && !request.isApproved)

export function askForKyc(bank: Bank, phone: string) {
  if (!findWaiting(bank, phone)) bank.kycRequests.push({ phone, at: new Date(), isApproved: false })
}
