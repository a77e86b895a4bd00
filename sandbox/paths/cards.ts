import { accepted } from '../answer.ts'
import { major } from '../format.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows, UserCall } from '../row.ts'
import type { User } from '../users.ts'

const cardOf = ({ bank, user }: UserCall) => bank.cards.find(({ owner }) => owner === user.phone)

/** Cards that are linked once their OTP is verified. */
const waiting = new WeakMap<User, string>()

/** The bank's plastic cards. The paths that link a card are named after forgotten passwords, but change none. */
export const cardPaths: Rows = {
  'POST adapter/v1/cardlist': {
    caller: 'user',
    answer: (call) => {
      const card = cardOf(call)
      return accepted(card ? { LinkCard: 1, CardNumber: card.number, CardHolder: call.user.name } : { LinkCard: 0 })
    },
  },
  'POST adapter/v1/cardbalance': {
    caller: 'user',
    answer: (call) => {
      const card = cardOf(call)
      if (!card) throw new Refusal('1049', `${call.user.name} has no card`)
      return accepted({ VendorResponse: [{ VendorBalance: major(card.balance) }] })
    },
  },
  'POST adapter/v1/generateforgotpasswordotp': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const card = bank.cards.find(({ number, owner }) => number === data.cardnumber && !owner)
      if (!card) throw unexpected('1049', 'cardnumber', 'a card that nobody has linked', data.cardnumber)
      waiting.set(user, card.number)
      bank.otps.send(user, 'card')
      return accepted({}, '-150034')
    },
  },
  'POST adapter/v1/forgotpassword': {
    caller: 'user',
    answer: ({ bank, user, data }) => {
      const type = data.authenticationType
      if (type !== '') throw unexpected('7002', 'authenticationType', 'blank', type)
      bank.otps.check(user, 'card', data.otp)
      const card = bank.cards.find(({ number }) => number === waiting.get(user))
      if (card) card.owner = user.phone
      return accepted({}, '1')
    },
  },
}
