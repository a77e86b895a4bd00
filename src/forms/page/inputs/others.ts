import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { readOwn } from '@/core/values/objects'
import { AppCache } from '@/store/preferences'
import { choiceText, isChosen } from '../choices'
import type { ChoiceItem } from '../../options/choiceOptions'
import { isUnsent } from '../fileState'
import { requestKey } from '../requestKey'
import type { FieldOptions, WalletSide } from '../options'
import { checkPattern, isBlank, neverMissing } from './checks'
import type { InputRow } from './row'

/** Any other text, even "false", isn't consent. */
const isConsent = (value: unknown) => value === true || value === 'true'

const normalizeConsent = (value: unknown) => isConsent(value) || ''

/** Whether a switch is on. Saved records may have 1. */
export const isOn = (value: unknown) => ['true', '1'].includes(asText(value))

const sayYesOrNo =
  (isYes: (value: unknown) => boolean): InputRow['words'] =>
  ({ updatedValue }, key) =>
    isEmpty(updatedValue) ? {} : { [key]: text(isYes(updatedValue) ? 'common.yes' : 'common.no') }

export const termsInput: InputRow = {
  configure: (options) => ({ ...options, defaultValue: options.defaultValue ?? '' }),
  normalize: normalizeConsent,
  isMissing: ({ updatedValue }) => !isConsent(updatedValue),
  isAlwaysRequired: true,
  words: sayYesOrNo(isConsent),
}

export const fileInput: InputRow = {
  isMissing: isBlank,
  entries(options, key) {
    const { name, file, updatedValue } = options
    // A request never names a photo that the bank doesn't have.
    if (isEmpty(updatedValue) || isUnsent(options)) return {}
    return { ...(file && { [`${name}_uri`]: file.uri }), [key]: updatedValue }
  },
  words: ({ file }, key) => (file ? { [key]: file.fileName } : {}),
}

/** The user has to choose a wallet on a side that has a name. */
const isOpen = (side: WalletSide | undefined) =>
  side?.type === '1' && !isEmpty(side.name) && !isChosen(side.selectedValue)

const readSide = <Value>({ name = '', selectedValue }: WalletSide = {}, read: (item: ChoiceItem) => Value) =>
  name && isChosen(selectedValue) ? { [requestKey(name)]: read(selectedValue) } : {}
const readSides = <Value>({ from, to }: FieldOptions, read: (item: ChoiceItem) => Value) => ({
  ...readSide(from, read),
  ...readSide(to, read),
})

export const walletInput: InputRow = {
  isMissing: ({ from, to }) => isOpen(from) || isOpen(to),
  isAlwaysRequired: true,
  entries: (options) => readSides(options, ({ value }) => value),
  words: (options) => readSides(options, choiceText),
}

export const hiddenInput: InputRow = {
  isMissing: neverMissing,
  check: (options) => checkPattern(options, options.updatedValue),
  isCheckedWhenDisabled: true,
  entries: ({ name = '', defaultValue }) => ({ [name]: defaultValue }),
}

/** The field of the last user who logged in. It sends their login name. */
export const userInput: InputRow = {
  isMissing: neverMissing,
  configure(options) {
    const user = AppCache.get('LOGINUSERNAME')
    return { ...options, defaultValue: user, updatedValue: user }
  },
}

/** The phone's settings decide whether a permission switch is on, not the page. */
const permissionOf = (name = '') =>
  name === 'Biometric' ? AppCache.get('KEY_Fingerprint') : Boolean(readOwn(AppCache.get('Key_Permission'), name))

export const switchInput: InputRow = {
  isMissing: neverMissing,
  configure: (options: FieldOptions) =>
    options.type === 'permission' ? { ...options, defaultValue: permissionOf(options.name) } : options,
  words: sayYesOrNo(isOn),
}

export const detailsInput: InputRow = {
  isMissing: neverMissing,
  configure: (options) => ({ ...options, defaultValue: {} }),
}
