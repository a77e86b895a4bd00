import type { Step, StepRules } from './rules'

/** What to post for a step, and where. Undefined: it leads on without a request. Only the last one needs an address. */
export function stepRequest({ sends = ({ request }) => request, handsOn }: StepRules, step: Step) {
  const { page_submit_url: url = '' } = step.page.page_submit_configuration
  const data = handsOn && url === '/' ? undefined : sends(step)
  return data && (url || step.isLast) ? { url, data } : undefined
}
