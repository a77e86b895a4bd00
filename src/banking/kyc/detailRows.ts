import { DataTypes } from '@/core/constants'
import { plainWords } from '@/core/text/markup'
import { readId } from '@/core/values/readers'
import type { Id } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { choiceText, findChoice, isChosen } from '@/forms/page/choices'
import type { FieldOptions, OpenField } from '@/forms/page/types'
import { dayText } from './dayText'

const NOTHING = '-'
/** The same length for all secrets, so that it reveals nothing. */
const HIDDEN = '••••••'

export type DetailRow = Readonly<{
  name: string
  label: string
  value: string
  isHighLight: boolean
  /** The bank's id of a file. */
  file?: Id
  /** The address of a picture that the user has just taken. */
  picture?: string
}>

function chosenText({ options = [], selectedValue, updatedValue }: FieldOptions) {
  if (isChosen(selectedValue)) return choiceText(selectedValue)
  return [updatedValue]
    .flat()
    .map((value) => choiceText(findChoice(options, value) ?? { value }))
    .join(', ')
}

/** The text for a field with a value. */
function valueText({ input_type, options }: OpenField) {
  const { type, updatedValue, shownValue } = options
  if (input_type === DataTypes.label) return shownValue ?? ''
  if (type === 'password') return HIDDEN
  return input_type === DataTypes.date ? dayText(updatedValue, 'DD.MMM.YYYY') : chosenText(options)
}

/** The visible fields of a section, as labels and values. */
export const detailRows = (fields: readonly OpenField[]): readonly DetailRow[] =>
  fields
    .filter(
      ({ input_type, options, isVisible }) => isVisible && input_type !== DataTypes.button && !isEmpty(options.name),
    )
    .map((field) => {
      const { name = '', label = '', isHighLight = false, updatedValue, file } = field.options
      const row = { name, label: plainWords(label), isHighLight }
      if (isEmpty(updatedValue)) return { ...row, value: NOTHING }
      if (field.input_type !== DataTypes.file) return { ...row, value: valueText(field) || NOTHING }
      return { ...row, value: '', ...(file ? { picture: file.uri } : { file: readId(updatedValue) }) }
    })
