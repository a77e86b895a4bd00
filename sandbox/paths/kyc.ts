import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { decrypt } from '../server/checks.ts'
import { kycFields } from '../data/kycFields.ts'
import { writeDetails } from '../details.ts'
import { approveKyc, askForKyc } from '../kycRequests.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { AppCall, Row, Rows } from '../row.ts'
import { senderOf } from '../sessions.ts'
import type { Session } from '../sessions.ts'
import { addCustomer } from '../users.ts'
import type { User } from '../users.ts'
import { takeVerifiedNumber } from './registration.ts'
import { verifiedCustomer } from './temporary.ts'

/** The answer to a form that the bank has saved. */
const saved = ({ switches }: Bank) => accepted({ makerCheckerEnable: switches.makerChecker })

const fieldIn = (record: unknown, ...path: (string | number)[]) =>
  path.reduce<unknown>((value, name) => (value as Record<string, unknown> | undefined)?.[name], record)

/** The new customer's number. The form and the account record must name the same one. */
function readNumber({ myAccountInfo, accountDetail, userType }: Record<string, unknown>) {
  const number = fieldIn(myAccountInfo, 'PERSONAL_INFORMATION', 'PHONE')
  const named = decrypt('accountDetail', fieldIn(accountDetail, 0, 'fieldData', 0, 'fieldValue'))
  if (typeof number !== 'string' || number !== named)
    throw unexpected('7002', 'PHONE', `${named}, as in accountDetail`, number)
  if (userType !== kycFields.operatingEntityID) {
    throw unexpected('7002', 'userType', kycFields.operatingEntityID, userType)
  }
  return number
}

type More = Partial<Pick<User, 'password' | 'transactionPin' | 'isInCare'>>

/** Opens an account. Without `more`, an agent registers the customer, who gets the sample password and PIN. */
function openAccount({ bank, session, data }: AppCall, more: More = { isInCare: true }) {
  const phone = readNumber(data)
  const user = addCustomer(bank.users, { phone, name: phone, ...more })
  try {
    writeDetails(bank, user, data.myAccountInfo, senderOf(session))
  } catch (error) {
    bank.users.splice(bank.users.indexOf(user), 1)
    throw error
  }
  // An agent may request full KYC together with the registration.
  if (data.kycLevel === 'HKYC') askForKyc(bank, phone)
}

/** Registrations by agents that wait for the customer's OTP. */
const waiting = new WeakMap<Session, Map<unknown, AppCall>>()

const definitions: Row = { caller: 'build', answer: () => accepted(kycFields) }

/** How customers, or agents for them, send their details to the bank. */
export const kycPaths: Rows = {
  'GET cms/v1/default_onBoardingFieldDetails_getFieldDetailsByDynamicEntityID': definitions,
  'GET cms/v1/onBoardingFieldDetails_getFieldDetailsByEntityID': definitions,
  'POST adapter/v1/updateProfile': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, session, user, data }) => {
      // All released apps misspell this name.
      const { userIdenntifer = user.phone, myAccountInfo, accountStatus } = data
      if (userIdenntifer !== user.phone)
        throw unexpected('7002', 'userIdenntifer', 'the user of the token', userIdenntifer)
      writeDetails(bank, user, myAccountInfo, senderOf(session))
      if (accountStatus === 2) {
        user.accountStatus = 2
        askForKyc(bank, user.phone)
      }
      return saved(bank)
    },
  },
  'POST adapter/v1/updatecustomerkyc': {
    caller: 'user',
    answer: (call) => {
      const { bank, session, data } = call
      const customer = verifiedCustomer(call)
      writeDetails(bank, customer, data.myAccountInfo, senderOf(session))
      approveKyc(bank, customer)
      return saved(bank)
    },
  },
  /** Refuses the number of an identity card that a user already has. */
  'POST adapter/v1/checkIdentity': {
    caller: 'app or user',
    answer: ({ bank, data: { number } }) => {
      const cardOf = ({ details }: User) => fieldIn(details, 'IDENTITY_VERIFY', 'NRCID', 'NRC_ID')
      if (number && bank.users.some((user) => cardOf(user) === number)) {
        throw new Refusal('-120113', 'number: expected that of a card which nobody has yet')
      }
      return accepted({})
    },
  },
  'POST adapter/v1/selfonboarding': {
    caller: 'app',
    answer: (call) => {
      const { bank, data } = call
      const number = readNumber(data)
      if (bank.users.some(({ phone }) => phone === number)) throw new Refusal('-120017', `${number} has an account`)
      const proved = takeVerifiedNumber(call)
      if (proved !== number) throw unexpected('7002', 'PHONE', `${proved}, which was proved by a code`, number)
      openAccount(call, { password: String(data.password), transactionPin: String(data.transactionPin) })
      return saved(bank)
    },
  },
  'POST adapter/v1/userOnboarding': {
    // Not `user`: the request names the new customer, whom the bank doesn't know yet and would refuse.
    caller: 'app or user',
    answer: (call) => {
      const { bank, session, data } = call
      if (!bank.switches.onboardingOtp) {
        openAccount(call)
        return saved(bank)
      }
      const number = readNumber(data)
      if (bank.users.some(({ phone }) => phone === number)) throw new Refusal('-120017', `${number} has an account`)
      const transactionId = bank.otps.sendNew(session)
      waiting.set(session, new Map(waiting.get(session)).set(transactionId, call))
      return accepted({ twoFactorEnable: '1', transactionId, makerCheckerEnable: bank.switches.makerChecker })
    },
  },
  'POST adapter/v1/resendonboardingotp': {
    caller: 'app or user',
    answer: ({ bank, session, data }) => {
      bank.otps.resend(session, data.transactionId)
      return accepted({})
    },
  },
  /** The agent enters the OTP that the customer has received. */
  'POST adapter/v1/confirmonboarding': {
    caller: 'app or user',
    answer: ({ bank, session, data }) => {
      bank.otps.check(session, data.transactionId, data.otp)
      openAccount(waiting.get(session)!.get(data.transactionId)!)
      return saved(bank)
    },
  },
}
