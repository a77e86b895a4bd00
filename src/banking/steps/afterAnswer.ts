import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { codeText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { End, Passed, Step, StepRules } from './rules'

export type Next = Readonly<{
  /** The text of a dialog. If it is empty, the dialog only has a title. */
  say?: string
  /** The text of a result page. */
  message: string
}> &
  (End | Readonly<{ to: 'next' }>)

/** The message for an accepted answer: the app's text for the bank's code, or that of the flow, which may say more. */
function messageFor({ errCode }: Pick<ApiResponse, 'errCode'>, { done, doneSoFar }: StepRules, isLast: boolean) {
  if (isEmpty(errCode)) return ''
  const known = codeText(errCode)
  if (!isLast) return (known && doneSoFar ? text(doneSoFar) : known) ?? ''
  return (doneSoFar || Number(errCode) === 1 ? undefined : known) ?? text(done)
}

/** Decides what happens after an accepted answer, or after a step without a request. */
export function afterAnswer(
  rules: StepRules,
  { page, isLast }: Pick<Step, 'page' | 'isLast'>,
  answer: Pick<ApiResponse, 'errCode'>,
  passed: Passed = { sent: [], accessToken: '', layout: undefined },
): Next {
  const { page_submit_configuration: submitted } = page
  const hasDialog = submitted.isDialog ?? rules.hasDialog ?? false
  const next = isLast ? rules.ends(submitted, hasDialog, passed) : ({ to: 'next' } as const)
  const message = next.to === 'result' && next.says ? text(next.says) : messageFor(answer, rules, isLast)
  // If the user stays on the page, only a dialog can show that the step is done.
  return hasDialog || next.to === 'stay' ? { ...next, message, say: message } : { ...next, message }
}
