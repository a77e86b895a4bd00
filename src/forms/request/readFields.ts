import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { asksForSecret } from '../page/asksForSecret'
import { choiceName } from '../page/choices'
import { walletInput } from '../page/inputs/others'
import { sentSchedule } from '../page/inputs/schedule'
import { requestKey } from '../page/requestKey'
import type { FormRequest, InputType, OpenField, ReadField } from '../page/types'
import { sentNames } from '../page/sentNames'
import { prefixedValue } from './buildRequest'
import { convertedAmount } from './convertedAmount'
import { isSentAmong } from './fieldsToSend'

const entry = (name: string | undefined, value: unknown): FormRequest =>
  name === undefined || isEmpty(value) ? {} : { [name]: value }

/** The bank's name for the user's choice. */
export const chosenLabel = ({ selectedValue: item }: ReadField['options']) => item && readText(choiceName(item))

/** Fields that replace each other, such as "meter_#1" and "meter_#2", have one name for the bank. */
const sharedName = (name: string) => name.replace(/_#.*/s, '')

const ownName = (name: string) => name

/** The forms in which the bank wants the same fields. */
const ways = {
  /** To add or change a saved record. */
  record: {
    read(field: ReadField, shown: readonly ReadField[]) {
      const { input_type, options } = field
      // A label may hide a part of its value, or show an amount with its currency. The record needs the value itself.
      if (Object.hasOwn(options, 'rawValue')) return entry(options.name, options.rawValue)
      const value = prefixedValue(field)
      return {
        ...entry('amount', convertedAmount(field, shown).amount),
        // Dollars in a field called "amount" stay dollars, since the user will edit them there.
        ...entry(options.name, input_type === 'occurrence' && value ? sentSchedule(value) : value),
      }
    },
    keyOf: ownName,
    isUserFixed: true,
  },
  /** To filter the users that an agent looks after. */
  filter: {
    read(field: ReadField) {
      const { name, type, defaultValue } = field.options
      return entry(name, type === 'hidden' && !isEmpty(defaultValue) ? defaultValue : prefixedValue(field))
    },
    keyOf: ownName,
    isUserFixed: false,
  },
  /** For a question to the bank before a payment. */
  check: {
    read(field: ReadField, shown: readonly ReadField[]) {
      const { input_type, options } = field
      const { name = '', defaultValue = '' } = options
      if (input_type === 'hidden') return { [name]: defaultValue }
      const key = sharedName(name)
      return {
        ...entry(key, prefixedValue(field)),
        ...entry('amount', convertedAmount(field, shown).amount),
        ...(input_type === 'select' && entry(`${key}Label`, chosenLabel(options))),
      }
    },
    keyOf: (name: string, { input_type }: ReadField) => (input_type === 'hidden' ? name : sharedName(name)),
    isUserFixed: true,
  },
} as const

/** A field without `isVisible` is visible. */
export type AnyField = ReadField & Partial<Pick<OpenField, 'isVisible' | 'isEntered'>>

/** A hidden button wasn't pressed, and a hidden wallet pays nothing. */
const notKept: readonly InputType[] = ['button', 'wallet-widget']

/** The hidden fields with a value of the page: none from the user, no secret, and none in place of a visible field. */
function hiddenFields(fields: readonly AnyField[], shown: readonly AnyField[]) {
  const names = new Set(shown.flatMap(sentNames).map(requestKey))
  return fields.filter((field) => {
    const { input_type, options, isEntered, isVisible = true } = field
    const isOwn = !isVisible && !isEntered && !asksForSecret(field) && !notKept.includes(input_type)
    return isOwn && !names.has(requestKey(options.name ?? ''))
  })
}

/**
 * The values of a page's fields, for the requests that `buildRequest` doesn't make. Hidden fields belong to another choice, and
 * only a saved record has their values.
 */
export function readFields(way: keyof typeof ways, fields: readonly AnyField[], userIdentifier: string): FormRequest {
  const { read, keyOf, isUserFixed } = ways[way]
  const shown = fields.filter(({ isVisible = true }) => isVisible)
  const hidden = way === 'record' ? hiddenFields(fields, shown) : []
  const user = { userIdentifier }
  const values = [...hidden, ...shown.filter(isSentAmong(shown, keyOf))].map((field) =>
    field.input_type === 'wallet-widget' ? walletInput.entries?.(field.options, '') : read(field, shown),
  )
  return Object.assign({}, user, ...values, isUserFixed && user) as FormRequest
}
