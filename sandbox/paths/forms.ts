import { accepted } from '../answer.ts'
import { major } from '../format.ts'
import { branches, regions, townships } from '../data/places.ts'
import { lookUp } from '../records.ts'
import { unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { findUser } from '../users.ts'

const packPrices = { week: '1500', month: '5000' }

/** The amount of the only bill that this company has. */
function findBill({ billNumber, serviceId }: Record<string, unknown>) {
  if (serviceId !== 'POSTPAID_BILL_ENQUIRY') {
    throw unexpected('7002', 'serviceId', 'POSTPAID_BILL_ENQUIRY', serviceId)
  }
  if (billNumber !== '12345678') throw unexpected('5005', 'billNumber', '12345678', billNumber)
  return { billAmount: '12000' }
}

/** Answers for the fields of the sample forms. These forms also open without a login. */
export const formPaths: Rows = {
  'POST adapter/v1/checkNumber': {
    caller: 'anyone',
    answer: ({ bank, data }) => accepted({ name: findUser(bank.users, 'mobile', data.mobile).name }),
  },
  'POST adapter/v1/billinquiry': {
    caller: 'anyone',
    answer: ({ bank, data }) => {
      if (data.billNumber !== undefined) return accepted(findBill(data))
      const user = bank.users.find(({ phone }) => phone === data.mobile)
      if (!user) throw unexpected('-120107', 'mobile', 'the number of a user', data.mobile)
      return accepted({ name: user.name, billAmount: '15000.00' })
    },
  },
  'GET adapter/v1/regions': { caller: 'anyone', answer: () => accepted({ regions }) },
  'GET adapter/v1/townships/*': {
    caller: 'anyone',
    answer: ({ rest }) => {
      const found = lookUp(townships, rest)
      if (!found) throw unexpected('5005', 'region', `one of ${Object.keys(townships)}`, rest)
      return accepted({ townships: found })
    },
  },
  'POST adapter/v1/branches': { caller: 'anyone', answer: () => accepted({ branches }) },
  'GET adapter/v1/packPrices/*': {
    caller: 'anyone',
    answer: ({ rest }) => {
      const price = lookUp(packPrices, rest)
      if (!price) throw unexpected('5005', 'pack', `one of ${Object.keys(packPrices)}`, rest)
      return accepted({ price })
    },
  },
  'GET adapter/v1/loyaltyPoints': {
    caller: 'user',
    answer: ({ bank, user }) => accepted({ points: major(bank.ledger.balance(user.phone, 'POINTS')) }),
  },
  'GET users/conversion': { caller: 'anyone', answer: () => accepted({}) },
  /** Returns the data that the bank has received. */
  'POST adapter/v1/submittedForm': { caller: 'anyone', answer: ({ data }) => accepted(data) },
}
