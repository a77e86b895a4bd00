import { accepted } from '../answer.ts'
import { pay, payOnce } from '../payments.ts'
import { lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import { draftFor } from './payments.ts'

/** Pupils and their fees for this term. */
const pupils = { S10001: { name: 'Hnin Hnin', fee: '9800' }, S10002: { name: 'Zaw Zaw', fee: '12500' } }
const policies = { 40001: { name: 'Aye Chan', amount: '18000' } }

function findPupil(number: unknown) {
  const pupil = lookUp(pupils, number)
  if (!pupil) throw unexpected('-120029', 'pupil', `one of ${Object.keys(pupils)}`, number)
  return pupil
}

function findPolicy(number: unknown) {
  const policy = lookUp(policies, number)
  if (!policy) throw unexpected('5005', 'policy', `one of ${Object.keys(policies)}`, number)
  return policy
}

/** The invoices that a user hasn't paid. A shop has sent them. */
const invoices = [
  {
    invoiceNumber: 'A-2041',
    toName: 'Golden Tea Shop',
    mobile: '09250000005',
    amount: '4500',
    date: '2026-12-01 09:30:00',
  },
  {
    invoiceNumber: 'A-2042',
    toName: 'Golden Tea Shop',
    mobile: '09250000005',
    amount: '7200',
    date: '2026-12-02 16:10:00',
  },
]

const expectAmount = ({ data }: UserCall, due: string) => {
  if (data.amount !== due) throw unexpected('7002', 'amount', due, data.amount)
}

/** Bills that the bank looks up before it takes the money. */
export const billPaths: Rows = {
  /** Tells whose number it is, while the user still fills in the page. */
  'POST adapter/v1/pupil': { caller: 'user', answer: ({ data }) => accepted(findPupil(data.mobile)) },
  'POST adapter/v1/schoolfee': { caller: 'user', answer: ({ data }) => accepted(findPupil(data.pupil)) },
  'POST adapter/v1/payschool': {
    caller: 'user',
    answer: payOnce((call) => {
      expectAmount(call, findPupil(call.data.pupil).fee)
      return accepted(pay(call, draftFor(call, 'SCHLP')))
    }),
  },
  'POST adapter/v1/policy': { caller: 'user', answer: ({ data }) => accepted(findPolicy(data.policy)) },
  'POST adapter/v1/checkpin': {
    caller: 'user',
    answer: ({ user, data }) => {
      if (data.transactionPin !== user.transactionPin) {
        throw new Refusal('-120083', 'transactionPin: expected the right one')
      }
      return accepted({})
    },
  },
  'POST adapter/v1/payinsurance': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, session, data } = call
      expectAmount(call, findPolicy(data.policy).amount)
      bank.otps.check(session, data.transactionId, data.otp)
      return accepted({ ...pay(call, draftFor(call, 'FLW06')), status: 'Success' })
    }),
  },
  'POST adapter/v1/invoices': {
    caller: 'user',
    answer: () => accepted({ TransactionHistoryList: invoices.map((one) => ({ ...one, status: 'Pending' })) }),
  },
  'POST adapter/v1/payinvoice': {
    caller: 'user',
    answer: payOnce((call) => {
      const invoice = invoices.find(({ invoiceNumber }) => invoiceNumber === call.data.invoiceNumber)
      if (!invoice) throw unexpected('5005', 'invoiceNumber', 'that of an invoice', call.data.invoiceNumber)
      expectAmount(call, invoice.amount)
      return accepted(pay(call, draftFor(call, 'INVPY')))
    }),
  },
}
