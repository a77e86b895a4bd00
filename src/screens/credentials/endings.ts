import type { End, StepRules } from '@/banking/steps/rules'

/** The bank refuses the old password or PIN from now on, so the user logs in again, unless the page names a route. */
export const toLogin: StepRules['ends'] = (
  { page_submit_on_mobile_success_url: route = 'LoginScreen' },
  hasDialog,
) => ({ to: hasDialog ? 'leave' : 'result', route })

/** Without a route, the form stays open after the success message. */
export const toResult = (route: string | undefined): End => (route ? { to: 'result', route } : { to: 'stay' })
