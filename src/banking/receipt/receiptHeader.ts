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

/** The bank's own words for a state, in which "{amount}" stands for a value; else those of the app. */
export const fillTitle = (entry: Title, usual: string, values: SavedData): Wording =>
  entry?.default === false && entry.custom !== undefined
    ? formatWording(getTitle(entry.custom), values, wordsOf)
    : usual

const usual = { default: true }
const forEachOutcome = { onSuccess: usual, onFailure: usual, onPending: usual }

/** The app's own words and pictures for each way in which a payment can end. */
export const usualHeader: HeaderOptions = { title: forEachOutcome, image: forEachOutcome }

const byType: Readonly<Record<string, StateName>> = { 0: 'custom', 1: 'confirm', 3: 'otp' }

type ReadPath = (path: string) => unknown

/** In a service of several steps, the path leads into the answer to a call: "response.3.1.data.status". */
function stateOfCall(path: string, read: ReadPath): PaymentStatus | undefined {
  const [call] = /^response\.\d+\.\d+\./.exec(path) ?? []
  return call === undefined ? undefined : (readPaymentStatus(read(`${call}responseCode`)) ?? 'pending')
}

/**
 * The page may name a place where the bank says how it went. That can put in doubt that a payment went through, but
 * neither make it good nor bad. Where nothing is known of a payment, it says all.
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
  /** Finds what the bank has answered, by its path. */
  read?(path: string): unknown
  /** What the bank's titles may name. */
  request?: SavedData
}>

/** An error code may have a word before it. */
const lastWord = (code: unknown) => (isEmpty(code) ? undefined : asText(code).split(' ').at(-1))

/** What stands at the head of a receipt, a confirmation or a page that asks for a code. */
export function receiptHeader(options: HeaderOptions, { status, serviceName = '', request, ...context }: Context) {
  const { type = '', title, image, statusBindFrom, errCodeBindFrom, showDirectMessage, displayDateTime } = options
  const read = (path: string | undefined) => (path === undefined ? undefined : context.read?.(path))

  const known = stateNameOf(status)
  const name = readOwn(byType, type) ?? (statusBindFrom === undefined ? known : boundState(known, statusBindFrom, read))
  const { option, header }: State = receiptStates[name]
  const errCode = lastWord(read(errCodeBindFrom))
  // A page that only tells of a success would let every other payment read as one.
  const hasNotSucceeded = name === 'pending' || name === 'failed'

  function findTitle() {
    const usual = text(header.title, { serviceName })
    if (name === 'success' || name === 'failed') return usual
    const entry = title?.[option]
    const missing = hasNotSucceeded && (title?.onSuccess ?? image?.onSuccess) ? usual : ''
    const own = entry ? fillTitle(entry, usual, overlay({ serviceName, errCode }, request)) : missing
    const { enabled, errorCode, messageBindFrom } = showDirectMessage ?? {}
    if (!enabled || errorCode === undefined || messageBindFrom === undefined) return own
    const isTold = errCode !== undefined && errorCode.split('|').includes(errCode)
    const told = isTold ? wordsOf(read(messageBindFrom)) : own
    return isEmpty(told) ? usual : told
  }

  const picture = image?.[option]
  const hasUsual = picture ? picture.default : hasNotSucceeded && image?.onSuccess !== undefined
  const date = read(displayDateTime?.responseBindFrom)
  return {
    title: findTitle(),
    /** A name for `resolveIcon`. */
    picture: picture?.url ?? (hasUsual ? header.picture : undefined),
    color: header.color,
    /** The bank's date, as the page wants it. */
    date: isEmpty(date) ? undefined : DateTimeUtils.rewriteDate(wordsOf(date), displayDateTime?.format),
  }
}
