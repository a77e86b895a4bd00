import { addCommas } from '@/core/money/amounts'
import { DateTimeUtils } from '@/core/time/dateTime'
import { getCurrencyCode } from '@/store/bindings'

/** As the bank sends it, with commas. */
export const amountText = (amount = '') => `${addCommas(amount)} ${getCurrencyCode()}`.trim()

export const timeText = (time: string | undefined) =>
  time === undefined ? '' : DateTimeUtils.convertDate(time, 'MM/DD/YY HH:mm:ss')
