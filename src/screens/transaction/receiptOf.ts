import type { ImageKey } from '@/assets/images'
import { Receipt, ReportComponentType } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { DateTimeUtils } from '@/core/time/dateTime'
import { foldLegs } from '@/core/money/legs'
import { POINTS } from '@/core/money/amounts'
import { parseDecimal } from '@/core/values/decimal'
import { getValueUsingKey } from '@/core/values/paths'
import type { HistoryRow } from '@/core/records/serviceNames'
import { statusOf, statusOfRequest } from '@/core/money/statuses'
import type { Status } from '@/core/money/statuses'
import { isEmpty } from '@/core/values/validators'
import { isRecord, readOwn } from '@/core/values/objects'
import { wordsOf } from '@/localisation/localised'
import { findText, text } from '@/localisation/strings'
import { appLines } from '@/banking/receipt/appLines'
import { totalWithCharges } from '@/banking/payment/amounts'
import { money, moneyText, readAmount } from '@/store/bindings'

/** Where each part of the receipt is in the record. */
export type TransactionViewFieldMap = Readonly<Record<string, string>>

export type Fact = Readonly<{
  label: string
  value: string
  /** Lines below the value. */
  notes?: readonly string[]
  /** The user can copy this value. */
  copied?: Readonly<{ label: string; value: string; testLabel?: string }>
}>

type Viewer = {
  /** The owner of the receipt. */
  user: string
  /** The type of the list that has opened the receipt. */
  componentType?: string
}

/** The label and the side of a request's other party, by the request's owner. */
const roles = {
  SELF: { label: 'passbook.requestedTo', party: 'from' },
  OTHERS: { label: 'passbook.requestedFrom', party: 'to' },
} as const
const isOwner = (value: unknown): value is keyof typeof roles => value === 'SELF' || value === 'OTHERS'

const withValue = (facts: readonly Fact[]) => facts.filter(({ value }) => !isEmpty(value))

const amount = (value: unknown, unit?: unknown) =>
  isEmpty(value) ? '' : moneyText(value, { grouped: true, code: 'before', unit })

function readersOf(record: HistoryRow, map: TransactionViewFieldMap) {
  const write = (value: unknown) => (isEmpty(value) ? '' : wordsOf(value))
  return {
    /** The value at the map's path, as a text. */
    at: (name: string) => write(getValueUsingKey(map[name], record)),
    /** The member that the map names. */
    own: (name: string) => readOwn(record, map[name] || ''),
  }
}
type Readers = ReturnType<typeof readersOf>

/** Shows the party's name or else its number, with its other details below. */
function partyOf({ at }: Readers, label: string, names: readonly string[]): readonly Fact[] {
  const values = names.map(at)
  if (!values.some(Boolean)) return []
  const [party = '', name = '', wallet = '', bill, pouch] = values
  const notes = [
    [name && party],
    [text('passbook.walletId'), wallet || '-'],
    [text('passbook.billAmount'), readAmount(bill)?.eq(0) ? '-' : amount(bill)],
    [text('common.walletType'), pouch],
  ]
  return [
    {
      label,
      value: name || party || '-',
      notes: notes.filter((note) => note.at(-1)).map((note) => note.join(' ')),
      ...(wallet && { copied: { label: text('passbook.walletId'), value: wallet } }),
    },
  ]
}

const copiedFact = (label: string, value: string): Fact => ({
  label,
  value,
  copied: { label, value, testLabel: 'itbCopyTrnId' },
})

/** The amount with its fee and discount, or "-" if one of them can't be read. */
function totalOf({ at, own }: Readers, unit: unknown, isIncoming: boolean) {
  const paid = readAmount(at('amount'))
  // Charges are money, and can't be added to points.
  if (!paid || unit === POINTS) return amount(at('amount'), unit)
  const total = totalWithCharges({
    amount: paid,
    fee: own('fee'),
    discount: own('discount'),
    deductAmount: !isIncoming,
  })
  return total ? money(total, { grouped: true, code: 'before' }) : '-'
}

function dateOf({ own }: Readers, map: TransactionViewFieldMap) {
  const date = asText(own(map.timeCreated ? 'timeCreated' : 'dateCreated') ?? '')
  return DateTimeUtils.isValid(date) ? DateTimeUtils.convertDate(date, 'DD MMMM YYYY  -  hh:mm A') : ''
}

const { SUCCESS, APPROVED, FAILED, REJECTED, EXPIRED, PENDING } = Receipt.StatusDetailed

/** The large pictures of these states. Others have the icon that lists show. */
const outcomes = new Map<number, ImageKey>([
  [SUCCESS, 'IC_NewSuccess'],
  [APPROVED, 'IC_NewSuccess'],
  [FAILED, 'IC_NewFail'],
  [REJECTED, 'IC_NewFail'],
  [EXPIRED, 'IC_NewFail'],
  [PENDING, 'IC_NewPending'],
])

/** A status without a text has a neutral picture. */
function drawStatus({ color, text: key, detailed, icon }: Status) {
  const word = findText(key) ?? ''
  const picture: ImageKey = word ? (outcomes.get(detailed) ?? icon) : 'IC_ALERT'
  return { word, color, picture, detailed }
}

/**
 * The texts of a receipt, without empty lines. `response` is a single record, or a transaction's records, one for
 * each amount.
 */
export function receiptOf(response: unknown, map: TransactionViewFieldMap, { user, componentType }: Viewer) {
  const record = Array.isArray(response) ? foldLegs(response.filter(isRecord), user) : response
  if (!isRecord(record)) return undefined
  const readers = readersOf(record, map)
  const { at, own } = readers

  const owner = [at('actionOwner'), map.actionOwner].find(isOwner)
  const { label, party } = owner ? roles[owner] : ({ label: 'passbook.from', party: 'from' } as const)
  const name = party === 'to' && map.toName ? 'toName' : 'fromName'
  const first = [party, name, `${party}WalletId`, 'fromBillAmount', 'formPouchType']
  const second = ['to', 'toName', 'toWalletId', 'toBillAmount', 'toPouchType']
  const isRequest = componentType === ReportComponentType.COMPONENT_TYPE_PENDING_REQUESTLIST
  const remarks = at('remarks')
  const isUser = (identifier: unknown) => !isEmpty(identifier) && asText(identifier) === user
  const isIncoming = Array.isArray(response) && isUser(record.ToUserIdentifier) && !isUser(record.FromUserIdentifier)

  return {
    /** All records of the transaction as one. */
    record,
    title: at('serviceName') || '-',
    total: totalOf(readers, record.FromUnit ?? record.Unit, isIncoming),
    date: dateOf(readers, map),
    status: drawStatus((isRequest ? statusOfRequest : statusOf)(own('status'))),
    details: withValue([
      copiedFact(text('passbook.txnId'), at(map.id ? 'id' : 'transactionId')),
      copiedFact(text('common.referenceNumber'), at('referenceNumber')),
      { label: text('passbook.quantity'), value: parseDecimal(at('quantity'))?.gt(0) ? at('quantity') : '' },
    ]),
    parties: [
      ...partyOf(readers, text(label), first),
      ...(isRequest ? [] : partyOf(readers, text('common.to'), second)),
    ],
    charges: withValue([
      { label: text('passbook.fee'), value: amount(own('fee')) },
      { label: text('service.discount'), value: amount(own('discount')) },
      { label: text('common.commission'), value: amount(own('commission')) },
      ...appLines(record, 'past'),
    ]),
    note: remarks
      ? withValue([
          { label: text('common.reference'), value: remarks },
          { label: text('common.requestType'), value: at('requestType') },
        ])
      : [],
    /** The user can answer another user's request, or any request if the page itself sets the owner. */
    hasActions: at('actionOwner') === 'OTHERS' || isOwner(map.actionOwner),
  }
}

export type ReceiptTexts = NonNullable<ReturnType<typeof receiptOf>>
