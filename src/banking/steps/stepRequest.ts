import type { Step, StepRules } from './rules'

/**
 * What to post for a step, and where. Undefined: it leads on without a request. The last one does so only where the page
 * says it by the address "/".
 */
export function stepRequest({ sends = ({ request }) => request }: StepRules, step: Step) {
  const { page_submit_url: url = '' } = step.page.page_submit_configuration
  if (url === '/') return undefined
  const data = sends(step)
  return step.isLast || (url && data) ? { url, data: data ?? {} } : undefined
}
