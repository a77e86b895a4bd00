import { isPending, isSuccess } from '@/network/answer'
import { eventOf } from '@/store/actions'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { run } from '@/store/run'
import { secretChanged } from '@/store/session'
import { allOf } from './rules'
import type { Step, StepRules } from './rules'

type Call = Readonly<{ url: string; data: Step['request']; accessToken?: string }>

const requestOf = ({ requests }: StepRules) => `POST_${requests}_CONFIGURATION` as const

/** Posts for these rules. The answer comes, and is noted on the phone, whether anybody still waits for it or not. */
export function postStep(rules: StepRules, { url, data, accessToken = '' }: Call) {
  const fields = { method: url, methodType: rules.methodType, accessToken }
  return run(requestOf(rules), data, fields)
}

/** What the bank has said of a customer, or of a code, is nothing to whoever comes next. */
export const forgetAnswers = (rules: StepRules) => store.dispatch({ type: eventOf(requestOf(rules), 'clear')![0] })

export async function sendStep(rules: StepRules, step: Step, call: Call) {
  const user = AppCache.get('LOGINUSERNAME')
  const answer = await postStep(rules, call)
  // It is nothing to whoever has logged in since.
  if (!step.isLast || AppCache.get('LOGINUSERNAME') !== user) return answer
  if (isSuccess(answer)) rules.settles?.()
  if (rules.newSecret && isSuccess(answer)) await secretChanged(rules.newSecret(allOf(step)))
  else if (rules.newSecret && isPending(answer)) await secretChanged()
  return answer
}
