import { readFlag, readId, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'

const layout = {
  /** Keys of a transaction's record. */
  paramList: readRecord({
    /** The amount. */
    mobile: readText,
    /** "DR" or "CR". */
    amount: readText,
    /** The caption. */
    image: readText,
  }),
  apiUrl: readText,
  /** How many transactions are loaded. */
  noOfRecordDispaly: readId,
  isShow: readFlag,
}
export type RecentTransactionLayout = Read<typeof layout>
/** The bank's configuration of the last transactions. */
export const readRecentLayout = readRecord(layout)
