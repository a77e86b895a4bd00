import { DateTimeUtils } from '@/core/time/dateTime'
import { asText } from '@/core/values/convert'
import { readText } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { isObjectEmpty, isRecord, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { recurrences, SCHEDULE_DATE } from '@/forms/page/inputs/schedule'
import { readReceiptLines } from '@/forms/options/receiptOptions'
import type { ReceiptDetail } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import { parseLocale } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { readLabelOrValue, writeValue } from '../receipt/receiptRows'

/** How often a saved payment repeats. The bank has two names for it. */
export function recurrenceText(schedule: unknown): string {
  const codes = ['type', 'occurrenceType'].map((name) => readText(readOwn(schedule, name)))
  const found = recurrences.find(([code]) => codes.includes(code))
  return found ? text(found[1]) : ''
}

/** The schedule of this id; nothing if the answer holds none. */
export function readScheduleRecord(answer: ApiResponse | undefined, scheduleId: Id): SavedData | undefined {
  // "Not found" counts as an answer, too.
  const data = answer && judge(answer).accepted ? answer.data : undefined
  if (!isRecord(data) || isObjectEmpty(data)) return undefined
  // Without its id, a changed schedule would be one more.
  return isEmpty(data.scheduleId) ? { ...data, scheduleId } : data
}

/** What is repeated, line by line; nothing if the record doesn't say so. */
export function scheduleLines({ trnDetails, transactionObject }: SavedData): readonly ReceiptDetail[] | undefined {
  const lines = readReceiptLines(parseLocale(readOwn(transactionObject, 'details')))
  const payment = isRecord(trnDetails) ? trnDetails : {}
  return lines?.map((line) => {
    const { value = '' } = line
    return { ...line, sent: readOwn(payment, value), display: writeValue(readLabelOrValue(payment, value)) }
  })
}

/** A saved schedule by the names of the fields that show it. Members of its own count before those made here. */
export function scheduleValues(record: SavedData): SavedData {
  const { scheduleTransaction: schedule, trnDetails } = record
  const { startDate, endDate, times, periods } = isRecord(schedule) ? schedule : {}
  const day = (value: unknown) => (isEmpty(value) ? '' : DateTimeUtils.rewriteDate(asText(value), SCHEDULE_DATE))
  const often = recurrenceText(schedule)
  return {
    startDate: day(startDate),
    endDate: day(endDate),
    service: readOwn(trnDetails, 'type') ?? '',
    occurrence: often && `${often} @ ${asText(times ?? '')} ${asText(periods ?? '')}`,
    ...record,
  }
}
