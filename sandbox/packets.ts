import type { Bank } from './bank.ts'
import type { Packet } from './data/packets.ts'
import { BANK, move } from './ledger.ts'

/** Of a packet that isn't claimed whole, in milliseconds. */
const LIFETIME = 48 * 60 * 60 * 1000

/** All shares are equal; the first one has what can't be parted. */
export const shareOf = ({ amount, users, claims }: Pick<Packet, 'amount' | 'users' | 'claims'>) =>
  Math.floor(amount / users) + (claims.length === 0 ? amount % users : 0)

export const claimedOf = ({ claims }: Packet) => claims.reduce((sum, { amount }) => sum + amount, 0)

export const isOver = (packet: Packet) => packet.isExpired || packet.claims.length === packet.users

/** Gives the senders back what is left in packets that have expired. */
export function expirePackets({ packets, ledger, switches, newId }: Bank) {
  for (const packet of packets) {
    if (isOver(packet) || (!switches.packetsExpire && Date.now() < packet.at.getTime() + LIFETIME)) continue
    packet.isExpired = true
    const legs = move(BANK, packet.sender, 'EMONEY', packet.amount - claimedOf(packet))
    ledger.post({ id: newId(), at: new Date(), service: 'RED_PACKET', remarks: packet.wishes, legs })
  }
}
