import type { End, StepRules } from '@/banking/steps/rules'

/** What the user logged in with is refused from now on, so they log in anew, unless the page leads elsewhere. */
export const toLogin: StepRules['ends'] = (
  { page_submit_on_mobile_success_url: route = 'LoginScreen' },
  hasDialog,
) => ({ to: hasDialog ? 'leave' : 'result', route })

/** Without a route, the form stays once the user has read that it is done. */
export const toResult = (route: string | undefined): End => (route ? { to: 'result', route } : { to: 'stay' })
