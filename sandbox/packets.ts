import type { Bank } from './bank.ts'
import type { Packet } from './data/packets.ts'
import { BANK, move } from './ledger.ts'

/** After this time, in milliseconds, a packet expires. */
const LIFETIME = 48 * 60 * 60 * 1000

/** All shares are equal, but the first one also gets the rest of the division. */
export const shareOf = ({ amount, users, claims }: Pick<Packet, 'amount' | 'users' | 'claims'>) =>
  Math.floor(amount / users) + (claims.length === 0 ? amount % users : 0)

export const claimedOf = ({ claims }: Packet) => claims.reduce((sum, { amount }) => sum + amount, 0)

export const isOver = (packet: Packet) => packet.isExpired || packet.claims.length === packet.users

/** Pays the money that is left in expired packets back to their senders. */
export function expirePackets({ packets, ledger, switches, newId }: Bank) {
  for (const packet of packets) {
    if (isOver(packet) || (!switches.packetsExpire && Date.now() < packet.at.getTime() + LIFETIME)) continue
    packet.isExpired = true
    const legs = move(BANK, packet.sender, 'EMONEY', packet.amount - claimedOf(packet))
    ledger.post({ id: newId(), at: new Date(), service: 'RED_PACKET', remarks: packet.wishes, legs })
  }
}
