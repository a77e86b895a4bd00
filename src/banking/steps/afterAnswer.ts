import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { codeText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { End, Step, StepRules } from './rules'

export type Next = Readonly<{
  /** For a dialog; with an empty text it has its title alone. */
  say?: string
  /** The same for a result page. */
  message: string
}> &
  (End | Readonly<{ to: 'next' }>)

/** The words for an accepted answer. What its code stands for says less than what the last step has done. */
function wordsFor({ errCode }: ApiResponse, done: string) {
  if (isEmpty(errCode)) return ''
  return (done && Number(errCode) === 1 ? done : codeText(errCode)) ?? done
}

/** Where an accepted answer leads. */
export function afterAnswer(
  rules: StepRules,
  { page, isLast }: Pick<Step, 'page' | 'isLast'>,
  answer: ApiResponse,
): Next {
  const { page_submit_configuration: submitted } = page
  const hasDialog = submitted.isDialog ?? rules.hasDialog ?? false
  const message = wordsFor(answer, isLast ? text(rules.done) : '')
  const next = isLast ? rules.ends(submitted, hasDialog) : ({ to: 'next' } as const)
  // Who stays on the page has no other sign that it is done.
  return hasDialog || next.to === 'stay' ? { ...next, message, say: message } : { ...next, message }
}
