import { parseArray } from '@/core/values/objects'
import {
  readAny,
  readFlag,
  readList,
  readLocalizedText,
  readRecord,
  readText,
  readValue,
  readWord,
} from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'

const mask = readRecord({ enabled: readFlag, lastCharacters: readText, maskChar: readText })
const title = readRecord({ default: readFlag, custom: readText })
const picture = readRecord({ default: readFlag, url: readText })

/** One entry for each state of a payment, or of a step on the way to it. */
const forEachState = <Entry>(read: Reader<Entry>) => ({
  onSuccess: read,
  onFailure: read,
  onPending: read,
  onConfirm: read,
  onOTP: read,
  onCustom: read,
})
export type StateOption = keyof ReturnType<typeof forEachState>

/** The head of a receipt: in what state the payment is. */
const header = {
  /** "0" and "1" name a state of their own, "3" a code that is asked for; all else is the payment's state. */
  type: readWord,
  title: readRecord(forEachState(title)),
  image: readRecord({ position: readText, ...forEachState(picture) }),
  displayDateTime: readRecord({ enabled: readFlag, format: readText, responseBindFrom: readText }),
  statusBindFrom: readText,
  errCodeBindFrom: readText,
  className: readText,
  /** For the error codes that are joined by "|", the bank's own message stands in place of the title. */
  showDirectMessage: readRecord({ enabled: readFlag, messageBindFrom: readText, errorCode: readText }),
}
export type HeaderOptions = Read<typeof header>

/**
 * A line of a receipt, as the bank's page lists it. Without a value it shows "-", or nothing with `compareWith`. Lines that
 * the app itself adds, also to the receipts of past payments, stand in `appLines.ts`.
 */
const detail = {
  label: readText,
  /** Name of a request field, or a path into the bank's answer. */
  value: readText,
  /** What screens that show a stored transaction fill in. */
  display: readText,
  /** What the bank gets of it, if that isn't what is read: 501 for "Ma Su". */
  sent: readAny,
  isHighLight: readFlag,
  isFromResponse: readFlag,
  /** Reads the path in the first entry of a list that has this value. */
  compareWith: readRecord({ enabled: readFlag, listKey: readText, key: readText, value: readAny }),
  isDisplayNumberFormat: readRecord({ enabled: readFlag }),
  /** The value is a picture of a code, on a receipt that shows codes. */
  showQrCode: readFlag,
  /** Under the code one with an amount in it can be made. */
  showRedirectLink: readFlag,
}
export type ReceiptDetail = Read<typeof detail>

export const readReceiptLines = readList(readRecord(detail))

/** A single line needs no list around it. */
const readDetails: Reader<readonly ReceiptDetail[]> = (value) => readReceiptLines(parseArray(value))

/** A bare `true` switches the action on; any other value than a record doesn't. */
const readAction =
  <Action extends Readonly<{ enabled?: boolean }>>(read: Reader<Action>): Reader<Action> =>
  (value) =>
    read(typeof value === 'boolean' ? { enabled: value } : value)

const choice = readRecord({ enabled: readFlag, default: readFlag, custom: readLocalizedText })
const exportColumn = { label: readLocalizedText, value: readText }
export type ExportColumn = Read<typeof exportColumn>

const printLine = {
  label: readLocalizedText,
  value: readText,
  isDateFormat: readFlag,
  mapping: readList(readRecord({ key: readValue, label: readLocalizedText })),
  /** The printer itself fills it in. */
  responseBindFromPOS: readFlag,
  displayAsMask: mask,
  isAmount: readRecord({ enabled: readFlag, decimalPoints: readText }),
}
export type PrintLine = Read<typeof printLine>

const download = {
  enabled: readFlag,
  options: readRecord({ isCSV: choice, isPDF: choice, isImage: choice }),
  exportFileColumn: readList(readRecord(exportColumn)),
}
const print = {
  enabled: readFlag,
  deviceType: readText,
  displayLogo: readFlag,
  details: readList(readRecord(printLine)),
}
export type PrintSettings = Read<typeof print>

/** What can be done with a receipt. */
const utilities = {
  position: readText,
  isPrint: readAction(readRecord(print)),
  isShare: readFlag,
  isDownload: readAction(readRecord(download)),
  isSchedule: readRecord({ enabled: readFlag }),
  /** `link` is the address that takes a favourite. */
  isMarkFavourite: readRecord({ enabled: readFlag, link: readText }),
  isRepeat: readRecord({ enabled: readFlag }),
  isTryAgain: readRecord({ enabled: readFlag }),
}
export type Utilities = Read<typeof utilities>
export const readUtilities = readRecord(utilities)

/** Fields of a page that draw parts of a receipt. */
export const receiptFieldOptions = {
  ...header,
  ...utilities,
  header: readRecord(header),
  logo: readRecord({ default: readFlag, url: readText }),
  details: readDetails,
}

/** What a page says of its receipt, or of its confirmation. */
const receipt = {
  header: readRecord(header),
  /** How the user is named above the lines. */
  avatarWithName: readRecord({
    showAvatar: readFlag,
    showWelCome: readFlag,
    showMobile: readFlag,
    displayAsMask: mask,
  }),
  transaction: readRecord({
    details: readDetails,
    displayAsCode: readRecord({
      enabled: readFlag,
      label: readText,
      value: readText,
      /** "###" in the message stands for the token. */
      tokenMessage: readRecord({ message: readText, responseParam: readText }),
    }),
    displayTransactionTime: readFlag,
    displayTransactionID: readFlag,
    transactionNote: title,
  }),
  /** The closing sentence where a token is shown. */
  note: title,
  /** Anything in it makes a receipt of the flow `isQRReceipt` one that shows codes. */
  fieldConfiguration: readRecord({ code: readRecord({ label: readText, value: readText }), amount: readAny }),
  displayUpdatedBalance: readFlag,
  displayTransactionQR: readFlag,
  utilities: readRecord(utilities),
}
export type ReceiptConfiguration = Read<typeof receipt>
export const readReceipt = readRecord(receipt)
