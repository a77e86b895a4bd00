import { isEmpty } from '@/core/values/validators'
import { dateInput, timeInput } from './inputs/date'
import { checkboxInput, listViewInput, radioInput, selectInput } from './inputs/lists'
import { detailsInput, fileInput, hiddenInput, switchInput, termsInput, userInput, walletInput } from './inputs/others'
import { quantityInput } from './inputs/quantity'
import type { InputRow } from './inputs/row'
import { occurrenceInput } from './inputs/schedule'
import { captchaInput, codeInput, conversionInput, longTextInput, textInput } from './inputs/text'
import { labelInput, noteInput } from './labels'
import { totalInput } from './totals'
import type { InputType } from './types'

/** No rule, and the value is sent as it is. */
const plain: InputRow = {}

/** What the form knows of each input type. How it is drawn stands in the table of the widgets. */
export const inputTypes: Readonly<Record<InputType, InputRow>> = {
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

  biometric: plain,
  button: plain,
  chartwidget: plain,
  checkboxwithlink: plain,
  copytext: plain,
  device_id: plain,
  email: plain,
  fcm_token: plain,
  footerimage: plain,
  header: plain,
  image: plain,
  language_provider: plain,
  language_select: plain,
  link: plain,
  listmenu: plain,
  listwidgetType2: plain,
  logout: plain,
  number: plain,
  password: plain,
  pos_status: plain,
  poswidget: plain,
  preview_details: plain,
  qrcode: plain,
  range: plain,
  separator: plain,
  'service-card': plain,
  serviceSelection: plain,
  servicelist: plain,
  slider: plain,
  tabmenu: plain,
  tel: plain,
  unknown: plain,
  userprofileheader: plain,
  utilities: plain,
  version: plain,
  'wallet-balance-widget': plain,
  walletList: plain,
  wallets: plain,
}

export const isInputType = (name: unknown): name is InputType =>
  typeof name === 'string' && !isEmpty(name) && Object.hasOwn(inputTypes, name)
