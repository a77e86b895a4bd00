import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { codeText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { End, Passed, Step, StepRules } from './rules'

export type Next = Readonly<{
  /** For a dialog; with an empty text it has its title alone. */
  say?: string
  /** The same for a result page. */
  message: string
}> &
  (End | Readonly<{ to: 'next' }>)

/** The words for an accepted answer. What its code stands for says less than what the last step has done. */
function wordsFor({ errCode }: Pick<ApiResponse, 'errCode'>, { done, doneSoFar }: StepRules, isLast: boolean) {
  if (isEmpty(errCode)) return ''
  const known = codeText(errCode)
  if (!isLast) return (known && doneSoFar ? text(doneSoFar) : known) ?? ''
  return (doneSoFar || Number(errCode) === 1 ? undefined : known) ?? text(done)
}

/** Where an accepted answer leads, or a step that needs none. */
export function afterAnswer(
  rules: StepRules,
  { page, isLast }: Pick<Step, 'page' | 'isLast'>,
  answer: Pick<ApiResponse, 'errCode'>,
  passed: Passed = { sent: [], accessToken: '', layout: undefined },
): Next {
  const { page_submit_configuration: submitted } = page
  const hasDialog = submitted.isDialog ?? rules.hasDialog ?? false
  const message = wordsFor(answer, rules, isLast)
  const next = isLast ? rules.ends(submitted, hasDialog, passed) : ({ to: 'next' } as const)
  // Who stays on the page has no other sign that it is done.
  return hasDialog || next.to === 'stay' ? { ...next, message, say: message } : { ...next, message }
}
