import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { readList, readRecord, readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import type { ApiResponse } from '@/network/types'
import type { Charges } from '../types'

const readLines = readList(readRecord({ 'Transaction Unit': readText, 'Unit Amount': readText }))

/** Whether an answer has no fee or discount here. The bank may write "-" for it. */
export const isNoCharge = (value: unknown) => isEmpty(value) || asText(value).trim() === '-'

/** Reads the fees and the discount from the last such lines of an answer. If it has none, the `known` ones stay. */
export function readCharges(answer: ApiResponse, known: Charges = { fees: '0', discount: '0' }): Charges {
  const lines = readLines(getValueUsingKey('data.Summary of Transaction Details', answer)) ?? []
  const find = (unit: string) =>
    lines.findLast((line) => line['Transaction Unit'] === unit && !isNoCharge(line['Unit Amount']))?.['Unit Amount']
  return { fees: find('FEES') ?? known.fees, discount: find('DISCOUNT') ?? known.discount }
}
