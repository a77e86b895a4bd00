import { readId, readList, readRecord, readText, readTrue } from '../values/readers'
import type { Id, Read, Reader, Shape } from '../values/readers'

/** A single record stands for a list of one. */
const readRows = <Members extends Shape>(shape: Members): Reader<readonly Read<Members>[]> => {
  const read = readList(readRecord(shape))
  return (value) => read(Array.isArray(value) ? value : [value])
}

/** The user has created or claimed a packet. */
const entry = {
  /** That of the packet. */
  TransactionId: readId,
  /** "DR" for one that the user has created, "CR" for a share. */
  TransactionType: readText,
  TransactionTime: readText,
  Amount: readText,
}
export type PacketEntry = Read<typeof entry>
export const readPacketEntries = readRows(entry)

/** Somebody's share of a packet. */
const claim = {
  Name: readText,
  Amount: readText,
  TransactionTime: readText,
  /** Of all shares so far. */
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
  /** What the sender wishes. */
  remarks: readText,
  userCount: readText,
  senderMobile: readText,
  senderName: readText,
  amount: readText,
  password: readText,
  batchId: readId,
  status: readText,
  /** Opened from the packet's details, not by its creation. */
  isFromList: readTrue,
}
export type RedPacketSummary = Read<typeof packet>
export const readPacket = readRecord(packet)

/** What the bank tells of a packet. */
export function readBatch(batches: unknown, batchId: Id): RedPacketSummary {
  const [first] = Array.isArray(batches) ? (batches as unknown[]) : []
  const { BatchExtraParameter: told = {}, StateExternalId: status } = batch(first) ?? {}
  const { Amount: amount, OTP: password, Remarks: remarks, UserCount: userCount } = told
  const { SenderName: senderName, SenderMobile: senderMobile } = told
  return { remarks, userCount, senderMobile, senderName, amount, password, batchId, status }
}

export const hasExpired = ({ status }: RedPacketSummary) => status === 'EXPIRED'
