import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { sampleFavourites } from '../data/favourites.ts'
import { reportPages } from '../data/reports.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { findLegs, findRows } from './history.ts'

const favourites = new WeakMap<Bank, Map<string, typeof sampleFavourites>>()

/** Those of the user, in this sandbox. */
function favouritesOf({ bank, user }: UserCall) {
  const ofBank = favourites.get(bank) ?? new Map<string, typeof sampleFavourites>()
  favourites.set(bank, ofBank)
  const own = ofBank.get(user.phone) ?? [...sampleFavourites]
  ofBank.set(user.phone, own)
  return own
}

/** The bank of the cards writes its days in another way. */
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
    answer: ({ bank, rest }) => {
      const page = reportPages.find(({ page_id }) => page_id === rest)
      if (!page) throw unexpected('1039', 'page', `one of ${reportPages.map(({ page_id }) => page_id)}`, rest)
      const withChart = rest === 'XLMQN' && bank.switches.passbookChart
      return accepted({ layout_data: { ...page, ...(withChart && { chart_configuration: { withChart } }) } })
    },
  },
  'POST adapter/v1/getnotificationlist': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const rows = findRows(bank, user, { ...data, TransactionStatus: 'Success' }).filter(
        ({ Unit }) => Unit === 'EMONEY',
      )
      const notices = rows.map(({ TransactionId, TransactionDate, TransactionType, TransactionAmount }) => ({
        VendorTransactionDetailId: TransactionId,
        CreatedDate: TransactionDate,
        Message: `${TransactionType === 'CR' ? 'Received' : 'Paid'}: ${TransactionAmount.toLocaleString('en')} Ks`,
        MessageStatus: 'true',
      }))
      return accepted({ VendorNotificationList: notices })
    },
  },
  'POST adapter/v1/favourites': {
    caller: 'user',
    answer: (call) => {
      const own = favouritesOf(call)
      if (own.length === 0) throw new Refusal('1107', `${call.user.name} has no favourites`)
      return accepted({ TransactionHistoryList: own })
    },
  },
  'DELETE adapter/v1/favourite/*': {
    caller: 'user',
    answer: (call) => {
      const own = favouritesOf(call)
      const place = own.findIndex(({ FavouriteId }) => FavouriteId === call.rest)
      if (place < 0) throw unexpected('-120066', 'id', "one of the user's favourites", call.rest)
      own.splice(place, 1)
      return { body: { responseCode: 0, message: 'The favourite has been deleted', data: {} } }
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
  'POST adapter/v1/cardpayment': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const legs = findLegs(bank, user, data.TransactionId).map((leg) => [
        leg.Unit,
        { ...leg, Service: 'Card payment' },
      ])
      return accepted({ TransactionHistoryList: Object.fromEntries(legs) })
    },
  },
}
