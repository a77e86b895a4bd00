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

/** The text for how often a payment is repeated. The bank uses two names for this value. */
export function recurrenceText(schedule: unknown): string {
  const codes = ['type', 'occurrenceType'].map((name) => readText(readOwn(schedule, name)))
  const found = recurrences.find(([code]) => codes.includes(code))
  return found ? text(found[1]) : ''
}

/** Reads the schedule with this id from an answer. Returns nothing if there is none. */
export function readScheduleRecord(answer: ApiResponse | undefined, scheduleId: Id): SavedData | undefined {
  // The answer may also be a "not found".
  const data = answer && judge(answer).accepted ? answer.data : undefined
  if (!isRecord(data) || isObjectEmpty(data)) return undefined
  // Without its id, the bank would save a changed schedule as a new one.
  return isEmpty(data.scheduleId) ? { ...data, scheduleId } : data
}

/** The lines of the repeated payment. Returns nothing if the record has none. */
export function scheduleLines({ trnDetails, transactionObject }: SavedData): readonly ReceiptDetail[] | undefined {
  const lines = readReceiptLines(parseLocale(readOwn(transactionObject, 'details')))
  const payment = isRecord(trnDetails) ? trnDetails : {}
  return lines?.map((line) => {
    const { value = '' } = line
    return { ...line, sent: readOwn(payment, value), display: writeValue(readLabelOrValue(payment, value)) }
  })
}

/** The values of a schedule, by the names of the fields that show them. The record's own values take precedence. */
export function scheduleValues(record: SavedData): SavedData {
  const { scheduleTransaction: schedule, trnDetails } = record
  const { startDate, endDate, times, periods } = isRecord(schedule) ? schedule : {}
  const day = (value: unknown) => (isEmpty(value) ? '' : DateTimeUtils.rewriteDate(asText(value), SCHEDULE_DATE))
  const recurrence = recurrenceText(schedule)
  return {
    startDate: day(startDate),
    endDate: day(endDate),
    service: readOwn(trnDetails, 'type') ?? '',
    occurrence: recurrence && `${recurrence} @ ${asText(times ?? '')} ${asText(periods ?? '')}`,
    ...record,
  }
}
