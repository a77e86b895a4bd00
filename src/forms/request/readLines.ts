import { toDecimal } from '@/core/money/amounts'
import { plainWords } from '@/core/text/markup'
import { oneLine } from '@/core/text/oneLine'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { formatNumber } from '@/store/bindings'
import { isAmount } from '../page/inputs/text'
import { inputTypes } from '../page/inputTypes'
import { requestKey } from '../page/requestKey'
import type { OpenField } from '../page/types'

type Seen = Pick<OpenField, 'input_type' | 'options' | 'isShown'>

const isSecret = ({ input_type, options }: Seen) =>
  ['otp', 'captcha'].includes(input_type) || ['password', 'hidden'].includes(options.type?.trim().toLowerCase() ?? '')

function wordsOf({ input_type, options }: Seen) {
  const { name = '', updatedValue } = options
  const key = requestKey(name)
  const words = inputTypes[input_type].words?.(options, key)[key]
  if (words !== undefined || !inputTypes[input_type].isTyped) return words
  const amount = isAmount(name) ? toDecimal(updatedValue) : undefined
  return amount ? formatNumber(amount) : asText(updatedValue ?? '')
}

/** What stands in a page, to be said where the page is no longer seen: labels with their values, but nothing secret. */
export const readLines = (fields: readonly Seen[]) =>
  fields
    .filter((field) => field.isShown && !isSecret(field))
    .map((field) => ({ label: plainWords(field.options.label ?? ''), words: wordsOf(field) }))
    .filter(({ words }) => !isEmpty(words))
    .map(({ label, words = '' }) => `${label} ${oneLine(words)}`.trim())
