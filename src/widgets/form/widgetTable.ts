import type { ComponentType } from 'react'
import { AmountWithWord } from '../display/AmountWithWord'
import { isFullScreen } from '@/forms/page/fileState'
import type { FieldOptions, InputType } from '@/forms/page/types'
import { AvatarField } from '../person/AvatarField'
import { BiometryWidget } from '../entry/BiometryWidget'
import { ButtonV1 } from '../entry/ButtonV1'
import { CaptchaInput } from '../entry/CaptchaInput'
import { CouponWidget } from '../display/CouponWidget'
import { DateTimePicker } from '../choice/DateTimePicker'
import { DropDown } from '../choice/DropDown'
import type { WidgetProps } from '../field'
import { Label, NoteText } from '../display/Label'
import { LanguageSelect } from '../choice/LanguageSelect'
import { FromToWalletWidget } from '../wallet/FromToWalletWidget'
import { ListWidget } from '../list/ListWidget'
import { LinkButton } from '../entry/LinkButton'
import { ListViewWidget } from '../choice/ListViewWidget'
import { MultipleSelectionButton } from '../choice/MultipleSelectionButton'
import { OccuranceComponent } from '../choice/OccuranceComponent'
import { OTPScreenWidget } from '../entry/OTPScreenWidget'
import { PreviewDetailsWidget } from '../display/PreviewDetailsWidget'
import { QuantityWidget } from '../entry/QuantityWidget'
import { RadioCheckBoxWidget } from '../choice/RadioCheckBoxWidget'
import { DetailsField } from '../receipt/DetailsField'
import { FilePicker } from '../files/FilePicker'
import { SeparatorField } from '../display/SeparatorField'
import { SignatureWidget } from '../files/SignatureWidget'
import { HeaderField } from '../receipt/HeaderField'
import { LogoBadgeImage } from '../receipt/LogoBadgeImage'
import { UtilitiesField } from '../receipt/UtilitiesField'
import { ServiceField } from '../choice/ServiceField'
import { Switch } from '../choice/Switch'
import { TermsAndConditionWidget } from '../choice/TermsAndConditionWidget'
import { TextInput } from '../entry/TextInput'

export type WidgetRow = Readonly<{
  /** Gets its value and functions from `useField`. Types without a widget draw nothing. */
  widget?: ComponentType<WidgetProps>
  /** Subscribes to its error by itself, so an error doesn't redraw it. */
  subscribesToError?: true
  /** Doesn't draw its own error, so the page adds the error below it. */
  errorBelow?: true
  /** Draws nothing outside its edges, such as a shadow, so browsers may skip it while it is off the screen. */
  hasNoOverflow?: true
  /** Drawn in its row of the page, below the page, or not at all. */
  place: 'page' | 'footer' | 'none'
  /** Its width in a row. Other fields have 1. */
  share?: number
  /** Its row fills the remaining height of the page, even if nothing is drawn in it. */
  grows?: (options: FieldOptions) => boolean
}>

const always = () => true
const nowhere: WidgetRow = { place: 'none' }
/** Takes up space in its row, but draws nothing. */
const blank: WidgetRow = { place: 'page' }

/** How each input type is drawn. `inputTypes` has its behaviour in the form. */
export const widgetTable: Readonly<Record<InputType, WidgetRow>> = {
  text: { widget: TextInput, subscribesToError: true, hasNoOverflow: true, place: 'page' },
  textarea: { widget: TextInput, subscribesToError: true, hasNoOverflow: true, place: 'page' },
  captcha: { widget: CaptchaInput, place: 'page' },
  'text-conversion': { widget: TextInput, subscribesToError: true, hasNoOverflow: true, place: 'page' },
  otp: { widget: OTPScreenWidget, place: 'page' },
  button: { widget: ButtonV1, place: 'footer', grows: always },
  link: { widget: LinkButton, errorBelow: true, place: 'page' },
  label: { widget: Label, errorBelow: true, place: 'page' },
  notetext: { widget: NoteText, errorBelow: true, place: 'page' },

  select: { widget: DropDown, hasNoOverflow: true, place: 'page' },
  radio: { widget: RadioCheckBoxWidget, place: 'page' },
  checkbox: { widget: RadioCheckBoxWidget, place: 'page' },
  checkbox_cashback: { widget: RadioCheckBoxWidget, place: 'page' },
  listView: { widget: ListViewWidget, place: 'page' },
  datepicker: { widget: DateTimePicker, place: 'page' },
  timepicker: { widget: DateTimePicker, place: 'page' },
  'terms-condition': { widget: TermsAndConditionWidget, place: 'page' },
  switch: { widget: Switch, errorBelow: true, hasNoOverflow: true, place: 'page' },
  'wallet-widget': { widget: FromToWalletWidget, place: 'page' },
  separator: { widget: SeparatorField, place: 'page' },

  hidden: nowhere,
  device_id: nowhere,
  fcm_token: nowhere,
  footerimage: nowhere,
  poswidget: nowhere,

  'amount-with-word': { widget: AmountWithWord, errorBelow: true, place: 'page' },
  avatarWithName: { widget: AvatarField, place: 'page', share: 1.5 },
  avatarwidget: { widget: AvatarField, place: 'page' },
  biometric: { widget: BiometryWidget, place: 'page' },
  file: { widget: FilePicker, place: 'page', grows: isFullScreen },
  header: { widget: HeaderField, place: 'page' },
  image: { widget: LogoBadgeImage, place: 'page' },
  language_select: { widget: LanguageSelect, place: 'page' },
  listwidgetType2: { widget: ListWidget, place: 'page' },
  multiselect: { widget: MultipleSelectionButton, place: 'page' },
  occurrence: { widget: OccuranceComponent, place: 'page' },
  preview_details: { widget: PreviewDetailsWidget, errorBelow: true, place: 'page' },
  quantity: { widget: QuantityWidget, errorBelow: true, place: 'page' },
  'service-card': { widget: CouponWidget, place: 'page' },
  serviceSelection: { widget: ServiceField, place: 'page', grows: always },
  signature: { widget: SignatureWidget, place: 'page' },
  'transaction-details': { widget: DetailsField, place: 'page' },
  unknown: blank,
  utilities: { widget: UtilitiesField, place: 'footer' },
}
