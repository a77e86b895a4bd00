import { randomUUID } from 'node:crypto'
import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { patterns } from '../data/fields.ts'
import { questionText, securityQuestions } from '../data/securityQuestions.ts'
import { lookUp } from '../records.ts'
import { invalid, Refusal, unexpected } from '../refusal.ts'
import type { AppCall, Row, Rows, UserCall } from '../row.ts'
import type { Session } from '../sessions.ts'
import { emailOf, findUser } from '../users.ts'
import type { User } from '../users.ts'

const DONE = '1'
const OTP_SENT = '-150034'

type Secret = 'password' | 'transactionPin'

function checkOld(user: User, secret: Secret, typed: unknown) {
  if (typed !== user[secret]) throw new Refusal('-120082', `expected the ${secret} that holds`)
}

/** Call this before an OTP or an answer is used up, so that the user can try again. */
function readNew(secret: keyof typeof patterns, typed: unknown) {
  const pattern = patterns[secret]
  if (typeof typed !== 'string' || !RegExp(pattern).test(typed)) throw invalid(`new ${secret}: expected ${pattern}`)
  if (new Set(typed).size === 1) throw new Refusal('-150039', `new ${secret}: expected signs that differ`)
  return typed
}

/** The last recovery that each login of the app has started. */
const recoveries = new WeakMap<Session, { transactionId: number; user: User; uniqueNumber?: string }>()

function findRecovery({ session, data }: AppCall) {
  const recovery = recoveries.get(session)
  if (!recovery || data.transactionId !== recovery.transactionId) {
    throw new Refusal('-120074', 'transactionId: expected that of a recovery which this login has begun')
  }
  return recovery
}

/** For users who have forgotten their password. */
const recoveryPaths: Rows = {
  'POST adapter/v1/recoveryotp': {
    caller: 'app',
    answer: ({ bank, session, data }) => {
      const user = findUser(bank.users, 'userIdentifier', data.userIdentifier)
      const transactionId = bank.otps.sendNew(session)
      recoveries.set(session, { transactionId, user })
      return accepted({ transactionId }, DONE)
    },
  },
  'POST adapter/v1/resendrecoveryotp': {
    caller: 'app',
    answer: (call) => {
      call.bank.otps.resend(call.session, findRecovery(call).transactionId)
      return accepted({}, OTP_SENT)
    },
  },
  'POST adapter/v1/verifyrecoveryotp': {
    caller: 'app',
    answer: (call) => {
      const recovery = findRecovery(call)
      call.bank.otps.check(call.session, recovery.transactionId, call.data.otp)
      recovery.uniqueNumber = randomUUID()
      return accepted({ uniqueNumber: recovery.uniqueNumber }, DONE)
    },
  },
  'POST adapter/v1/recover': {
    caller: 'app',
    answer: (call) => {
      const { user, uniqueNumber } = findRecovery(call)
      if (!uniqueNumber || call.data.uniqueNumber !== uniqueNumber) {
        throw new Refusal('-120074', 'uniqueNumber: expected the one that came when the code was right')
      }
      user.password = readNew('password', call.data.password)
      recoveries.delete(call.session)
      return accepted({}, DONE)
    },
  },
}

function findInactive({ users }: Bank, field: string, number: unknown) {
  const user = findUser(users, field, number)
  if (user.active) throw new Refusal('-120017', `${field}: expected an account that isn't active yet`)
  return user
}

/** For accounts that aren't active yet, so there is no token. */
const activationPaths: Rows = {
  'POST adapter/v1/activationotp': {
    caller: 'anyone',
    answer: ({ bank, data }) => {
      const user = findInactive(bank, 'mobile', data.mobile)
      bank.otps.send(user, 'activation')
      // A step-by-step service sends this id when it requests another OTP.
      return accepted({ transactionId: user.phone }, DONE)
    },
  },
  'POST adapter/v1/resendactivationotp': {
    caller: 'anyone',
    answer: ({ bank, data }) => {
      bank.otps.send(findInactive(bank, 'uid', data.uid ?? data.transactionId), 'activation')
      return accepted({}, OTP_SENT)
    },
  },
  'POST adapter/v1/activate': {
    caller: 'anyone',
    answer: ({ bank, data }) => {
      const user = findInactive(bank, 'mobile', data.mobile)
      if (!/^\d\d\/\d\d\/\d{4}$/.test(String(data.birthday))) {
        throw unexpected('7002', 'birthday', 'a day such as 05/03/1990', data.birthday)
      }
      const password = readNew('password', data.password)
      bank.otps.check(user, 'activation', data.otp)
      Object.assign(user, { password, active: true })
      if (user.wallets.length === 0) user.wallets.push(['EMONEY', 0])
      return accepted({}, DONE)
    },
  },
}

const named = (answer: (call: UserCall) => void): Row => ({
  caller: 'user',
  isNamed: true,
  answer: (call) => {
    answer(call)
    return accepted({}, DONE)
  },
})

/** New PINs that wait for their OTP. */
const newPins = new WeakMap<User, string>()

const loginSecretPaths: Rows = {
  'POST adapter/v1/changepin': named(({ bank, user, data }) => {
    checkOld(user, 'password', data.password)
    newPins.set(user, readNew('pin', data.transactionPin))
    bank.otps.send(user, 'newPin')
  }),
  'POST adapter/v1/confirmpin': named(({ bank, user, data }) => {
    bank.otps.check(user, 'newPin', data.otp)
    user.password = newPins.get(user)!
  }),
  'POST adapter/v1/resetpin': named(({ user, data }) => {
    checkOld(user, 'transactionPin', data.transactionPin)
    user.password = readNew('password', data.password)
  }),
  'POST adapter/v1/changepassword': named(({ user, data }) => {
    checkOld(user, 'password', data.oldPassword)
    user.password = readNew('password', data.password)
  }),
  'POST adapter/v1/activatedevice': named(({ user, data }) => {
    checkOld(user, 'transactionPin', data.transactionPin)
    user.device ??= {}
  }),
}

/** Logins that have answered the security questions, and may set one new PIN. */
const verified = new WeakSet<Session>()

const plain = (answer: unknown) => String(answer).trim().toLowerCase()

/** One question of the page, with the user's answer to it. */
function readQuestion(data: UserCall['data'], position: 1 | 2): [string, string] {
  const offered = securityQuestions[`question${position}`]
  const [id, answer] = [data[`question${position}`], data[`answer${position}`]]
  if (!lookUp(offered, id)) throw unexpected('7002', `question${position}`, `one of ${Object.keys(offered)}`, id)
  if (typeof answer !== 'string' || !answer.trim()) throw invalid(`answer${position}: expected a text`)
  return [String(id), answer]
}

const transactionPinPaths: Rows = {
  'PUT users/changeTransactionPIN': {
    caller: 'user',
    answer: ({ user, data }) => {
      checkOld(user, 'transactionPin', data.oldTransactionPin)
      user.transactionPin = readNew('pin', data.transactionPin)
      return accepted({}, DONE)
    },
  },
  'GET users/getSecurityQuestion/*': {
    caller: 'user',
    answer: ({ user, rest }) => {
      if (rest !== emailOf(user)) throw unexpected('-121000', 'address', 'that of the user of the token', rest)
      if (!user.questions) throw new Refusal('1049', `${user.name} has chosen no questions`)
      return accepted(user.questions.map(([id]) => ({ question: questionText(id, user.language) })))
    },
  },
  'POST users/verifySecurityQuestion': {
    caller: 'user',
    answer: ({ session, user, data }) => {
      if (data.uid !== user.phone) throw unexpected('-121000', 'uid', 'the user of the token', data.uid)
      const isRight = user.questions?.every(([, answer], index) => plain(answer) === plain(data[`answer${index + 1}`]))
      if (!isRight) throw new Refusal('-120082', 'expected the answers that the user once gave')
      verified.add(session)
      return accepted({}, DONE)
    },
  },
  'PUT users/resetTransactionPIN': {
    caller: 'user',
    answer: ({ session, user, data }) => {
      if (!verified.has(session)) throw new Refusal('-120082', 'expected a login that has answered the questions')
      user.transactionPin = readNew('pin', data.transactionPin)
      verified.delete(session)
      return accepted({}, DONE)
    },
  },
  'PUT users/resetSecurityQuestion': {
    caller: 'user',
    answer: ({ user, data }) => {
      user.questions = [readQuestion(data, 1), readQuestion(data, 2)]
      return accepted({}, DONE)
    },
  },
}

/** Recovery and activation, and changes of passwords, PINs and security questions. */
export const credentialPaths: Rows = {
  ...recoveryPaths,
  ...activationPaths,
  ...loginSecretPaths,
  ...transactionPinPaths,
}
