import { createCodes } from './codes.ts'
import { past } from './data/past.ts'
import { dateText } from './format.ts'
import { BANK, createLedger, move } from './ledger.ts'
import { createSessions } from './sessions.ts'
import { createSwitches } from './switches.ts'
import { sampleUsers } from './users.ts'

const daysBefore = (now: Date, days: number) => new Date(now.getTime() - days * 24 * 60 * 60 * 1000)

/** What had come in by now through the past payments. */
const earned = (owner: string) =>
  past.reduce((sum, { from, to, amount }) => sum + (to === owner ? amount : 0) - (from === owner ? amount : 0), 0)

/** Everything that one sandbox remembers. */
export function createBank() {
  const users = structuredClone(sampleUsers)
  const ledger = createLedger()
  let count = 0

  /** Such as 260312140533001: the time and a running number. */
  const newId = () => {
    count += 1
    return dateText(new Date()).replace(/\D/g, '').slice(2, 14) + String(count).padStart(3, '0')
  }

  const now = new Date()
  for (const { phone, wallets } of users) {
    for (const [wallet, amount] of wallets) {
      const legs = move(BANK, phone, wallet, wallet === 'EMONEY' ? amount - earned(phone) : amount)
      ledger.post({ id: newId(), at: daysBefore(now, 30), service: 'CASH_IN', remarks: 'Opening balance', legs })
    }
  }
  for (const { daysAgo, service, from, to, amount } of past) {
    const legs = move(from, to, 'EMONEY', amount)
    ledger.post({ id: newId(), at: daysBefore(now, daysAgo), service, remarks: '', legs })
  }

  return { users, ledger, newId, sessions: createSessions(), codes: createCodes(), switches: createSwitches() }
}

export type Bank = ReturnType<typeof createBank>
