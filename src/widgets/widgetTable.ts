import type { ComponentType } from 'react'
import type { InputType } from '../forms/types'
import { ButtonV1 } from './ButtonV1'
import type { WidgetProps } from './field'
import { LanguageSelect } from './LanguageSelect'
import { TextInput } from './TextInput'

export type WidgetRow = Readonly<{
  /** Gets its value and all it may do from `useField`. Without one, the type draws nothing. */
  widget?: ComponentType<WidgetProps>
  /** In its row of the page, below the page, or nowhere. */
  place: 'page' | 'footer' | 'none'
  /** In a row with others: its share of the width, or a width of its own. */
  cell?: { flex: number }
  /** Its row takes the height that the page leaves. */
  grows?: true
}>

const nowhere: WidgetRow = { place: 'none' }
/** Takes its share of a row, and shows nothing. */
const blank: WidgetRow = { place: 'page' }

/** How each input type is drawn. What the form knows of it stands in `inputTypes`. */
export const widgetTable: Readonly<Record<InputType, WidgetRow>> = {
  text: { widget: TextInput, place: 'page' },
  textarea: { widget: TextInput, place: 'page' },
  captcha: { widget: TextInput, place: 'page' },
  'text-conversion': { widget: TextInput, place: 'page' },
  otp: { widget: TextInput, place: 'page' },
  button: { widget: ButtonV1, place: 'footer', grows: true },
  link: blank,
  label: blank,
  notetext: blank,

  select: blank,
  radio: blank,
  checkbox: blank,
  checkbox_cashback: blank,
  listView: blank,
  datepicker: blank,
  timepicker: blank,
  'terms-condition': blank,
  switch: blank,
  'wallet-widget': blank,
  separator: blank,

  hidden: nowhere,
  device_id: nowhere,
  fcm_token: nowhere,
  footerimage: nowhere,
  poswidget: nowhere,

  'amount-with-word': blank,
  avatarWithName: blank,
  avatarwidget: blank,
  biometric: blank,
  chartwidget: blank,
  checkboxwithlink: blank,
  copytext: blank,
  email: blank,
  file: blank,
  header: blank,
  image: blank,
  language_provider: blank,
  language_select: { widget: LanguageSelect, place: 'page' },
  listmenu: blank,
  listwidgetType2: blank,
  logout: blank,
  multiselect: blank,
  number: blank,
  occurrence: blank,
  password: blank,
  pos_status: blank,
  preview_details: blank,
  qrcode: blank,
  quantity: blank,
  range: blank,
  'service-card': blank,
  serviceSelection: blank,
  servicelist: blank,
  signature: blank,
  slider: blank,
  tabmenu: blank,
  tel: blank,
  'transaction-details': blank,
  unknown: blank,
  userprofileheader: blank,
  utilities: nowhere,
  version: blank,
  'wallet-balance-widget': blank,
  walletList: blank,
  wallets: blank,
}
