import { accepted } from '../answer.ts'
import { dateText, hundredths } from '../format.ts'
import { drafts, findWaiting, hold, pay, payOnce, summaryOf, takeWaiting } from '../payments.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { detailOf } from './history.ts'

function draftFor(call: UserCall, page = call.data.page_id) {
  const draw = lookUp(drafts, page)
  if (!draw) throw unexpected('7002', 'page_id', `one of ${Object.keys(drafts)}`, page)
  return draw(call)
}

/** What somebody asks the user for, as long as it isn't paid. */
function findClaim({ bank, user, data }: UserCall) {
  const claim = bank.claims.find((one) => one.id === data.requestId && one.user === user.phone && !one.isPaid)
  if (!claim) throw unexpected('1002', 'requestId', 'that of an open request', data.requestId)
  return claim
}

/** Pages that ask for a code pay with it only. A plain call without a page doesn't know of codes. */
export function spendCode({ bank, session, data }: UserCall) {
  if (data.page_id !== undefined) bank.codes.spend(session, data.transactionId)
}

export const paymentPaths: Rows = {
  'POST adapter/v1/paymentsummary': {
    caller: 'user',
    answer: (call) => accepted(summaryOf(call, call.bank.newId(), draftFor(call))),
  },
  'POST adapter/v1/generatepaymentotp': {
    caller: 'user',
    answer: ({ bank, session }) => {
      const transactionId = bank.codes.sendNew(session)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/resendpaymentotp': {
    caller: 'user',
    answer: (call) => {
      // Where the submit has sent the first code, the app knows no id yet.
      const { transactionId = findWaiting(call) } = call.data
      // Also after a code was used for a payment that was refused.
      call.bank.codes.send(call.session, transactionId)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/verifypaymentotp': {
    caller: 'user',
    answer: ({ bank, session, data }) => {
      bank.codes.check(session, data.transactionId, data.otp)
      return accepted({ transactionId: data.transactionId })
    },
  },

  'POST adapter/v1/p2ptransfer': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = draftFor(call, 'OUOBX')
      spendCode(call)
      return accepted(pay(call, draft))
    }),
  },
  'POST adapter/v1/cashout': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = draftFor(call)
      spendCode(call)
      return accepted(pay(call, draft))
    }),
  },
  'POST adapter/v1/buy': { caller: 'user', answer: payOnce((call) => accepted(pay(call, draftFor(call)))) },
  'POST adapter/v1/cashin': { caller: 'user', answer: payOnce((call) => accepted(pay(call, draftFor(call, 'FLW05')))) },

  /** What somebody asks the user for, by the id that their message brought. */
  'POST adapter/v1/paymentrequest': {
    caller: 'user',
    answer: (call) => {
      const { amount, mobile } = findClaim(call)
      const { name } = call.bank.users.find(({ phone }) => phone === mobile)!
      return accepted({ name, amount })
    },
  },
  'POST adapter/v1/payrequest': {
    caller: 'user',
    answer: payOnce((call) => {
      const claim = findClaim(call)
      const { mobile, amount } = claim
      // The shop may ask for more by now than the user has seen.
      if (call.data.amount !== amount) throw unexpected('7002', 'amount', amount, call.data.amount)
      const paid = pay(call, draftFor({ ...call, data: { ...call.data, mobile } }, 'FLW03'))
      claim.isPaid = true
      return accepted(paid)
    }),
  },
  'POST adapter/v1/lending': { caller: 'user', answer: ({ bank }) => accepted({ isOpen: bank.switches.lendsMoney }) },
  /** Nobody is paid yet: the bank calls the user. */
  'POST adapter/v1/loan': {
    caller: 'user',
    answer: ({ data }) => {
      if (!hundredths(data.amount)) throw unexpected('7002', 'amount', 'more than 0', data.amount)
      return accepted({})
    },
  },

  /** The voucher is sold once the code that this sends is right. */
  'POST adapter/v1/voucher': {
    caller: 'user',
    answer: (call) => {
      const transactionId = hold(call, draftFor(call))
      call.bank.codes.send(call.session, transactionId)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/voucherotp': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, session, data } = call
      bank.codes.check(session, data.transactionId, data.otp)
      const paid = pay(call, takeWaiting(bank, data.transactionId), String(data.transactionId))
      const [TokenDate, TokenTime] = dateText(new Date()).slice(0, 16).split(' ')
      return accepted({ ...paid, TransactionHistoryList: [{ Token: '4821 0075 3316', TokenDate, TokenTime }] })
    }, 'transactionId'),
  },

  'POST adapter/v1/cardload': {
    caller: 'user',
    answer: (call) => {
      const transactionId = hold(call, draftFor(call))
      return accepted({
        transactionId,
        paymentUrl: `http://${call.host}/gateway/${transactionId}?lang=${call.user.language}`,
      })
    },
  },

  'POST adapter/v1/lastpayment': {
    caller: 'user',
    answer: ({ bank, user }) => {
      const last = bank.ledger.entriesOf(user.phone).findLast(({ leg }) => leg.unit === 'EMONEY' && leg.amount < 0)
      if (!last) throw new Refusal('1107', `${user.name} has paid nothing yet`)
      const { TransactionId: transactionId, ToName: to, TransactionAmount: amount } = detailOf(bank, user, last)
      const writing = new Intl.DateTimeFormat(user.language === 'mm' ? 'my' : 'en-GB', {
        dateStyle: 'medium',
        timeStyle: 'short',
      })
      return accepted({ transactionId, to, amount, date: writing.format(last.posting.at) })
    },
  },
}
