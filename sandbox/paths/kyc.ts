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
import { spendNumber } from './registration.ts'

/** What the bank says to a form that it has taken over. */
const taken = ({ switches }: Bank) => accepted({ makerCheckerEnable: switches.makerChecker })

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

/** Without secrets of their own, people are opened an account by those who serve them. */
function open({ bank, session, data }: AppCall, more: More = { isInCare: true }) {
  const phone = readNumber(data)
  const user = addCustomer(bank.users, { phone, name: phone, ...more })
  try {
    writeDetails(bank, user, data.myAccountInfo, senderOf(session))
  } catch (error) {
    bank.users.splice(bank.users.indexOf(user), 1)
    throw error
  }
  // An agent may ask for more at once.
  if (data.kycLevel === 'HKYC') askForKyc(bank, phone)
}

/** Registrations by those who serve customers, until the customer has given the code. */
const waiting = new WeakMap<Session, Map<unknown, AppCall>>()

const definitions: Row = { caller: 'build', answer: () => accepted(kycFields) }

/** How people and those who serve them write what the bank knows of a person. */
export const kycPaths: Rows = {
  'GET cms/v1/default_onBoardingFieldDetails_getFieldDetailsByDynamicEntityID': definitions,
  'GET cms/v1/onBoardingFieldDetails_getFieldDetailsByEntityID': definitions,
  'POST adapter/v1/updateProfile': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, session, user, data }) => {
      // Spelled so in every app that is out there.
      const { userIdenntifer = user.phone, myAccountInfo, accountStatus } = data
      if (userIdenntifer !== user.phone)
        throw unexpected('7002', 'userIdenntifer', 'the user of the token', userIdenntifer)
      writeDetails(bank, user, myAccountInfo, senderOf(session))
      if (accountStatus === 2) {
        user.accountStatus = 2
        askForKyc(bank, user.phone)
      }
      return taken(bank)
    },
  },
  'POST adapter/v1/updatecustomerkyc': {
    caller: 'user',
    customer: 'userIdentifier',
    answer: ({ bank, session, user, data }) => {
      writeDetails(bank, user, data.myAccountInfo, senderOf(session))
      approveKyc(bank, user)
      return taken(bank)
    },
  },
  /** Whether somebody else has this identity card. */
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
      const proved = spendNumber(call)
      if (proved !== number) throw unexpected('7002', 'PHONE', `${proved}, which was proved by a code`, number)
      open(call, { password: String(data.password), transactionPin: String(data.transactionPin) })
      return taken(bank)
    },
  },
  'POST adapter/v1/userOnboarding': {
    // The request names the new customer, of whom the bank doesn't know yet.
    caller: 'app or user',
    answer: (call) => {
      const { bank, session, data } = call
      if (!bank.switches.onboardingCode) {
        open(call)
        return taken(bank)
      }
      const number = readNumber(data)
      if (bank.users.some(({ phone }) => phone === number)) throw new Refusal('-120017', `${number} has an account`)
      const transactionId = bank.codes.sendNew(session)
      waiting.set(session, new Map(waiting.get(session)).set(transactionId, call))
      return accepted({ twoFactorEnable: '1', transactionId, makerCheckerEnable: bank.switches.makerChecker })
    },
  },
  'POST adapter/v1/resendonboardingotp': {
    caller: 'app or user',
    answer: ({ bank, session, data }) => {
      bank.codes.resend(session, data.transactionId)
      return accepted({})
    },
  },
  /** The customer has told the code. */
  'POST adapter/v1/confirmonboarding': {
    caller: 'app or user',
    answer: ({ bank, session, data }) => {
      bank.codes.check(session, data.transactionId, data.otp)
      open(waiting.get(session)!.get(data.transactionId)!)
      return taken(bank)
    },
  },
}
