import { isObjectEmpty } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { fieldValue } from '../records/fieldValue'
import { previewItem } from '../records/valueItems'
import { sentValue } from '../request/buildRequest'
import type { Field } from './field'
import type { InputType } from '../page/types'

type FieldCopy = Pick<Field, 'input_type' | 'options' | 'isVisible'>

/** What stood in each field at some moment. */
export type Snapshot = ReadonlyMap<Field, FieldCopy>

/** These types aren't drawn. Their values come from the page or the phone. */
const notDrawn: readonly InputType[] = ['hidden', 'device_id', 'fcm_token', 'unknown']

/** For JSON texts that are compared as the user reads them: 5 equals "5", and all empty values are equal. */
export const asRead = (_: string, value: unknown) =>
  isEmpty(value) || (typeof value === 'object' && isObjectEmpty(value))
    ? undefined
    : typeof value === 'number'
      ? String(value)
      : value

/** Everything that the user reads in a field, as one text to compare: values, items, labels, totals and answers. */
function visibleContentOf({ input_type, options, isVisible }: FieldCopy) {
  if (!isVisible || notDrawn.includes(input_type) || options.type === 'hidden') return ''
  const { file, from, to, linkAnswer, dataList = [] } = options
  const { selectedValue, ticked, convertedValue, shownText, shownValue } = options
  // A photo stays the same after the bank has accepted it.
  const value = file?.uri ?? sentValue({ input_type, options })
  const lines = dataList.map((row) => fieldValue(previewItem(row), options.savedData))
  const items = [selectedValue, from?.selectedValue, to?.selectedValue, ticked]
  const words = [convertedValue, shownText, shownValue, linkAnswer?.data]
  return JSON.stringify([value, items, words, lines], asRead)
}

export const takeSnapshot = (fields: readonly Field[]): Snapshot =>
  new Map(
    fields.map((field) => [
      field,
      { input_type: field.input_type, options: field.options, isVisible: field.isVisible },
    ]),
  )

/** The fields that look different now. */
export const changedSince = (snapshot: Snapshot) =>
  [...snapshot].flatMap(([field, before]) => {
    const isSame = field.options === before.options && field.isVisible === before.isVisible
    return isSame || visibleContentOf(field) === visibleContentOf(before) ? [] : field
  })
