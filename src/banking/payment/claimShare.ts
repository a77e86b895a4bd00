import { paymentStatusOf } from '@/core/money/statuses'
import { moneyMoved } from '@/store/refreshCounters'
import { AppCache } from '@/store/preferences'
import { run } from '@/store/run'

export type PacketLink = Readonly<{ batchId: string; wishes: string }>

/** Claims the user's share of a red packet. Returns the bank's answer even if the screen has closed. */
export async function claimShare({ batchId, wishes }: PacketLink, batchPassword: string) {
  const user = { userIdentifier: AppCache.get('LOGINUSERNAME') }
  const request = { ...user, toUser: user, batchUniqueId: batchId, batchPassword, remarks: wishes }
  const answer = await run('CLAIM_RED_PACKET', request)
  const status = paymentStatusOf(answer)
  if (status !== 'failed') moneyMoved()
  return { answer, status }
}
