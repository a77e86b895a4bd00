import { createOtps } from './otps.ts'
import { firstCards } from './pages/cards.ts'
import { texts, wordsIn } from './data/fields.ts'
import { firstPackets } from './data/packets.ts'
import type { Packet } from './data/packets.ts'
import { past } from './data/past.ts'
import { createFiles } from './files.ts'
import type { KycRequest } from './kycRequests.ts'
import { dateText } from './format.ts'
import { BANK, createLedger, move, netOf } from './ledger.ts'
import { createSessions } from './sessions.ts'
import { createSwitches } from './switches.ts'
import { sampleUsers } from './users.ts'

/** How many days ago the sample users' accounts were opened, which is before their first payment. */
const OPENED = 200

/** Counts calendar days, since a day on which the clocks change doesn't have 24 hours. */
function before(now: Date, days: number, time = '08:00') {
  const [hour, minute] = time.split(':').map(Number)
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days, hour, minute)
}

/** Requests for money: `mobile` asks `user` to pay. */
const firstClaims = [
  { id: 'MIN30', user: '09250000001', mobile: '09250000002', amount: '3000.00', isPaid: false },
  { id: 'TEA45', user: '09250000001', mobile: '09250000005', amount: '4500.00', isPaid: false },
]

const packetsAt = (now: Date) =>
  firstPackets.map(({ daysAgo, time, claims, expiry, ...packet }): Packet => ({
    ...packet,
    at: before(now, daysAgo, time),
    claims: claims.map((claim) => ({
      user: claim.user,
      amount: packet.amount / packet.users,
      at: before(now, claim.daysAgo, claim.time),
    })),
    isExpired: expiry !== undefined,
  }))

/** The state of one sandbox. */
export function createBank() {
  const users = [...structuredClone(sampleUsers)]
  const ledger = createLedger()
  let count = 0

  /** Such as 260312140533001: the time and a running number. */
  const newId = () => {
    count += 1
    return dateText(new Date()).replace(/\D/g, '').slice(2, 14) + String(count).padStart(3, '0')
  }

  const now = new Date()
  for (const { phone, wallets, language } of users) {
    const remarks = wordsIn(language, texts('Opening balance', 'အဖွင့် လက်ကျန်ငွေ'))
    for (const [wallet, amount] of wallets) {
      const legs = move(BANK, phone, wallet, amount - netOf(past, phone, wallet))
      const service = wallet === 'POINTS' ? 'POINTS' : 'CASH_IN'
      ledger.post({ id: newId(), at: before(now, OPENED), service, remarks, legs })
    }
  }
  const favourites = new Set<string>()
  for (const { daysAgo, time, isFavourite, ...movement } of past) {
    const id = newId()
    ledger.post({ ...movement, id, at: before(now, daysAgo, time) })
    if (isFavourite) favourites.add(id)
  }

  return {
    users,
    ledger,
    /** Ids of the payments that users have marked as favourites before the sandbox starts. */
    favourites,
    claims: firstClaims.map((claim) => ({ ...claim, at: now })),
    /** Oldest first. */
    kycRequests: [
      { phone: '09250000001', at: before(now, 30), isApproved: true },
      { phone: '09250000002', at: before(now, 1), isApproved: false },
    ] as KycRequest[],
    packets: packetsAt(now),
    cards: structuredClone(firstCards),
    newId,
    files: createFiles(newId),
    sessions: createSessions(),
    otps: createOtps(),
    switches: createSwitches(),
  }
}

export type Bank = ReturnType<typeof createBank>
