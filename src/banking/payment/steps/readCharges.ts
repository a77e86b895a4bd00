import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readList, readRecord, readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import type { Charges } from '../types'

const readLines = readList(readRecord({ 'Transaction Unit': readText, 'Unit Amount': readText }))

/** Where there is no fee or discount, the bank may write a mere "-". */
export const isNoCharge = (value: unknown) => isEmpty(value) || asText(value).trim() === '-'

/** The last line of each kind counts. Where the answer has none, it is as known before. */
export function readCharges(answer: ApiResponse, known: Charges = { fees: '0', discount: '0' }): Charges {
  const lines = readLines(getValueUsingKey('data.Summary of Transaction Details', answer)) ?? []
  const find = (unit: string) =>
    lines.findLast((line) => line['Transaction Unit'] === unit && !isNoCharge(line['Unit Amount']))?.['Unit Amount']
  return { fees: find('FEES') ?? known.fees, discount: find('DISCOUNT') ?? known.discount }
}
