import { readFlag, readMembers, readText } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import type { SavedData } from '@/forms/page/types'
import { AppCache } from '@/store/preferences'

const readData: Reader<SavedData> = (value) => (isRecord(value) ? value : undefined)
const readNumber: Reader<number> = (value) => (typeof value === 'number' ? value : undefined)
const readFunction: Reader<() => void> = (value) => (typeof value === 'function' ? (value as () => void) : undefined)
/** Texts of a configured route are no consent. */
const readTrue: Reader<boolean> = (value) => value === true

/** What a payment screen can be opened with. */
const params = {
  page_id: readText,
  /** For whom the payment is made; the logged-in user, unless given. */
  userIdentifier: readText,
  /** Where it was opened, which decides the way back. */
  fromScreen: readText,
  /** One of `BankTypes`, and the name of the bank that it is about. */
  bankType: readNumber,
  extraParam: readText,
  /** Values by the names of the fields. */
  response: readData,
  /** What the paths of fields and title are read in. */
  responseBindFromObject: readData,
  /** `data` is the beginning of every request. */
  request: readData,
  /** Lines of an earlier payment. */
  details: readData,
  showEditButton: readTrue,
  showDeleteButton: readTrue,
  /** Going back closes the screens from which this one was chosen, too. */
  isBackToTop: readFlag,
  backCount: readNumber,
  /** The pages to edit and to delete a saved record. */
  bankObject: readData,
  /** Has the opening screen load its list anew. */
  onRefresh: readFunction,
}
export type PaymentParams = Read<typeof params>

export const readParams = (given: SavedData): PaymentParams => readMembers(params, given)

export const payerOf = ({ userIdentifier }: PaymentParams) => userIdentifier ?? AppCache.get('LOGINUSERNAME')
