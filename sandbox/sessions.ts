import { randomUUID } from 'node:crypto'
import type { User } from './users.ts'

const LIFETIME = 12 * 60 * 60 * 1000

/** If there is no user, the app itself has logged in. */
export type Session = { token: string; until: number; user?: User; confirmed: boolean }

/** The owner of what was sent with the token, such as a file. Without a user, it is the token. */
export const senderOf = ({ token, user }: Session) => user?.phone ?? token

export function createSessions() {
  const sessions = new Map<string, Session>()

  return {
    open(user?: User) {
      const session: Session = { token: randomUUID(), until: Date.now() + LIFETIME, user, confirmed: false }
      sessions.set(`Bearer ${session.token}`, session)
      return session
    },

    find(authorization: string) {
      const session = sessions.get(authorization)
      return session && Date.now() < session.until ? session : undefined
    },
  }
}
