import { DataTypes, UseForOnBoard } from '@/core/constants'
import { getKycValueBasedOnKey } from '@/core/records/user'
import { asText } from '@/core/values/convert'
import { isRecord, readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { text } from '@/localisation/strings'
import { segment } from '@/network/call'
import { componentTypeOf, radioChoices, selectChoices, tickOptions } from './choices'
import type { Values } from './sectionValues'

export type Context = Readonly<{
  /** The codes of the flow, joined by commas. */
  type: string
  /** The bank's record of the person. */
  userDetails: Values
  /** The whole account of a user, if another user manages it. */
  allDetails: Values
  /** The phone number of the person whom the form is about. */
  userAccountIdentifier: string
  /** The address to which files are uploaded. */
  kycUploadURL: string
}>

type Kind = Readonly<{
  input_type?: string
  options: Values
  dependents?: ReturnType<typeof radioChoices>['dependents']
}>

/** Some lists belong to a value of the user, such as the townships of a region. Then their address ends in that value. */
function listSource({ externalURL, passValueExternalID }: Values, { type, userDetails }: Context) {
  const key = readText(passValueExternalID)
  const { Profile, KYC } = UseForOnBoard
  const address = readText(readOwn(externalURL, 'URL'))
  if (!isRecord(externalURL) || !address || !key || !(type.includes(Profile) || type.includes(KYC))) return externalURL
  const value = asText(getKycValueBasedOnKey(userDetails, key))
  return { ...externalURL, URL: address + segment(value) }
}

/** Whether users photograph their own face. In other flows, an agent photographs another person. */
const photographsSelf = (type: string) =>
  [UseForOnBoard.SelfOnBoard, UseForOnBoard.Profile].some((code) => type.includes(code))

const asButton = { displayAsButton: true }

/** The input type and options for each `ComponentType` of the bank. Others show nothing, but keep the bank's value. */
const componentTypes: Readonly<Record<number, (item: Values, context: Context) => Kind>> = {
  1: () => ({ input_type: DataTypes.text, options: { type: 'text' } }),
  2(item, context) {
    const { defaultValue, defaultFirstSelected, onChange, onChangeURL, changeRequest, changeMethod } = item
    const { changeBindIn, setOptionsIn } = item
    const { options, dependents } = selectChoices(item)
    const change = { onChange, onChangeURL, changeRequest, changeMethod, changeBindIn, setOptionsIn }
    const externalURL = listSource(item, context)
    return {
      input_type: DataTypes.select,
      options: {
        ...asButton,
        type: 'optionWithImage',
        defaultValue,
        defaultFirstSelected,
        ...change,
        externalURL,
        options,
      },
      dependents,
    }
  },
  3: (item) => ({ input_type: DataTypes.checkbox, options: { ...asButton, options: tickOptions(item) } }),
  4(item) {
    const { options, dependents } = radioChoices(item)
    return { input_type: DataTypes.radio, options: { ...asButton, options }, dependents }
  },
  5: ({ label }) => ({ input_type: DataTypes.label, options: { text: label } }),
  6: ({ validateAge, allowPastDate = true, allowFutureDate = false }) => ({
    input_type: DataTypes.date,
    options: { validateAge, allowPastDate, allowFutureDate, icon: 'fa fa-calendar', iconPosition: 'right' },
  }),
  7: ({ isEnabledFrontCamera: isFace }, { type, kycUploadURL }) => ({
    input_type: DataTypes.file,
    options: {
      onChangeURL: kycUploadURL,
      changeMethod: 'POST',
      ...(isFace === true && { isEnabledFrontCamera: photographsSelf(type), cameraNote: text('lbl.alignFace') }),
    },
  }),
  8: () => ({ input_type: DataTypes.link, options: {} }),
  9: () => ({ input_type: DataTypes.text, options: { type: 'password' } }),
}

/** Converts a field of the bank's definitions into one of a page. */
export function describeField(item: Values, context: Context): Kind {
  const { ExternalId, Regex, ValidationMessage, label, placeholder, IsMandatory, responseBindFrom, isHighLight } = item
  const kind = componentTypes[componentTypeOf(item)]?.(item, context) ?? { options: {} }
  const common = {
    name: ExternalId,
    regex: Regex,
    validationMsg: ValidationMessage,
    label,
    placeHolder: placeholder,
    required: IsMandatory === 1,
    labelAlignment: 'top-left',
    responseBindFrom,
    isHighLight,
  }
  return { ...kind, options: { ...common, ...kind.options } }
}
