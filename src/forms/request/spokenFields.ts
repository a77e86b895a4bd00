import { isSecretName } from '@/core/log/redact'
import { maskString } from '@/core/text/formats'
import { htmlWords } from '@/core/text/html'
import { plainWords } from '@/core/text/markup'
import { spokenLine } from '@/core/text/oneLine'
import { asText } from '@/core/values/convert'
import { formatNumber, money, readAmount } from '@/store/bindings'
import { choiceText, isChosen } from '../page/choices'
import { prefixed } from '../page/inputs/checks'
import { isAmount } from '../page/inputs/text'
import { inputTypes } from '../page/inputTypes'
import { isHidden } from '../page/isHidden'
import { requestKey } from '../page/requestKey'
import type { FieldOptions, ReadField } from '../page/types'

/** Whether a value must never be read aloud. */
const isSecret = (field: ReadField) =>
  /^(?:otp|captcha)$/.test(field.input_type) ||
  field.options.type === 'password' ||
  isSecretName(field.options.name ?? '') ||
  isHidden(field)

/** Whether the field shows a price, or a converted amount, for the user's own value. */
export const isPriced = ({ input_type, options }: ReadField) =>
  (input_type === 'quantity' || input_type === 'text-conversion') && readAmount(options.convertedValue) !== undefined

/** "Seats 3 = 55,500.30 (Ks)": the price may not be shown anywhere else. */
function boughtWords({ label, quantity, updatedValue, convertedValue }: FieldOptions) {
  const price = readAmount(convertedValue)
  // Many pages give the field and its quantity the same name.
  const name = quantity?.label === label ? '' : quantity?.label
  const count = [name, asText(updatedValue ?? '')].filter(Boolean).join(' ')
  return price ? `${count} = ${money(price, { grouped: true, code: 'bracketed' })}` : count
}

function wordsOf({ input_type, options }: ReadField) {
  const { name = '', updatedValue, convertedValue, selectedValue, displayAsMask } = options
  const key = requestKey(name)
  // A field for wallets has one for each side.
  const words = Object.values(inputTypes[input_type].words?.(options, key) ?? {})
  if (words.length > 0) return words
  if (input_type === 'quantity') return boughtWords(options)
  if (isChosen(selectedValue)) return choiceText(selectedValue)
  if (!inputTypes[input_type].isTyped) return ''
  // The paid amount differs from the typed number.
  const converted = input_type === 'text-conversion' ? readAmount(convertedValue) : undefined
  if (converted) return `${asText(updatedValue)} = ${money(converted, { grouped: true, code: 'bracketed' })}`
  const amount = isAmount(name) ? readAmount(updatedValue) : undefined
  const typed = amount ? formatNumber(amount) : asText(updatedValue ?? '')
  const masked = maskString(typed, { lastCharacters: 0, ...displayAsMask })
  // Without its prefix, a phone number would be another one.
  return asText(prefixed({ ...options, updatedValue: masked }))
}

/** The label of a field for screen readers. Only that of terms may be HTML, with links. */
export const spokenName = ({ input_type, options: { label = '' } }: ReadField) =>
  input_type === 'terms-condition' && label.includes('<p>') ? htmlWords(label) : plainWords(label)

/** The text of a field for screen readers. Secrets are left out. */
export const spokenField = (field: ReadField) =>
  isSecret(field) ? '' : [wordsOf(field)].flat().map(spokenLine).filter(Boolean).join(', ')

/** The labels and values of a page for screen readers, for places where the page can no longer be seen. */
export const spokenFields = (fields: readonly (ReadField & Readonly<{ isVisible: boolean }>)[]) =>
  fields
    .filter(({ isVisible }) => isVisible)
    .map((field) => ({ label: spokenName(field), words: spokenField(field) }))
    .filter(({ words }) => words !== '')
    .map(({ label, words }) => `${label} ${words}`.trim())
