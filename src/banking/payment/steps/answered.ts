import type { ApiResponse } from '@/network/types'
import { moneyMoved } from '@/store/moneyMoved'

/** The bank's answer to the payment. Whatever it says, balance and history may have changed. */
export function answered(answer: ApiResponse) {
  moneyMoved()
  return { answer, answeredAt: new Date() }
}
