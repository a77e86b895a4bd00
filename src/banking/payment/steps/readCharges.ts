import { getValueUsingKey } from '@/core/values/paths'
import { readList, readRecord, readText } from '@/core/values/readers'
import type { ApiResponse } from '@/network/types'
import type { Charges } from '../types'

const readLines = readList(readRecord({ 'Transaction Unit': readText, 'Unit Amount': readText }))

/**
 * Reads the fees and the discount from an answer. If it has none, the `known` ones stay. Of several lines, the last
 * counts.
 */
export function readCharges(answer: ApiResponse, known: Charges = { fees: '0', discount: '0' }): Charges {
  const lines = readLines(getValueUsingKey('data.Summary of Transaction Details', answer)) ?? []
  const find = (unit: string) =>
    lines.findLast((line) => line['Transaction Unit'] === unit && line['Unit Amount'])?.['Unit Amount']
  return { fees: find('FEES') ?? known.fees, discount: find('DISCOUNT') ?? known.discount }
}
