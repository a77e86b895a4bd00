import { isEmpty } from '@/core/values/validators'
import { neverMissing } from './inputs/checks'
import { dateInput, timeInput } from './inputs/date'
import { checkboxInput, listViewInput, radioInput, selectInput } from './inputs/lists'
import { detailsInput, fileInput, hiddenInput, switchInput, termsInput, userInput, walletInput } from './inputs/others'
import { quantityInput } from './inputs/quantity'
import type { InputRow } from './inputs/row'
import { occurrenceInput } from './inputs/schedule'
import { captchaInput, codeInput, conversionInput, longTextInput, textInput } from './inputs/text'
import { labelInput, noteInput } from './labels'
import { totalInput } from './totals'

const notFilledIn: InputRow = { isMissing: neverMissing }

const rows = {
  text: textInput,
  textarea: longTextInput,
  captcha: captchaInput,
  'text-conversion': conversionInput,
  otp: codeInput,
  select: selectInput,
  radio: radioInput,
  listView: listViewInput,
  checkbox: checkboxInput,
  checkbox_cashback: checkboxInput,
  multiselect: checkboxInput,
  datepicker: dateInput,
  timepicker: timeInput,
  occurrence: occurrenceInput,
  file: fileInput,
  signature: fileInput,
  'terms-condition': termsInput,
  'wallet-widget': walletInput,
  hidden: hiddenInput,
  switch: switchInput,
  avatarWithName: userInput,
  avatarwidget: userInput,
  'transaction-details': detailsInput,
  quantity: quantityInput,
  label: labelInput,
  notetext: noteInput,
  'amount-with-word': totalInput,

  /** Stands for all types without a row, such as "slider": they draw nothing, but their value is sent. */
  unknown: notFilledIn,

  biometric: notFilledIn,
  button: notFilledIn,
  device_id: notFilledIn,
  fcm_token: notFilledIn,
  footerimage: notFilledIn,
  header: notFilledIn,
  image: notFilledIn,
  language_select: notFilledIn,
  link: notFilledIn,
  listwidgetType2: notFilledIn,
  poswidget: notFilledIn,
  preview_details: notFilledIn,
  separator: notFilledIn,
  'service-card': notFilledIn,
  serviceSelection: notFilledIn,
  utilities: notFilledIn,
} satisfies Readonly<Record<string, InputRow>>

export type InputType = keyof typeof rows

/** What the form knows of each input type. How it is drawn stands in the table of the widgets. */
export const inputTypes: Readonly<Record<InputType, InputRow>> = rows

export const isInputType = (name: unknown): name is InputType =>
  typeof name === 'string' && !isEmpty(name) && Object.hasOwn(inputTypes, name)
