import { readFlag, readId, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'

const layout = {
  /** Names of a transaction's members. */
  paramList: readRecord({
    /** The amount. */
    mobile: readText,
    /** "DR" or "CR". */
    amount: readText,
    /** The caption. */
    image: readText,
  }),
  apiUrl: readText,
  /** How many the bank is asked for. */
  noOfRecordDispaly: readId,
  isShow: readFlag,
}
export type RecentTransactionLayout = Read<typeof layout>
/** Where the last transactions come from, and what is shown of them. */
export const readRecentLayout = readRecord(layout)
