import { accepted } from '../answer.ts'
import { invalid, Refusal, unexpected } from '../refusal.ts'
import type { AppCall, Rows } from '../row.ts'
import type { Session } from '../sessions.ts'
import { addCustomer } from '../users.ts'

/** Of each login of the app itself, the last one counts. */
const registrations = new WeakMap<Session, { transactionId: string; phone: string }>()

function findRegistration({ session, data }: AppCall) {
  const registration = registrations.get(session)
  if (!registration || data.transactionId !== registration.transactionId) {
    throw new Refusal('-120074', 'transactionId: expected that of a registration which this login has begun')
  }
  return registration
}

/** The number that this login has proved by a code. It opens one account. */
export function spendNumber({ bank, session }: AppCall) {
  const registration = registrations.get(session)
  if (!registration) throw new Refusal('-120074', 'expected a login that has proved a number by its code')
  bank.codes.spend(session, registration.transactionId)
  return registration.phone
}

const isPin = (value: unknown) => /^\d{6}$/.test(String(value))

/** How somebody joins the bank. */
export const registrationPaths: Rows = {
  'POST adapter/v1/registrationotp': {
    caller: 'app',
    answer: ({ bank, session, data }) => {
      const phone = String(data.mobile)
      if (!/^09\d{7,9}$/.test(phone)) throw unexpected('7002', 'mobile', 'a phone number', data.mobile)
      if (bank.users.some((user) => user.phone === phone)) throw new Refusal('-120017', `${phone} has an account`)
      const transactionId = bank.newId()
      registrations.set(session, { transactionId, phone })
      bank.codes.send(session, transactionId)
      return accepted({ transactionId })
    },
  },
  'POST adapter/v1/resendregistrationotp': {
    caller: 'app',
    answer: (call) => {
      call.bank.codes.resend(call.session, findRegistration(call).transactionId)
      return accepted({})
    },
  },
  'POST adapter/v1/verifyregistrationotp': {
    caller: 'app',
    answer: (call) => {
      call.bank.codes.check(call.session, findRegistration(call).transactionId, call.data.otp)
      return accepted({})
    },
  },
  'POST adapter/v1/register': {
    caller: 'app',
    answer: (call) => {
      const { bank, session, data } = call
      const { transactionId, phone } = findRegistration(call)
      const { name, password, transactionPin } = data
      if (typeof name !== 'string' || !name.trim()) throw invalid('name: expected a text')
      if (!isPin(password) || !isPin(transactionPin)) throw invalid('PINs: expected six digits each')
      bank.codes.spend(session, transactionId)
      addCustomer(bank.users, {
        phone,
        name: name.trim(),
        password: String(password),
        transactionPin: String(transactionPin),
      })
      return accepted({})
    },
  },
}
