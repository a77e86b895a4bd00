import type { Step, StepRules } from './rules'

/** The address and the data of a step's request. Returns nothing if the next step opens without a request. */
export function stepRequest({ sends = ({ request }) => request, handsOn }: StepRules, step: Step) {
  const { page_submit_url: url = '' } = step.page.page_submit_configuration
  const data = handsOn && url === '/' ? undefined : sends(step)
  return data && (url || step.isLast) ? { url, data } : undefined
}
