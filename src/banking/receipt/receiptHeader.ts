import { asText } from '@/core/values/convert'
import type { Wording } from '@/core/text/markup'
import { DateTimeUtils } from '@/core/time/dateTime'
import { confirmedStatus, readPaymentStatus } from '@/core/money/statuses'
import type { PaymentStatus } from '@/core/money/statuses'
import { formatWording } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { overlay, readOwn } from '@/core/values/objects'
import { getTitle, wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import type { HeaderOptions } from '@/forms/options/receiptOptions'
import { receiptStates, stateNameOf } from './receiptStates'
import type { State, StateName } from './receiptStates'
import type { SavedData } from '@/forms/page/types'

type Title = Readonly<{ default?: boolean; custom?: string }> | undefined

/** The bank's title, with values in place of names such as "{amount}". Without one, the app's title (`appTitle`). */
export const fillTitle = (entry: Title, appTitle: string, values: SavedData): Wording =>
  entry?.default === false && entry.custom !== undefined
    ? formatWording(getTitle(entry.custom), values, wordsOf)
    : appTitle

const usual = { default: true }
const forEachOutcome = { onSuccess: usual, onFailure: usual, onPending: usual }

/** A header with the app's own titles and pictures for each status of a payment. */
export const usualHeader: HeaderOptions = { title: forEachOutcome, image: forEachOutcome }

const byType: Readonly<Record<string, StateName>> = { 0: 'custom', 1: 'confirm', 3: 'otp' }

type ReadPath = (path: string) => unknown

/** In a service of several steps, a path such as "response.3.1.data.status" leads to an answer. Returns its status. */
function stateOfCall(path: string, read: ReadPath): PaymentStatus | undefined {
  const [call] = /^response\.\d+\.\d+\./.exec(path) ?? []
  return call === undefined ? undefined : (readPaymentStatus(read(`${call}responseCode`)) ?? 'pending')
}

/**
 * Reads the status at the path that the page names. For a payment with a known status, it can only turn a success into
 * a pending payment. Without one, it decides alone.
 */
function boundState(known: StateName, path: string, read: ReadPath): StateName {
  if (known === 'confirm') return known
  const isPayment = known === 'success' || known === 'failed' || known === 'pending'
  const status = isPayment ? known : stateOfCall(path, read)
  return status ? confirmedStatus(status, read(path)) : stateNameOf(read(path))
}

type Context = Readonly<{
  /** One of `Receipt.Status` or `Receipt.Other`, or the name of a state. */
  status: unknown
  serviceName?: string
  /** Finds a value of the bank's answer by its path. */
  read?(path: string): unknown
  /** The values that the bank's titles can contain. */
  request?: SavedData
}>

/** The error code in a text such as "Error 18". */
const errorCodeOf = (code: unknown) => (isEmpty(code) ? undefined : asText(code).split(' ').at(-1))

/** The title, picture and date at the top of a receipt, a confirmation or a page that asks for an OTP. */
export function receiptHeader(options: HeaderOptions, { status, serviceName = '', request, ...context }: Context) {
  const { type = '', title, image, statusBindFrom, errCodeBindFrom, showDirectMessage, displayDateTime } = options
  const read = (path: string | undefined) => (path === undefined ? undefined : context.read?.(path))

  const known = stateNameOf(status)
  const name = readOwn(byType, type) ?? (statusBindFrom === undefined ? known : boundState(known, statusBindFrom, read))
  const { option, header }: State = receiptStates[name]
  const errCode = errorCodeOf(read(errCodeBindFrom))
  // Some pages configure only a success. For other payments, the app's own title and picture are used.
  const hasNotSucceeded = name === 'pending' || name === 'failed'

  function findTitle() {
    const appTitle = text(header.title, { serviceName })
    if (name === 'success' || name === 'failed') return appTitle
    const entry = title?.[option]
    const fallback = hasNotSucceeded && (title?.onSuccess ?? image?.onSuccess) ? appTitle : ''
    const configuredTitle = entry ? fillTitle(entry, appTitle, overlay({ serviceName, errCode }, request)) : fallback
    const { enabled, errorCode, messageBindFrom } = showDirectMessage ?? {}
    if (!enabled || errorCode === undefined || messageBindFrom === undefined) return configuredTitle
    const hasBankMessage = errCode !== undefined && errorCode.split('|').includes(errCode)
    const message = hasBankMessage ? wordsOf(read(messageBindFrom)) : configuredTitle
    return isEmpty(message) ? appTitle : message
  }

  const picture = image?.[option]
  const showsAppPicture = picture ? picture.default : hasNotSucceeded && image?.onSuccess !== undefined
  const date = read(displayDateTime?.responseBindFrom)
  return {
    title: findTitle(),
    /** A name for `resolveIcon`. */
    picture: picture?.url ?? (showsAppPicture ? header.picture : undefined),
    color: header.color,
    /** The bank's date, in the page's format. */
    date: isEmpty(date) ? undefined : DateTimeUtils.rewriteDate(wordsOf(date), displayDateTime?.format),
  }
}
