import { randomInt } from 'node:crypto'
import { accepted } from '../answer.ts'
import type { Bank } from '../bank.ts'
import { MOST_USERS } from '../pages/packetPage.ts'
import type { Packet } from '../data/packets.ts'
import { peopleWithoutApp } from '../data/past.ts'
import { dateText, hundredths, major } from '../format.ts'
import { BANK, move } from '../ledger.ts'
import { claimedOf, isOver, shareOf } from '../packets.ts'
import { drafts, pay, payOnce } from '../payments.ts'
import { isRecord, lookUp } from '../records.ts'
import { Refusal, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'

function findPacket(bank: Bank, field: string, id: unknown): Packet {
  const packet = bank.packets.find((one) => one.id === id)
  if (!packet) throw unexpected('-120016', field, 'the id of a packet', id)
  return packet
}

const nameOf = ({ users }: Bank, number: string) =>
  users.find(({ phone }) => phone === number)?.name ?? lookUp(peopleWithoutApp, number) ?? number

const entry = (id: string, TransactionType: 'DR' | 'CR', at: Date, amount: number) => ({
  at,
  row: { TransactionId: id, TransactionType, TransactionTime: dateText(at), Amount: major(amount) },
})

/** Gift money. A user puts it into a packet, and others claim it with the packet's link and password. */
export const redPacketPaths: Rows = {
  'POST adapter/v1/createredpacket': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, user, data } = call
      const users = Number(data.userCount)
      if (!Number.isInteger(users) || users < 1 || users > MOST_USERS) {
        throw unexpected('7002', 'userCount', `a whole number from 1 to ${MOST_USERS}`, data.userCount)
      }
      const amount = hundredths(data.amount) ?? 0
      if (amount < users) throw unexpected('7002', 'amount', 'something for everybody', data.amount)
      const wishes = typeof data.remarks === 'string' ? data.remarks : ''
      const paid = pay(call, { ...drafts.XZZ8R!(call), remarks: wishes })
      const password = String(randomInt(1_000_000)).padStart(6, '0')
      const id = paid.transactionId
      bank.packets.push({
        id,
        sender: user.phone,
        amount,
        users,
        wishes,
        password,
        at: new Date(),
        claims: [],
        isExpired: false,
      })
      return accepted({
        ...paid,
        batchId: id,
        amount: major(amount),
        userCount: users,
        remarks: wishes,
        senderName: user.name,
        senderMobile: user.phone,
        password,
      })
    }),
  },

  /** What the user has created and claimed, the newest first. */
  'POST adapter/v1/redpackethistrory': {
    caller: 'user',
    isNamed: true,
    answer: ({ bank, user }) => {
      const entries = bank.packets.flatMap(({ id, sender, amount, at, claims }) => [
        ...(sender === user.phone ? [entry(id, 'DR', at, amount)] : []),
        ...claims.filter((claim) => claim.user === user.phone).map((claim) => entry(id, 'CR', claim.at, claim.amount)),
      ])
      const newestFirst = entries.toSorted((one, other) => other.at.getTime() - one.at.getTime())
      return accepted({ TransactionHistoryList: newestFirst.map(({ row }) => row) })
    },
  },
  'POST adapter/v1/getstockbatchlist': {
    caller: 'user',
    isNamed: true,
    answer: ({ bank, user, data }) => {
      const packet = findPacket(bank, 'batchUniqueId', data.batchUniqueId)
      const { sender, amount, users, wishes, password } = packet
      const BatchExtraParameter = {
        Amount: major(amount),
        // The sender gives the password to the others.
        ...(sender === user.phone && { OTP: password }),
        Remarks: wishes,
        UserCount: users,
        SenderName: nameOf(bank, sender),
        SenderMobile: sender,
      }
      return accepted({
        StockBatchList: [{ BatchExtraParameter, StateExternalId: isOver(packet) ? 'EXPIRED' : 'ACTIVE' }],
      })
    },
  },
  /** Sorted by amount, the largest first. */
  'POST adapter/v1/redpacketleaderboardhistrory': {
    caller: 'user',
    isNamed: true,
    answer: ({ bank, data }) => {
      const packet = findPacket(bank, 'ReferenceTransactionId', data.ReferenceTransactionId)
      const winners = packet.claims.toSorted((one, other) => other.amount - one.amount)
      return accepted({
        TransactionHistoryList: winners.map(({ user, amount, at }) => ({
          Name: nameOf(bank, user),
          Amount: major(amount),
          TransactionTime: dateText(at),
          SumAmount: major(claimedOf(packet)),
        })),
      })
    },
  },
  'POST adapter/v1/redpacketredeem': {
    caller: 'user',
    isNamed: true,
    answer: ({ bank, user, data }) => {
      const { toUser, batchUniqueId, batchPassword } = data
      if (!isRecord(toUser) || toUser.userIdentifier !== user.phone) {
        throw unexpected('-121000', 'toUser', 'the user of the token', toUser)
      }
      const packet = findPacket(bank, 'batchUniqueId', batchUniqueId)
      if (batchPassword !== packet.password) throw new Refusal('-120074', "expected the packet's password")
      if (packet.claims.some((claim) => claim.user === user.phone)) {
        throw new Refusal('-160001', `${user.name} has claimed a share already`)
      }
      if (isOver(packet)) throw new Refusal('-160002', 'expected a packet that is not over yet')
      const [amount, at] = [shareOf(packet), new Date()]
      const legs = move(BANK, user.phone, 'EMONEY', amount)
      bank.ledger.post({ id: bank.newId(), at, service: 'RED_PACKET', remarks: packet.wishes, legs })
      packet.claims.push({ user: user.phone, amount, at })
      return accepted({ itemAmount: major(amount) })
    },
  },
}
