import { TextView } from '@/components/text/TextView'
import type { TextLook } from '@/components/text/TextView'
import { ZERO } from '@/core/money/amount'
import { addCommas, POINTS } from '@/core/money/amounts'
import { getValueUsingKey } from '@/core/values/paths'
import { maskString } from '@/core/text/formats'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import { extractBalance, extractTotalBalance, formatNumber, readAmount } from '@/store/bindings'

/** Stands for a balance that isn't known. */
const BalanceDigitMask = '*****'

/**
 * The balance of one pouch, or all money, in an accepted answer about the wallets. Nothing if it can't be read: only
 * somebody without wallets has no money for sure.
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
  /** As `balanceOf` gives it. */
  amount: string | undefined
  /** Stands before the amount. */
  currency?: string
  isHidden?: boolean
}

/** Every balance that the user sees. Nobody has to listen to asterisks. */
export const BalanceText = ({ amount, currency = '', isHidden = false, ...rest }: Props) => (
  <TextView aria-hidden={isHidden || amount === undefined} weight="bold" numberOfLines={1} {...rest}>
    {amount === undefined
      ? BalanceDigitMask
      : maskString(`${currency} ${amount}`.trim(), { enabled: isHidden, lastCharacters: 0 })}
  </TextView>
)
