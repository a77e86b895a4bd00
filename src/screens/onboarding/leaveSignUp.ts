import { leaveTo } from '@/navigation/leaveTo'
import { goBack } from '@/navigation/navigator'
import { isInside } from '@/store/session'

/** Whoever gives up before the first step may have an account. Those who are logged in keep their login. */
export const leaveSignUp = () => (isInside() ? goBack() : leaveTo('LoginScreen'))
