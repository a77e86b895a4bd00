import { SANDBOX } from '../../settings/build.ts'
import { accepted, acceptedWithMessage } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { texts, wordsIn } from '../data/fields.ts'
import { serviceName } from '../data/services.ts'
import { carePages } from '../pages/care.ts'
import { reportPages } from '../pages/reports.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { favouritesOf, savedOf } from '../saved.ts'
import type { User } from '../users.ts'
import { findLegs, findRows } from './history.ts'

const kyats = (amount: number) => `Ks ${amount.toLocaleString('en', { minimumFractionDigits: 2 })}`

/** One for each payment, the newest first, in the user's language. */
export function noticesOf(bank: Bank, user: User, data: Record<string, unknown>) {
  const { readNotices } = savedOf(bank, user)
  const inLanguage = (en: string, mm: string) => wordsIn(user.language, texts(en, mm))
  const lines = findRows(bank, user, { ...data, Limit: '', TransactionStatus: 'Success' })
  // Fees are separate lines, so a payment's newest line has the balance.
  const left = new Map(lines.toReversed().map((line) => [line.TransactionId, kyats(line.ClosingBalanceInMajor)]))
  const rows = lines.filter(({ Unit }) => Unit === 'EMONEY')
  return rows.slice(0, Number(data.Limit) || rows.length).map((row) => {
    const { TransactionId: id, TransactionDate, TransactionType, Party } = row
    const isIncoming = TransactionType === 'CR'
    const amount = kyats(row.TransactionAmount)
    const partyOrService = Party
      ? inLanguage(`${isIncoming ? 'From' : 'To'} ${Party}`, `${Party} ${isIncoming ? 'ထံမှ' : 'ထံသို့'}`)
      : serviceName(row.Service, user.language)
    return {
      VendorTransactionDetailId: id,
      CreatedDate: TransactionDate,
      Message: isIncoming
        ? inLanguage(`Received: ${amount}`, `လက်ခံရရှိငွေ - ${amount}`)
        : inLanguage(`Paid: ${amount}`, `ပေးချေငွေ - ${amount}`),
      Description: inLanguage(
        `${partyOrService}. You have ${left.get(id)} now.`,
        `${partyOrService}။ ယခု လက်ကျန်ငွေ ${left.get(id)} ဖြစ်ပါသည်။`,
      ),
      MessageStatus: String(readNotices.has(id)),
    }
  })
}

/** The card's bank writes dates in another format. */
const cardRows = ({ bank, user }: UserCall, data: Record<string, unknown>) =>
  findRows(bank, user, { ...data, serviceID: 'CARD_PAYMENT' }).map((row) => ({
    ...row,
    Service: 'Corner Store',
    TransactionDate: row.TransactionDate.replace(/^(\d+)-(\d+)-(\d+).*/, '$3/$2/$1'),
  }))

const cardAnswer = (history: object) => accepted({ VendorResponse: [{ VendorTransactionHistory: [history] }] })

export const reportPaths: Rows = {
  'GET cms/v1/default_layout_reportLayout_*': {
    caller: 'build',
    answer: ({ bank, rest, authorization }) => {
      const colours = authorization === SANDBOX.customerGet ? 'customer' : 'partner'
      const pages = [...reportPages(colours), ...carePages]
      const page = pages.find(({ page_id }) => page_id === rest)
      if (!page) throw unexpected('1039', 'page', `one of ${pages.map(({ page_id }) => page_id)}`, rest)
      const withChart = rest === 'XLMQN' && bank.switches.passbookChart
      return accepted({ layout_data: { ...page, ...(withChart && { chart_configuration: { withChart } }) } })
    },
  },
  'POST adapter/v1/getnotificationlist': {
    caller: 'user',
    answer: ({ bank, user, data }) => accepted({ VendorNotificationList: noticesOf(bank, user, data) }),
  },
  'POST adapter/v1/updatenotificationstatus': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      savedOf(bank, user).readNotices.add(data.vendorTransactionDetailId)
      return accepted({})
    },
  },
  'POST adapter/v1/favourites': {
    caller: 'user',
    answer: (call) => {
      const own = favouritesOf(call.bank, call.user)
      if (own.length === 0) throw new Refusal('1107', `${call.user.name} has no favourites`)
      const named = own.map((row) => ({ ...row, Service: serviceName(row.Service, call.user.language) }))
      return accepted({ TransactionHistoryList: named })
    },
  },
  /** Marks a payment as a favourite, once. */
  'PUT report/updateFavouriteTransaction': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const leg = findLegs(bank, user, data.transactionId).find(({ Unit }) => Unit === 'EMONEY')
      const { favourites } = savedOf(bank, user)
      if (leg && !favourites.includes(leg.TransactionId)) favourites.unshift(leg.TransactionId)
      return acceptedWithMessage(user, 'Kept among your favourites', 'အနှစ်သက်ဆုံးများတွင် သိမ်းပြီးပါပြီ')
    },
  },
  /** The favourites, with the names that the app's own list reads. */
  'GET demo/v1/front_report_getFavouriteTransaction': {
    caller: 'user',
    answer: ({ bank, user }) => {
      const rows = favouritesOf(bank, user).map(({ Service, ToName, Amount, CreatedDate, ...row }) => ({
        ...row,
        serviceName: serviceName(Service, user.language),
        to: ToName,
        amount: Amount,
        dateCreated: CreatedDate,
      }))
      return accepted({ TransactionHistoryList: rows })
    },
  },
  'DELETE adapter/v1/favourite/*': {
    caller: 'user',
    answer: (call) => {
      const index = favouritesOf(call.bank, call.user).findIndex(({ FavouriteId }) => FavouriteId === call.rest)
      if (index < 0) throw unexpected('-120066', 'id', "one of the user's favourites", call.rest)
      savedOf(call.bank, call.user).favourites.splice(index, 1)
      return acceptedWithMessage(call.user, 'The favourite has been deleted', 'အနှစ်သက်ဆုံးများမှ ဖျက်ပြီးပါပြီ')
    },
  },
  'POST adapter/v1/cardpayments': {
    caller: 'user',
    answer: (call) => cardAnswer({ TransTypeUser: cardRows(call, call.data) }),
  },
  'POST adapter/v1/cardstatement': {
    caller: 'user',
    answer: (call) => {
      const last = String(call.data.statementDate)
      if (!/^\d{4}-\d\d-\d\d /.test(last)) throw unexpected('7002', 'statementDate', 'the last day of a month', last)
      const month = { FromDate: `${last.slice(0, 8)}01`, ToDate: `${last.slice(0, 10)} 23:59:59` }
      return cardAnswer({ transTypeTab_out: { TransTypeUser: cardRows(call, month) } })
    },
  },
  'POST adapter/v1/cardhistory': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const rows = findRows(bank, user, { ...data, serviceID: 'CARD_PAYMENT' }).map((row) => ({
        ...row,
        Shop: row.Unit === 'FEES' ? wordsIn(user.language, texts('Fee', 'ဝန်ဆောင်ခ')) : 'Corner Store',
        Change: row.TransactionType === 'DR' ? -row.TransactionAmount : row.TransactionAmount,
        State: 1,
      }))
      return accepted({ TransactionHistoryList: rows })
    },
  },
  'POST adapter/v1/cardpayment': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const legs = findLegs(bank, user, data.TransactionId).map((leg) => [
        leg.Unit,
        { ...leg, Service: serviceName(leg.Service, user.language) },
      ])
      return accepted({ TransactionHistoryList: Object.fromEntries(legs) })
    },
  },
}
