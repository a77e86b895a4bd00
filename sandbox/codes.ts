import { Refusal } from './refusal.ts'
import type { Session } from './sessions.ts'

export const CODE = '123456'
const LIFETIME = 2 * 60 * 1000
const TRIES = 3

type Sent = { session: Session; until: number; tries: number }

/** One-time passwords. Each belongs to the login that asked for it, and is known by a transaction id. */
export function createCodes() {
  const codes = new Map<unknown, Sent>()
  /** Right ones that have paid for nothing yet. */
  const checked = new Map<unknown, Session>()

  function find(session: Session, id: unknown) {
    const sent = codes.get(id)
    if (sent?.session !== session) {
      throw new Refusal('-120074', 'expected the transactionId of an unused code that this login asked for')
    }
    return sent
  }

  return {
    send(session: Session, id: string) {
      codes.set(id, { session, until: Date.now() + LIFETIME, tries: TRIES })
    },

    resend(session: Session, id: unknown) {
      Object.assign(find(session, id), { until: Date.now() + LIFETIME, tries: TRIES })
    },

    check(session: Session, id: unknown, code: unknown) {
      const sent = find(session, id)
      if (Date.now() >= sent.until) throw new Refusal('-120074', 'expected a code within two minutes')
      if (sent.tries === 0) throw new Refusal('-120074', `expected a new code after ${TRIES} wrong ones`)
      if (code !== CODE) {
        sent.tries -= 1
        throw new Refusal('-120074', `expected the code that was sent, ${sent.tries} tries are left`)
      }
      codes.delete(id)
      checked.set(id, session)
    },

    /** Uses up a code that was right: it confirms one payment. */
    spend(session: Session, id: unknown) {
      if (checked.get(id) !== session)
        throw new Refusal('-120074', 'expected the transactionId of a code that was right')
      checked.delete(id)
    },
  }
}
