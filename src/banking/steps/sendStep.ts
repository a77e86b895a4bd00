import { isPending, isSuccess } from '@/network/answer'
import { eventOf } from '@/store/actions'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { run } from '@/store/run'
import { secretChanged } from '@/store/session'
import { allValuesOf } from './rules'
import type { Step, StepRules } from './rules'

type Call = Readonly<{ url: string; data: Step['request']; accessToken?: string }>

const requestOf = ({ requests }: StepRules) => `POST_${requests}_CONFIGURATION` as const

/** Posts the data of a step. Returns and stores the answer, even if the screen has closed. */
export function postStep(rules: StepRules, { url, data, accessToken = '' }: Call) {
  const fields = { method: url, methodType: rules.methodType, accessToken }
  return run(requestOf(rules), data, fields)
}

/** Removes the stored answers, since the next user of this phone must not see them. */
export const forgetAnswers = (rules: StepRules) => store.dispatch({ type: eventOf(requestOf(rules), 'clear')![0] })

/** Sends a step. After the last one, it also updates the stored login secret, if the flow has changed that. */
export async function sendStep(rules: StepRules, step: Step, call: Call) {
  const user = AppCache.get('LOGINUSERNAME')
  const answer = await postStep(rules, call)
  // If another user has logged in since, the phone now stores their login secret.
  if (!step.isLast || AppCache.get('LOGINUSERNAME') !== user) return answer
  if (isSuccess(answer)) rules.settles?.()
  if (rules.newSecret && isSuccess(answer)) await secretChanged(rules.newSecret(allValuesOf(step)))
  else if (rules.newSecret && isPending(answer)) await secretChanged()
  return answer
}
