import { isRecord, readOwn } from '@/core/values/objects'
import { getElementValue } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import { extractUserAccountBalance, formatNumber, getUserParams, readAmount } from '@/store/bindings'

const list = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

/** Reads what a profile shows from the bank's answer about a user. Of several accounts, the first with details counts. */
export function profileAccount(answer: ApiResponse | null | undefined) {
  const accounts = list(readOwn(answer?.data, 'UserAccount'))
  const account = accounts.find((one) => isRecord(readOwn(one, 'KycDetail'))) ?? accounts.at(-1)
  const details = readOwn(account, 'KycDetail')
  const Pouch = list(readOwn(accounts[0], 'Wallet')).flatMap((wallet) => list(readOwn(wallet, 'Pouch')))
  const balance = readAmount(extractUserAccountBalance({ walletResponse: { Pouch }, currencySymbol: '' }))
  return {
    userDetails: isRecord(details) ? details : {},
    /** The bank's number or name for the status, if it sends one. */
    status: readText(readOwn(account, 'AccountStatus')),
    /** The bank's id of the photo. */
    photo: readText(getElementValue({ response: details, searchKey: getUserParams().photo })),
    /** The total of all wallets. It is missing if one of them can't be read. */
    balance: balance && formatNumber(balance),
  }
}

/** Whether the account is open, but its owner's identity isn't confirmed yet. Only who has opened it can change it. */
export const isTemporary = (status: unknown) => Number(status) === 6
