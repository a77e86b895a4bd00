import { isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { run } from '@/store/run'
import { secretChanged } from '@/store/session'
import { allOf } from './rules'
import type { Step, StepRules } from './rules'

/** The answer is lost: what was asked for may have been done. */
export const isInDoubt = ({ responseCode }: ApiResponse) => Number(responseCode) === 2

type Call = Readonly<{ url: string; data: Step['request']; accessToken?: string }>

/** Posts for these rules. The answer comes, and is noted on the phone, whether anybody still waits for it or not. */
export function post({ requests, methodType }: StepRules, { url, data, accessToken = '' }: Call) {
  // All of them take the same arguments.
  const type = `POST_${requests}_CONFIGURATION` as 'POST_RESETSECURITYQUESTION_CONFIGURATION'
  const fields = { method: url, methodType, accessToken }
  return run(type, data, fields)
}

/** What the bank has said of a customer, or of a code, is nothing to whoever comes next. */
export const forgetAnswers = ({ requests }: StepRules) =>
  store.dispatch({ type: `CLEAR_POST_${requests}_CONFIGURATION` })

export async function sendStep(rules: StepRules, step: Step, call: Call) {
  const user = AppCache.get('LOGINUSERNAME')
  const answer = await post(rules, call)
  // It is nothing to whoever has logged in since.
  if (!step.isLast || AppCache.get('LOGINUSERNAME') !== user) return answer
  if (isSuccess(answer)) rules.settles?.()
  if (rules.newSecret && isSuccess(answer)) await secretChanged(rules.newSecret(allOf(step)))
  else if (rules.newSecret && isInDoubt(answer)) await secretChanged()
  return answer
}
