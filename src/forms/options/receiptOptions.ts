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

/** The head of a receipt, with the state of the payment. */
const header = {
  /** "0" and "1" have a state of their own, "3" asks for an OTP; all others show the payment's state. */
  type: readWord,
  title: readRecord(forEachState(title)),
  image: readRecord({ position: readText, ...forEachState(picture) }),
  displayDateTime: readRecord({ enabled: readFlag, format: readText, responseBindFrom: readText }),
  statusBindFrom: readText,
  errCodeBindFrom: readText,
  className: readText,
  /** For these error codes, joined by "|", the bank's message replaces the title. */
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
  /** The text to show, set by screens that show a stored transaction. */
  display: readText,
  /** The value in the request, if it differs from the text: 501 for "Ma Su". */
  sent: readAny,
  isHighLight: readFlag,
  isFromResponse: readFlag,
  /** Reads the path in the first entry of a list that has this value. */
  compareWith: readRecord({ enabled: readFlag, listKey: readText, key: readText, value: readAny }),
  isDisplayNumberFormat: readRecord({ enabled: readFlag }),
  /** The value is shown as a QR code, on a receipt that shows codes. */
  showQrCode: readFlag,
  /** Below the QR code, a link leads to a code with an amount. */
  showRedirectLink: readFlag,
}
export type ReceiptDetail = Read<typeof detail>

export const readReceiptLines = readList(readRecord(detail))

/** A single line may come without a list. */
const readDetails: Reader<readonly ReceiptDetail[]> = (value) => readReceiptLines(parseArray(value))

/** `true` switches the action on. Any other value that isn't a record doesn't. */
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

/** The actions that a receipt offers. */
const utilities = {
  position: readText,
  isPrint: readAction(readRecord(print)),
  isShare: readFlag,
  isDownload: readAction(readRecord(download)),
  isSchedule: readRecord({ enabled: readFlag }),
  /** `link` is the address to which a favourite is sent. */
  isMarkFavourite: readRecord({ enabled: readFlag, link: readText }),
  isRepeat: readRecord({ enabled: readFlag }),
  isTryAgain: readRecord({ enabled: readFlag }),
}
export type Utilities = Read<typeof utilities>
export const readUtilities = readRecord(utilities)

/** Fields of a page that are parts of a receipt. */
export const receiptFieldOptions = {
  ...header,
  ...utilities,
  header: readRecord(header),
  logo: readRecord({ default: readFlag, url: readText }),
  details: readDetails,
}

/** The options of a page's receipt, or of its confirmation. */
const receipt = {
  header: readRecord(header),
  /** How the user's name is shown above the lines. */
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
      /** The token replaces "###" in the message. */
      tokenMessage: readRecord({ message: readText, responseParam: readText }),
    }),
    displayTransactionTime: readFlag,
    displayTransactionID: readFlag,
    transactionNote: title,
  }),
  /** The last sentence of a receipt with a token. */
  note: title,
  /** With any value in here, the receipt of the flow `isQRReceipt` shows codes. */
  fieldConfiguration: readRecord({ code: readRecord({ label: readText, value: readText }), amount: readAny }),
  displayUpdatedBalance: readFlag,
  displayTransactionQR: readFlag,
  utilities: readRecord(utilities),
}
export type ReceiptConfiguration = Read<typeof receipt>
export const readReceipt = readRecord(receipt)
