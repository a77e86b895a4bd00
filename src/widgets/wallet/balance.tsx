import { TextView } from '@/components/text/TextView'
import type { TextLook } from '@/components/text/TextView'
import { ZERO } from '@/core/money/amount'
import { addCommas, POINTS } from '@/core/money/amounts'
import { getValueUsingKey } from '@/core/values/paths'
import { maskString } from '@/core/text/formats'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import { extractBalance, extractTotalBalance, formatNumber, readAmount } from '@/store/bindings'

/** Shown in place of an unknown balance. */
const BalanceDigitMask = '*****'

/**
 * The balance of one pouch, or of all money, in an accepted answer about the wallets. Undefined if it can't be read,
 * since only a user without wallets certainly has no money.
 */
export function balanceOf(
  walletResponse: ApiResponse | null | undefined,
  findID?: string,
  balanceKey?: string,
): string | undefined {
  const wallets = getValueUsingKey('data.balanceData', walletResponse)
  if (!Array.isArray(wallets)) return undefined
  if (wallets.length === 0) return formatNumber(ZERO)
  const options = { walletResponse, balanceKey, currencySymbol: '' }
  const balance = isEmpty(findID) ? extractTotalBalance(options) : extractBalance({ ...options, findID })
  if (isEmpty(balance)) return undefined
  const amount = readAmount(balance)
  return findID === POINTS ? addCommas(balance) : amount && formatNumber(amount)
}

type Props = TextLook & {
  /** The result of `balanceOf`. */
  amount: string | undefined
  /** Put before the amount. */
  currency?: string
  isHidden?: boolean
}

/** A balance. Screen readers skip it while it consists of asterisks. */
export const BalanceText = ({ amount, currency = '', isHidden = false, ...rest }: Props) => (
  <TextView aria-hidden={isHidden || amount === undefined} weight="bold" numberOfLines={1} {...rest}>
    {amount === undefined
      ? BalanceDigitMask
      : maskString(`${currency} ${amount}`.trim(), { enabled: isHidden, lastCharacters: 0 })}
  </TextView>
)
