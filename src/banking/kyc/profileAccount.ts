import { isRecord, readOwn } from '@/core/values/objects'
import { getElementValue } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import { extractUserAccountBalance, formatNumber, getUserParams, readAmount } from '@/store/bindings'

const list = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

/**
 * What a profile shows of an answer about a user. The bank may list several accounts; the first with details counts.
 */
export function profileAccount(answer: ApiResponse | null | undefined) {
  const accounts = list(readOwn(answer?.data, 'UserAccount'))
  const account = accounts.find((one) => isRecord(readOwn(one, 'KycDetail'))) ?? accounts.at(-1)
  const details = readOwn(account, 'KycDetail')
  const Pouch = list(readOwn(accounts[0], 'Wallet')).flatMap((wallet) => list(readOwn(wallet, 'Pouch')))
  const balance = readAmount(extractUserAccountBalance({ walletResponse: { Pouch }, currencySymbol: '' }))
  return {
    userDetails: isRecord(details) ? details : {},
    /** A number or a word at the bank. Undefined if it doesn't say. */
    status: readText(readOwn(account, 'AccountStatus')),
    /** By which the bank keeps it. */
    photo: readText(getElementValue({ response: details, searchKey: getUserParams().photo })),
    /** Over all wallets; undefined if one can't be read. */
    balance: balance && formatNumber(balance),
  }
}

/** Whether the account is open, but not yet proved to be anybody's: only those who opened it can change it. */
export const isTemporary = (status: unknown) => Number(status) === 6
