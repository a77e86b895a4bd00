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

/** An empty text is a value, too: hidden fields send it. */
const readDefault: Reader<unknown> = (value) => value ?? undefined

const typedKinds = ['password', 'hidden', 'number', 'tel', 'email']

/** Reads "Password" as "password". Other kinds, such as "monthYear", keep their capitals. */
const readKind: Reader<string> = (value) => {
  const kind = readWord(value)?.trim()
  const plain = kind?.toLowerCase() ?? ''
  return typedKinds.includes(plain) ? plain : kind
}

const dependencyRule = {
  /** A field of the page, or a path into `SavedData`. */
  name: readText,
  /** The required value, or a path to it. */
  value: readValue,
  /** One of `Operator`. */
  operator: readText,
  isEmpty: readFlag,
  isNonEmpty: readFlag,
}
export type DependencyRule = Read<typeof dependencyRule>

/** Where the money comes from, or where it goes: a wallet, or a service to open. */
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
  /** "1" is a choice, "0" a text. */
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
  /** Texts by language may come without `locale`. */
  mapping: readList(readRecord({ key: readValue, label: readEither(readLocalizedText, readData) })),
  displayAsDate,
  compareWith: readRecord({ enabled: readFlag, listKey: readText, key: readText, value: readAny }),
  showCurrency: readFlag,
  /** "prefix", or else behind the amount. Only accounts use it. */
  currencyPosition: readText,
  /** The value is a distance in metres. */
  distanceCalculate: readFlag,
  distanceConvertTo: readText,
  distanceUnit: readText,
  /** Stands before the label. For an account it can also be a path, and replaces the whole card. */
  icon: readText,
  isHighLight: readFlag,
  bold: readFlag,
  fontSize: readText,
  isTag: readRecord({ enabled: readFlag, color: readText }),
  isDivider: readFlag,
}
export type LabelValueField = Read<typeof labelValueField>
export const readCardFields = readList(readRecord(labelValueField))

/** A line of the user's entries so far. */
const previewRow = {
  label: readText,
  /** The text of the line, unless it has a path. */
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
  /** "+" or "-"; other values don't change the total. */
  operator: readText,
  /** With both of these, the part is read from the entry of a list that has this value. */
  compareKey: readText,
  compareValue: readValue,
}
export type TotalParameter = Read<typeof totalParameter>

const mask = readRecord({ enabled: readFlag, lastCharacters: readText, maskChar: readText })

/** The options that fields share with the links in their headers. */
const common = {
  label: readText,
  labelAlignment: readText,
  /** The key of a picture, or the class name of a glyph such as "fa fa-eye". */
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

/** The options that the bank can give to a field, whatever its type. To add one, add a row. */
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
  /** Lengths. With `minMaxBindFrom` they are amounts, or paths to amounts until `bindFields` has read them. */
  minLength: readText,
  maxLength: readText,
  minMaxBindFrom: readFlag,
  isCompare: readFlag,
  isMatch: readFlag,
  /** The field to compare with. For a label: the entry of a list to take its value from. */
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
  /** The request that validates the value, and the fields that its answer fills. Both lists are joined by "|". */
  onBlurURL: readText,
  blurMethod: readText,
  blurBindIn: readText,
  blurResponseField: readText,
  disabledOnResponseBindFrom: readFlag,
  /** Id of the wallet whose balance is suggested as the value. */
  isGetFromBalanceReducer: readText,
  /** "=" shows the converted amount. For a switch, this is a flag. */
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
  /** "multiple" starts the requests of `onChange`, anything else the one described beside it. */
  onChangeType: readText,
  onChange: readChangeCalls,
  ...changeCall,
  /** With both of these, a radio field opens a page and has no value. */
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

  // Separators, which also have a `color`
  height: readText,
  /** In pixels, or "50%". */
  width: readText,
  isGradient: readFlag,

  /** Shows a picture from `savedData` instead of the user's name. */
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
  /** A path into `SavedData`. Its value replaces the access token of the request. */
  accessTokenFrom: readText,
  isEnabledFrontCamera: readFlag,
  /** Whether the user may choose from the gallery: beside a full-screen camera, and above the one that opens. */
  allowBrowse: readFlag,
  isHideGalleryPick: readFlag,
  cameraNote: readText,
  /** The largest allowed size of a photo, in bytes. */
  size: readText,

  // Quantities
  quantity: readRecord({ label: readText, minQuantity: readText, maxQuantity: readText }),
  /** The price of one piece. */
  amount: readRecord({ label: readText, responseBindFrom: readText, defaultValue: readAny }),
  /** Name of the field that gets the total price. */
  responseBindIn: readText,

  // Totals
  calculation: readRecord({ enabled: readFlag, listKey: readText, parameters: readList(readRecord(totalParameter)) }),
  /** Writes the total in words, too. */
  displayInString: readFlag,
  parentDivClass: readText,

  // Previews
  headerTitle: readText,
  /** Where the user can change the entries: in a step (from 1), or on a page of its own. */
  editable: readRecord({ enabled: readFlag, steps: readText, screen_name: readText }),
  dataList: readList(readRecord(previewRow)),
  /** A record in which the lines are looked up first, before that of the page. */
  savedData: readAny,

  // The card of the chosen item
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

  /** Shows the first chosen item, and a button for the others. */
  viewMore: readFlag,
}
