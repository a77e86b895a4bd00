import { Refusal } from './refusal.ts'
import type { Session } from './sessions.ts'
import type { User } from './users.ts'

export const CODE = '123456'
const LIFETIME = 2 * 60 * 1000
const TRIES = 3

/** The login that asked for the code, or the user whom it is sent to where the app knows no transaction id. */
type Owner = Session | User
type Sent = { until: number; tries: number; isRight: boolean }

/** One-time passwords. Each belongs to its owner, who knows it by a transaction id, or by what it is for. */
export function createCodes() {
  const codes = new WeakMap<Owner, Map<unknown, Sent>>()
  let newest = 660012300

  function codesOf(owner: Owner) {
    const own = codes.get(owner) ?? new Map<unknown, Sent>()
    codes.set(owner, own)
    return own
  }

  function send(owner: Owner, id: unknown) {
    codesOf(owner).set(id, { until: Date.now() + LIFETIME, tries: TRIES, isRight: false })
  }

  function find(owner: Owner, id: unknown) {
    const sent = codesOf(owner).get(id)
    if (!sent || sent.isRight) {
      throw new Refusal('-120074', 'expected the transactionId of an unused code that this login asked for')
    }
    return sent
  }

  return {
    send,

    /** Where the code belongs to nothing else yet. Such an id is a number, and a text with the same digits isn't it. */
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
      if (code !== CODE) {
        sent.tries -= 1
        throw new Refusal('-120074', `expected the code that was sent, ${sent.tries} tries are left`)
      }
      sent.isRight = true
    },

    isRight: (owner: Owner, id: unknown) => codesOf(owner).get(id)?.isRight === true,

    /** Uses up a code that was right: it confirms one change or payment. */
    spend(owner: Owner, id: unknown) {
      if (!codesOf(owner).get(id)?.isRight) {
        throw new Refusal('-120074', 'expected the transactionId of a code that was right')
      }
      codesOf(owner).delete(id)
    },
  }
}
