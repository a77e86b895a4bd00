import { accepted } from '../answer.ts'
import { kycFields } from '../data/kycFields.ts'
import { Refusal } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import type { Session } from '../sessions.ts'
import type { User } from '../users.ts'
import { accountOf } from './account.ts'

/** The last customer that each login has looked up. */
const customers = new WeakMap<Session, { transactionId: number; customer: User }>()

function findCustomer({ session, data }: UserCall) {
  const found = customers.get(session)
  if (!found || found.transactionId !== data.transactionId) {
    throw new Refusal('-120074', 'transactionId: expected that of a customer whom this login has named')
  }
  return found
}

/** The customer whom the agent may update. Only the steps before tell, since the form names the agent. */
export function verifiedCustomer({ bank, session }: UserCall) {
  const found = customers.get(session)
  if (!found || !bank.otps.isRight(session, found.transactionId)) {
    throw new Refusal('-120074', 'expected a customer whose code this login has sent')
  }
  return found.customer
}

/** How an agent finds a temporary account, and then completes it with a form. */
export const temporaryPaths: Rows = {
  'POST adapter/v1/findcustomer': {
    caller: 'user',
    customer: 'mobile',
    answer: ({ bank, session, user }) => {
      const transactionId = bank.otps.sendNew(session)
      customers.set(session, { transactionId, customer: user })
      return accepted({ transactionId, twoFAEnable: user.kycLevel === 'HKYC' ? 0 : 1 })
    },
  },
  'POST adapter/v1/resendcustomerotp': {
    caller: 'user',
    answer: (call) => {
      call.bank.otps.resend(call.session, findCustomer(call).transactionId)
      return accepted({})
    },
  },
  'POST adapter/v1/verifycustomer': {
    caller: 'user',
    answer: (call) => {
      const { transactionId, customer } = findCustomer(call)
      call.bank.otps.check(call.session, transactionId, call.data.otp)
      return accepted({
        UserAccount: [{ ...accountOf(call.bank, customer), UserEntityId: kycFields.operatingEntityID }],
      })
    },
  },
}
