import { accepted } from '../answer.ts'
import { decrypt } from '../server/checks.ts'
import { OTP } from '../otps.ts'
import { patterns } from '../data/fields.ts'
import { kycFields } from '../data/kycFields.ts'
import { regions } from '../data/places.ts'
import { isRecord } from '../records.ts'
import { invalid, Refusal, unexpected } from '../refusal.ts'
import type { AppCall, Rows } from '../row.ts'
import type { Session } from '../sessions.ts'
import { addCustomer } from '../users.ts'

/** The last registration that each login of the app has started. */
const registrations = new WeakMap<Session, { transactionId: number; phone: string }>()

function findRegistration({ session, data }: AppCall) {
  const registration = registrations.get(session)
  if (!registration || data.transactionId !== registration.transactionId) {
    throw new Refusal('-120074', 'transactionId: expected that of a registration which this login has begun')
  }
  return registration
}

/** The phone number that this login has verified with an OTP. It can be used for one account. */
export function takeVerifiedNumber({ bank, session }: AppCall) {
  const registration = registrations.get(session)
  if (!registration) throw new Refusal('-120074', 'expected a login that has proved a number by its code')
  bank.otps.spend(session, registration.transactionId)
  return registration.phone
}

/** Sends an OTP to a phone number that has no account yet. */
function beginRegistration({ bank, session }: AppCall, number: unknown) {
  const phone = String(number)
  if (!/^09\d{7,9}$/.test(phone)) throw unexpected('7002', 'mobile', 'a phone number', number)
  if (bank.users.some((user) => user.phone === phone)) throw new Refusal('-120017', `${phone} has an account`)
  const transactionId = bank.otps.sendNew(session)
  registrations.set(session, { transactionId, phone })
  return accepted({ transactionId })
}

const { accountDetailConfiguration, operatingEntityID } = kycFields

/** Opens the account, once the phone number is verified. */
function openAccount(call: AppCall) {
  const { name, password, transactionPin } = call.data
  if (typeof name !== 'string' || !name.trim()) throw invalid('name: expected a text')
  if (!RegExp(patterns.password).test(String(password))) throw invalid(`password: expected ${patterns.password}`)
  if (!RegExp(patterns.pin).test(String(transactionPin))) throw invalid(`transactionPin: expected ${patterns.pin}`)
  addCustomer(call.bank.users, {
    phone: takeVerifiedNumber(call),
    name: name.trim(),
    password: String(password),
    transactionPin: String(transactionPin),
  })
  return accepted({}, '1')
}

/** How new users register. */
export const registrationPaths: Rows = {
  'POST adapter/v1/registrationotp': {
    caller: 'app',
    answer: (call) => beginRegistration(call, call.data.mobile ?? call.data.userIdentifier),
  },
  'POST adapter/v1/resendregistrationotp': {
    caller: 'app',
    answer: (call) => {
      call.bank.otps.resend(call.session, findRegistration(call).transactionId)
      return accepted({})
    },
  },
  'POST adapter/v1/verifyregistrationotp': {
    caller: 'app',
    answer: (call) => {
      call.bank.otps.check(call.session, findRegistration(call).transactionId, call.data.otp)
      return accepted({})
    },
  },
  'POST adapter/v1/register': {
    caller: 'app',
    answer: (call) => {
      findRegistration(call)
      return openAccount(call)
    },
  },
  /** The fields of a new account, for apps that open it in their first step. */
  'GET cms/v1/default_account_template': {
    caller: 'build',
    answer: () => accepted({ accountDetailConfiguration, operatingEntityID }),
  },
  'POST adapter/v1/openaccount': {
    caller: 'app',
    answer: (call) => {
      const { accountDetail, userType } = call.data
      if (userType !== operatingEntityID) throw unexpected('7002', 'userType', operatingEntityID, userType)
      const [account] = Array.isArray(accountDetail) ? (accountDetail as unknown[]) : []
      const fields = isRecord(account) && Array.isArray(account.fieldData) ? (account.fieldData as unknown[]) : []
      const number = fields.filter(isRecord).find(({ fieldId }) => fieldId === 'MSISDN')
      return beginRegistration(call, decrypt('MSISDN', number?.fieldValue))
    },
  },
  'POST adapter/v1/completeaccount': {
    caller: 'app',
    answer: (call) => {
      const { bank, session, data } = call
      const { transactionId, phone } = registrations.get(session) ?? {}
      if (data.userIdentifier !== phone) {
        throw unexpected('7002', 'userIdentifier', 'the number that this login registers', data.userIdentifier)
      }
      const region = regions.find(({ id }) => id === data.region)
      if (region && !Object.values(region.name.locale).includes(String(data.operatorValue))) {
        throw unexpected('7002', 'operatorValue', 'the name of the region', data.operatorValue)
      }
      // Shorter flows send the OTP together with the other fields.
      if (!bank.otps.isRight(session, transactionId)) bank.otps.check(session, transactionId, data.oldtransactionPin)
      else if (data.oldtransactionPin !== OTP) throw invalid('oldtransactionPin: expected the code once more')
      return openAccount(call)
    },
  },
}
