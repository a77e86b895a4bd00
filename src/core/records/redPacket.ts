import { readId, readList, readRecord, readText, readTrue } from '../values/readers'
import type { Id, Read, Reader, Shape } from '../values/readers'

/** The bank may send a single record in place of a list. */
const readRows = <Members extends Shape>(shape: Members): Reader<readonly Read<Members>[]> => {
  const read = readList(readRecord(shape))
  return (value) => read(Array.isArray(value) ? value : [value])
}

/** A packet that the user has created or claimed. */
const entry = {
  /** The packet's id, also for a share. */
  TransactionId: readId,
  /** "DR" for one that the user has created, "CR" for a share. */
  TransactionType: readText,
  TransactionTime: readText,
  Amount: readText,
}
export type PacketEntry = Read<typeof entry>
export const readPacketEntries = readRows(entry)

/** A user's share of a packet. */
const claim = {
  Name: readText,
  Amount: readText,
  TransactionTime: readText,
  /** The sum of all shares so far. */
  SumAmount: readText,
}
export type PacketClaim = Read<typeof claim>
export const readPacketClaims = readRows(claim)

const batch = readRecord({
  BatchExtraParameter: readRecord({
    Amount: readText,
    /** The password. Only the sender gets it. */
    OTP: readText,
    Remarks: readText,
    UserCount: readText,
    SenderName: readText,
    SenderMobile: readText,
  }),
  StateExternalId: readText,
})

const packet = {
  /** The sender's greeting. */
  remarks: readText,
  userCount: readText,
  senderMobile: readText,
  senderName: readText,
  amount: readText,
  password: readText,
  batchId: readId,
  status: readText,
  /** True if the user comes from the packet's details, not from creating it. */
  isFromList: readTrue,
}
export type RedPacketSummary = Read<typeof packet>
export const readPacket = readRecord(packet)

/** Reads the bank's details of a packet. */
export function readBatch(batches: unknown, batchId: Id): RedPacketSummary {
  const [first] = Array.isArray(batches) ? (batches as unknown[]) : []
  const { BatchExtraParameter: details = {}, StateExternalId: status } = batch(first) ?? {}
  const { Amount: amount, OTP: password, Remarks: remarks, UserCount: userCount } = details
  const { SenderName: senderName, SenderMobile: senderMobile } = details
  return { remarks, userCount, senderMobile, senderName, amount, password, batchId, status }
}

export const hasExpired = ({ status }: RedPacketSummary) => status === 'EXPIRED'
