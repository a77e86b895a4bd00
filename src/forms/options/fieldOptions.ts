import {
  readAny,
  readData,
  readEither,
  readFlag,
  readList,
  readLocalizedText,
  readRecord,
  readText,
  readValue,
  readWord,
} from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { changeCall, readChangeCalls, readExternalURL, readFilter, readItem, readItems } from './choiceOptions'
import { couponOptions, recordListOptions } from './listOptions'
import { receiptFieldOptions } from './receiptOptions'
import { readMappingList } from './requestMapping'

/** An empty text is a value, too: a hidden field sends it. */
const readDefault: Reader<unknown> = (value) => value ?? undefined

const typedKinds = ['password', 'hidden', 'number', 'tel', 'email']

/** "Password" is "password". Other kinds, such as "monthYear", have capitals of their own. */
const readKind: Reader<string> = (value) => {
  const kind = readWord(value)?.trim()
  const plain = kind?.toLowerCase() ?? ''
  return typedKinds.includes(plain) ? plain : kind
}

const dependencyRule = {
  /** A field of the page, or a path into `SavedData`. */
  name: readText,
  /** What it has to be, or a path to that. */
  value: readValue,
  /** One of `Operator`. */
  operator: readText,
  isEmpty: readFlag,
  isNonEmpty: readFlag,
}
export type DependencyRule = Read<typeof dependencyRule>

/** Where money comes from, or where it goes: a wallet, or a service to be opened. */
const side = {
  title: readText,
  icon: readText,
  screenname: readText,
  pageid: readText,
  label: readText,
  value: readText,
  balanceLabel: readText,
  balanceValue: readText,
  /** The bank's spelling. */
  extrernalId: readText,
  isCurrency: readFlag,
  /** "1" is a selector, "0" a text. */
  type: readText,
  name: readText,
  externalURL: readExternalURL,
  selectedValue: readItem,
}

const displayAsDate = readRecord({ enabled: readFlag, format: readText })

/** A line of the card that shows one record. */
const labelValueField = {
  label: readLocalizedText,
  /** A path, or several parted by "#". */
  value: readText,
  /** Texts by language may stand there without their `locale`. */
  mapping: readList(readRecord({ key: readValue, label: readEither(readLocalizedText, readData) })),
  displayAsDate,
  compareWith: readRecord({ enabled: readFlag, listKey: readText, key: readText, value: readAny }),
  showCurrency: readFlag,
  /** "prefix", or behind the amount. Only accounts read it. */
  currencyPosition: readText,
  /** The value is a distance in metres. */
  distanceCalculate: readFlag,
  distanceConvertTo: readText,
  distanceUnit: readText,
  /** Stands before the label. For an account it may be a path, too, and stands for the whole card. */
  icon: readText,
  isHighLight: readFlag,
  bold: readFlag,
  fontSize: readText,
  isTag: readRecord({ enabled: readFlag, color: readText }),
  isDivider: readFlag,
}
export type LabelValueField = Read<typeof labelValueField>
export const readCardFields = readList(readRecord(labelValueField))

/** A line of what the user has entered so far. */
const previewRow = {
  label: readText,
  /** What the line says, unless it has a path. */
  value: readText,
  responseBindFrom: readText,
  isHighLight: readFlag,
  displayAsDate,
  /** The value names a stored file. */
  isDownload: readFlag,
  isView: readFlag,
}
export type PreviewRow = Read<typeof previewRow>

/** A part of a total. */
const totalParameter = {
  responseParam: readText,
  /** "+" or "-"; others leave the total as it is. */
  operator: readText,
  /** With both of these the part stands in the entry of a list that has this value. */
  compareKey: readText,
  compareValue: readValue,
}
export type TotalParameter = Read<typeof totalParameter>

const mask = readRecord({ enabled: readFlag, lastCharacters: readText, maskChar: readText })

/** What fields and the links in their headers have in common. */
const common = {
  label: readText,
  labelAlignment: readText,
  /** A key of a picture, or the class name of a glyph such as "fa fa-eye". */
  icon: readText,
  iconPosition: readText,
  isDisabled: readFlag,
  className: readText,
  isDependent: readFlag,
  dependency: readList(readRecord(dependencyRule)),
  displayAsButton: readFlag,
}

const link = {
  ...common,
  linkType: readText,
  url: readText,
  mobile_url: readText,
  method: readText,
  screen_name: readText,
  isRedirect: readFlag,
  isExternalLink: readRecord({
    enabled: readFlag,
    fetch: readFlag,
    method: readText,
    requestParams: readList(readText),
    responseBindIn: readList(readRecord({ field: readText, responseField: readText })),
    displayLabels: readList(readRecord({ label: readText, value: readText, isHighLight: readFlag })),
    /** The bank's spelling. */
    displayPreReponse: readFlag,
  }),
}
export type LinkOptions = Read<typeof link>

/** The options that the bank may give a field, whatever its type. A new one is a new row. */
export const configuredOptions = {
  ...receiptFieldOptions,
  ...link,
  name: readText,
  type: readKind,
  required: readFlag,
  defaultValue: readDefault,
  placeHolder: readText,
  helpText: readText,
  tooltipConfig: readRecord({ enabled: readFlag, label: readText }),
  removeFieldBorder: readFlag,
  isDirectSubmit: readFlag,
  responseBindFrom: readText,
  displayAsMask: mask,
  grouping: readRecord({ enabled: readFlag, groupId: readText, groupClass: readText }),
  rowBorder: readFlag,
  widthInPercentage: readText,

  // Checks
  regex: readEither(readText, readList(readRecord({ key: readText, message: readText }))),
  validationMsg: readText,
  /** Lengths; with `minMaxBindFrom` amounts, or paths of amounts until `bindFields` has read them. */
  minLength: readText,
  maxLength: readText,
  minMaxBindFrom: readFlag,
  isCompare: readFlag,
  isMatch: readFlag,
  /** The field to compare with; for a label the entry of a list to take its value from. */
  compareWith: readEither(
    readText,
    readRecord({ enabled: readFlag, key: readText, value: readAny, listKey: readText }),
  ),
  compareWithMessage: readText,
  validateAge: readRecord({ enabled: readFlag, ageLimit: readText, compareFrom: readText, type: readText }),

  // Texts
  keyboardType: readText,
  allowInputCase: readText,
  prefixConfig: readRecord({ enabled: readFlag, key: readText, bindInRequest: readFlag, disabled: readFlag }),
  link: readRecord(link),
  showLink: readFlag,
  isAccessPhoneBook: readFlag,
  isLogin: readFlag,
  /** The bank's check of the value, and the fields that its answer fills; both lists are joined by "|". */
  onBlurURL: readText,
  blurMethod: readText,
  blurBindIn: readText,
  blurResponseField: readText,
  disabledOnResponseBindFrom: readFlag,
  /** Id of the wallet whose balance is offered. */
  isGetFromBalanceReducer: readText,
  /** "=" shows the converted amount; a switch has a flag here. */
  separator: readAny,
  conversionURL: readText,
  convertingValue: readText,
  /** Names of the fields that get the converted amount. */
  hiddenFieldName: readText,

  // Codes
  rightImage: readText,
  secure: readFlag,
  isShowHideMethod: readFlag,
  isAutoRead: readFlag,
  resendButton: readFlag,
  resendTimeout: readText,
  onResendURL: readText,
  resendURL: readText,
  resendMethod: readText,
  resendRequest: readMappingList,
  resendRequestHeader: readMappingList,

  // Lists
  options: readItems,
  filter: readFilter,
  externalURL: readExternalURL,
  isExternal: readFlag,
  searchValue: readValue,
  defaultFirstSelected: readFlag,
  searchable: readFlag,
  searchKeys: readList(readRecord({ label: readText, value: readText })),
  dialog: readRecord({ enabled: readFlag, label: readText }),
  displayAsCardView: readFlag,
  imageAlignment: readText,
  alignment: readText,
  isShowSelected: readFlag,
  /** "multiple" starts the calls of `onChange`, anything else the one described beside it. */
  onChangeType: readText,
  onChange: readChangeCalls,
  ...changeCall,
  /** With both of these a radio field opens a page and holds no value. */
  pageId: readText,
  screenName: readText,

  // Wallets
  separatorIcon: readText,
  from: readRecord(side),
  to: readRecord(side),

  // Dates
  format: readText,
  displayFormat: readText,
  allowFutureDate: readFlag,
  allowPastDate: readFlag,
  dateRange: readText,

  // Switches: colours for on and off, and one for the row
  trackColor: readRecord({ true: readText, false: readText }),
  thumbColor: readRecord({ true: readText, false: readText }),
  backgroundColor: readText,
  reverse: readFlag,
  enabled: readFlag,

  // Labels
  text: readText,
  webView: readFlag,
  fontSize: readText,
  color: readText,
  fontStyle: readList(readAny),
  showCurrency: readFlag,
  currencyPosition: readText,
  isHighLight: readFlag,
  allowCopy: readRecord({ enabled: readFlag, successLabel: readText, type: readText }),
  allowShare: readRecord({ enabled: readFlag, label: readText, shareText: readText }),
  displayValue: readRecord({ enabled: readFlag, bindParam: readText, bindFrom: readText }),
  isNumberFormat: readRecord({ enabled: readFlag }),
  displayAsDate,
  groupCharacter: readRecord({ enabled: readFlag, length: readText }),

  /** A picture in `savedData`, in place of the user's name. */
  isShowAvatar: readRecord({ enabled: readFlag, bindFrom: readText }),

  // Buttons
  showConfirm: readRecord({
    enabled: readFlag,
    message: readText,
    btnYes: readText,
    btnNo: readText,
    page_id: readText,
    screen: readText,
  }),
  isRedirect: readFlag,
  onClickScreenName: readText,
  version: readRecord({ enabled: readFlag, alignment: readText }),

  // Records
  ...recordListOptions,
  fetchData: readRecord({ enabled: readFlag, URL: readText, method: readText, request: readMappingList }),
  ...couponOptions,

  // Photos
  /** In place of the token that proves who the user is: a path into `SavedData`. */
  accessTokenFrom: readText,
  isEnabledFrontCamera: readFlag,
  /** Whether there is a way to the gallery: beside a full-screen camera, and above the one that opens. */
  allowBrowse: readFlag,
  isHideGalleryPick: readFlag,
  cameraNote: readText,
  /** The most bytes that a photo may have. */
  size: readText,

  // Quantities
  quantity: readRecord({ label: readText, minQuantity: readText, maxQuantity: readText }),
  /** The price of one. */
  amount: readRecord({ label: readText, responseBindFrom: readText, defaultValue: readAny }),
  /** Name of the field that gets the price of all. */
  responseBindIn: readText,

  // Totals
  calculation: readRecord({ enabled: readFlag, listKey: readText, parameters: readList(readRecord(totalParameter)) }),
  /** Writes the total in words, too. */
  displayInString: readFlag,
  parentDivClass: readText,

  // Previews
  headerTitle: readText,
  /** Where the entries are changed: in a step, counted from 1, or on a page of its own. */
  editable: readRecord({ enabled: readFlag, steps: readText, screen_name: readText }),
  dataList: readList(readRecord(previewRow)),
  /** A record that the lines look into before that of the page. */
  savedData: readAny,

  // The card of what is chosen
  displayObject: readRecord({
    enabled: readFlag,
    fieldset: readCardFields,
    action: readRecord({
      enabled: readFlag,
      screen_name: readText,
      page_id: readText,
      transaction_page_id: readText,
      request: readList(readRecord({ key: readText, value: readText })),
    }),
  }),

  /** Shows the first of what is ticked, and a button for the rest. */
  viewMore: readFlag,
}
