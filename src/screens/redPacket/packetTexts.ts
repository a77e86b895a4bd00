import { addCommas } from '@/core/money/amounts'
import { DateTimeUtils } from '@/core/time/dateTime'
import { getCurrencyCode, heldAmount } from '@/store/bindings'

/** With as many decimals as the bank sends. */
export function figureText(amount: string) {
  const digits = heldAmount(amount)
  return digits === undefined ? amount : addCommas(digits)
}

export const amountText = (amount = '') => `${figureText(amount)} ${getCurrencyCode()}`.trim()

export const timeText = (time: string | undefined) =>
  time === undefined ? '' : DateTimeUtils.convertDate(time, 'MM/DD/YY HH:mm:ss')
