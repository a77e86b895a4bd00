import { Refusal } from './refusal.ts'
import type { Session } from './sessions.ts'
import type { User } from './users.ts'

export const OTP = '123456'
const LIFETIME = 2 * 60 * 1000
const TRIES = 3

/** The login that requested the OTP. If the app has no transaction id, it is the user who receives the OTP. */
type Owner = Session | User
type Sent = { until: number; tries: number; isRight: boolean }

/** OTPs, by their owner and a transaction id, or their purpose. */
export function createOtps() {
  const otps = new WeakMap<Owner, Map<unknown, Sent>>()
  let newest = 660012300

  function otpsOf(owner: Owner) {
    const own = otps.get(owner) ?? new Map<unknown, Sent>()
    otps.set(owner, own)
    return own
  }

  function send(owner: Owner, id: unknown) {
    otpsOf(owner).set(id, { until: Date.now() + LIFETIME, tries: TRIES, isRight: false })
  }

  function find(owner: Owner, id: unknown) {
    const sent = otpsOf(owner).get(id)
    if (!sent || sent.isRight) {
      throw new Refusal('-120074', 'expected the transactionId of an unused code that this login asked for')
    }
    return sent
  }

  return {
    send,

    /** For an OTP without a transaction. Its new id is a number, and a text with the same digits doesn't match. */
    sendNew(owner: Owner) {
      newest += 1
      send(owner, newest)
      return newest
    },

    resend(owner: Owner, id: unknown) {
      Object.assign(find(owner, id), { until: Date.now() + LIFETIME, tries: TRIES })
    },

    check(owner: Owner, id: unknown, code: unknown) {
      const sent = find(owner, id)
      if (Date.now() >= sent.until) throw new Refusal('-120074', 'expected a code within two minutes')
      if (sent.tries === 0) throw new Refusal('-120074', `expected a new code after ${TRIES} wrong ones`)
      if (code !== OTP) {
        sent.tries -= 1
        throw new Refusal('-120074', `expected the code that was sent, ${sent.tries} tries are left`)
      }
      sent.isRight = true
    },

    isRight: (owner: Owner, id: unknown) => otpsOf(owner).get(id)?.isRight === true,

    /** Removes a verified OTP, since it confirms only one change or payment. */
    spend(owner: Owner, id: unknown) {
      if (!otpsOf(owner).get(id)?.isRight) {
        throw new Refusal('-120074', 'expected the transactionId of a code that was right')
      }
      otpsOf(owner).delete(id)
    },
  }
}
