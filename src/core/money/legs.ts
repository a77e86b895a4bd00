/*
 * Picks one line as the base of the record and searches the other lines for the four charges of
 * the user, leaving the input unchanged.
 */
import { ServiceUtilConstant } from '../constants'
import { asText } from '../values/convert'
import type { HistoryRow } from '../records/serviceNames'
import { isEmpty } from '../values/validators'

const { emoneyKey, feesKey, discountKey, commissionKey, cashBackKey } = ServiceUtilConstant
const charges: readonly unknown[] = [feesKey, discountKey, commissionKey, cashBackKey]

/**
 * Joins a transaction's lines into one record: the line of the money, with the user's `fee`, `discount`, `commission`
 * and `cashback` from the other lines. `undefined` without lines.
 */
export function foldLegs(legs: readonly HistoryRow[], user: unknown): HistoryRow | undefined {
  // Charges may come before the money, so position alone can't decide: a fee followed by points
  // gives the points line. Only a list of nothing but charges falls back to its first line.
  const base =
    legs.find(({ FromUnit }) => FromUnit === emoneyKey) ??
    legs.find(({ FromUnit }) => !charges.includes(FromUnit)) ??
    legs[0]
  if (!base) return undefined
  // An empty identifier matches nobody, even if `user` is empty too.
  const isUser = (identifier: unknown) => !isEmpty(identifier) && asText(identifier) === asText(user)
  // Searches from the end, so a later charge wins. The base is left out, or a fee by itself would
  // be its own `fee`.
  const amountOf = (unit: string, concernsUser: (leg: HistoryRow) => boolean) =>
    legs.findLast(
      (leg) => leg !== base && leg.FromUnit === unit && !isEmpty(leg.FromAmountInMajor) && concernsUser(leg),
    )?.FromAmountInMajor ?? ''
  // Cashback depends on the payer of the base line, not on the sender of the cashback, which may
  // be the bank.
  return {
    ...base,
    fee: amountOf(feesKey, (leg) => isUser(leg.FromUserIdentifier)),
    discount: amountOf(discountKey, (leg) => isUser(leg.FromUserIdentifier)),
    commission: amountOf(commissionKey, (leg) => isUser(leg.ToUserIdentifier)),
    cashback: amountOf(cashBackKey, () => isUser(base.FromUserIdentifier)),
  }
}
