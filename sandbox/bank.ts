import { createCodes } from './codes.ts'
import { dateText } from './format.ts'
import { BANK, createLedger, move } from './ledger.ts'
import { createSessions } from './sessions.ts'
import { createSwitches } from './switches.ts'
import { sampleUsers } from './users.ts'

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

  for (const { phone, wallets } of users) {
    for (const [wallet, amount] of wallets) {
      const legs = move(BANK, phone, wallet, amount)
      ledger.post({ id: newId(), at: new Date(), service: 'CASH_IN', remarks: 'Opening balance', legs })
    }
  }

  return { users, ledger, newId, sessions: createSessions(), codes: createCodes(), switches: createSwitches() }
}

export type Bank = ReturnType<typeof createBank>
