/*
 * Follows one red packet of 100 from its creation to its expiry, through the bank's paths. The
 * steps share one bank and build on each other: the wrong password comes before any share is
 * taken, and expiry only after two of three are gone.
 */
import { expect, test } from 'vitest'
import { openBank } from './testClient.ts'

const [AYE_CHAN, MIN_THU, MA_SANDAR] = ['09250000001', '09250000002', '09250000004'] as const

test('a packet is divided equally, each user gets one share, and the sender gets the rest back', async () => {
  const { bank, post, logIn } = await openBank()
  const tokens = {
    [AYE_CHAN]: await logIn(AYE_CHAN),
    [MIN_THU]: await logIn(MIN_THU),
    [MA_SANDAR]: await logIn(MA_SANDAR),
  }
  const { data: packet } = await post(
    'adapter/v1/createredpacket',
    { amount: '100', userCount: '3', remarks: 'Tea', transactionPin: '135790' },
    tokens[AYE_CHAN],
  )
  const claim = async (user: keyof typeof tokens, batchPassword = packet.password) => {
    const request = {
      userIdentifier: user,
      toUser: { userIdentifier: user },
      batchUniqueId: packet.batchId,
      batchPassword,
    }
    const { errCode, data } = await post('adapter/v1/redpacketredeem', request, tokens[user])
    return errCode ?? data.itemAmount
  }
  expect(await claim(MIN_THU, 'wrong')).toBe('-120074')
  // The array's claims run one after another. 100 doesn't divide by 3, so the first share takes
  // the odd hundredth: 33.34, then 33.33.
  expect([await claim(MIN_THU), await claim(MIN_THU), await claim(MA_SANDAR)]).toEqual([33.34, '-160001', 33.33])

  const detailsSeenBy = async (user: keyof typeof tokens) => {
    const request = { userIdentifier: user, batchUniqueId: packet.batchId }
    const answer = await post('adapter/v1/getstockbatchlist', request, tokens[user])
    return JSON.stringify(answer.data)
  }
  expect(await detailsSeenBy(AYE_CHAN)).toContain(packet.password)
  expect(await detailsSeenBy(MIN_THU)).not.toContain(packet.password)
  expect(bank.ledger.balance(AYE_CHAN, 'EMONEY')).toBe(249_900_00)
  bank.switches.packetsExpire = true
  const { data } = await post('adapter/v1/getBalance', {}, tokens[AYE_CHAN])
  // 249,900 plus the one unclaimed share of 33.33.
  expect(JSON.stringify(data)).toContain('249933.33')
  expect(await detailsSeenBy(AYE_CHAN)).toContain('EXPIRED')
  // The sender has claimed nothing yet, so this refusal comes from the expiry, not from a second
  // claim.
  expect(await claim(AYE_CHAN)).toBe('-160002')
})
