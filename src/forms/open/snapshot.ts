import { isObjectEmpty } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import { fieldValue } from '../records/fieldValue'
import { previewItem } from '../records/valueItems'
import { sentValue } from '../request/buildRequest'
import type { Field } from './field'
import type { InputType } from '../page/types'

type Seen = Pick<Field, 'input_type' | 'options' | 'isVisible'>

/** Each field as it stands at some moment. */
export type Snapshot = ReadonlyMap<Field, Seen>

/** Nothing of them is drawn: they hold what the page or the phone says. */
const unseen: readonly InputType[] = ['hidden', 'device_id', 'fcm_token', 'unknown']

/** 5 and "5" read alike, and so does all that is empty. */
export const asRead = (_: string, value: unknown) =>
  isEmpty(value) || (typeof value === 'object' && isObjectEmpty(value))
    ? undefined
    : typeof value === 'number'
      ? String(value)
      : value

/** Values, chosen items with all that they say, labels, totals, and the names that the bank has given: a text to compare. */
function sightOf({ input_type, options, isVisible }: Seen) {
  if (!isVisible || unseen.includes(input_type) || options.type === 'hidden') return ''
  const { file, from, to, linkAnswer, dataList = [] } = options
  const { selectedValue, ticked, convertedValue, shownText, shownValue } = options
  // A photo is the same one after the bank has taken it.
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

/** The fields in which something else stands by now. */
export const changedSince = (sight: Snapshot) =>
  [...sight].flatMap(([field, seen]) => {
    const isSame = field.options === seen.options && field.isVisible === seen.isVisible
    return isSame || sightOf(field) === sightOf(seen) ? [] : field
  })
