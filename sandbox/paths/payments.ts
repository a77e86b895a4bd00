import { randomInt } from 'node:crypto'
import { accepted } from '../answer.ts'
import { dateText, dayText, hundredths, timeText } from '../format.ts'
import { drafts, findWaiting, hold, pay, payOnce, summaryOf, takeWaiting } from '../payments.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { detailOf } from './history.ts'

export function draftFor(call: UserCall, page = call.data.page_id) {
  const createDraft = lookUp(drafts, page)
  if (!createDraft) throw unexpected('7002', 'page_id', `one of ${Object.keys(drafts)}`, page)
  return createDraft(call)
}

/** The part of an answer with a voucher that was just sold. Its code is such as "4821 0075 3316". */
function newVoucher() {
  const Token = Array.from({ length: 3 }, () => String(randomInt(10_000)).padStart(4, '0')).join(' ')
  const [TokenDate, TokenTime] = dateText(new Date()).slice(0, 16).split(' ')
  return { TransactionHistoryList: [{ Token, TokenDate, TokenTime }] }
}

/** An unpaid request for money from this user. */
function findClaim({ bank, user, data }: UserCall) {
  const claim = bank.claims.find((one) => one.id === data.requestId && one.user === user.phone && !one.isPaid)
  if (!claim) throw unexpected('1002', 'requestId', 'that of an open request', data.requestId)
  return claim
}

/** A payment on a page needs a verified OTP. A call without `page_id` needs none. */
export function spendOtp({ bank, session, data }: UserCall) {
  if (data.page_id !== undefined) bank.otps.spend(session, data.transactionId)
}

export const paymentPaths: Rows = {
  'POST adapter/v1/paymentsummary': {
    caller: 'user',
    answer: (call) => accepted(summaryOf(call, call.bank.newId(), draftFor(call))),
  },
  'POST adapter/v1/generatepaymentotp': {
    caller: 'user',
    answer: ({ bank, session }) => {
      const transactionId = bank.otps.sendNew(session)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/resendpaymentotp': {
    caller: 'user',
    answer: (call) => {
      // If the submit has sent the first OTP, the app doesn't have its id yet.
      const { transactionId = findWaiting(call) } = call.data
      // Not `resend`: the OTP may have been used up by a payment that was refused.
      call.bank.otps.send(call.session, transactionId)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/verifypaymentotp': {
    caller: 'user',
    answer: ({ bank, session, data }) => {
      bank.otps.check(session, data.transactionId, data.otp)
      return accepted({ transactionId: data.transactionId })
    },
  },

  'POST adapter/v1/p2ptransfer': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = draftFor(call, 'OUOBX')
      spendOtp(call)
      return accepted(pay(call, draft))
    }),
  },
  'POST adapter/v1/cashout': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = draftFor(call)
      spendOtp(call)
      return accepted(pay(call, draft))
    }),
  },
  'POST adapter/v1/buy': {
    caller: 'user',
    answer: payOnce((call) => {
      const draft = draftFor(call)
      const paid = pay(call, draft)
      return accepted(draft.service === 'EVOUCHER_SALES' ? { ...paid, ...newVoucher() } : paid)
    }),
  },
  'POST adapter/v1/cashin': {
    caller: 'user',
    answer: payOnce((call) => accepted({ ...pay(call, draftFor(call, 'FLW05')), status: 'Success' })),
  },

  /** A request for money, by the id in the message about it. */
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
      // The user pays only the amount that they have seen, even if the shop asks for more by now.
      if (call.data.amount !== amount) throw unexpected('7002', 'amount', amount, call.data.amount)
      const paid = pay(call, draftFor({ ...call, data: { ...call.data, mobile } }, 'FLW03'))
      claim.isPaid = true
      return accepted({ ...paid, status: 'Success' })
    }),
  },
  'POST adapter/v1/lending': { caller: 'user', answer: ({ bank }) => accepted({ isOpen: bank.switches.lendsMoney }) },
  /** Moves no money yet: the bank calls the user first. */
  'POST adapter/v1/loan': {
    caller: 'user',
    answer: ({ data }) => {
      if (!hundredths(data.amount)) throw unexpected('7002', 'amount', 'more than 0', data.amount)
      return accepted({})
    },
  },

  /** Sends an OTP. The voucher is sold once it is verified. */
  'POST adapter/v1/voucher': {
    caller: 'user',
    answer: (call) => {
      const transactionId = hold(call, draftFor(call))
      call.bank.otps.send(call.session, transactionId)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/voucherotp': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, session, data } = call
      bank.otps.check(session, data.transactionId, data.otp)
      const paid = pay(call, takeWaiting(bank, data.transactionId), String(data.transactionId))
      return accepted({ ...paid, ...newVoucher() })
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
      const { at } = last.posting
      return accepted({ transactionId, to, amount, date: `${dayText(at)}, ${timeText(at)}` })
    },
  },
}
