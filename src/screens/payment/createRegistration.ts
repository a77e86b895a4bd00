import { loadRegistrationState, registerPayer, stillRegistering } from '@/banking/payment/qr/schemeRegistration'
import { withProgress } from '@/navigation/overlays/progress'
import { showVerdict } from '@/navigation/session'

type Host = Readonly<{
  userIdentifier: string
  isOpen(): boolean
  /** Shows the terms. If the user accepts them, `agree` is called. */
  showTerms(agree: () => Promise<void>): void
}>

/** Only customers who are registered for the payment scheme can pay shops of other banks. Registers them if needed. */
export function createRegistration({ userIdentifier, isOpen, showTerms }: Host) {
  async function register(onRegistered: () => void) {
    const verdict = await withProgress(registerPayer(userIdentifier))
    if (!isOpen()) return
    if (verdict) showVerdict(verdict)
    else onRegistered()
  }

  return async function ensureRegistered(onRegistered: () => void) {
    const state = await withProgress(loadRegistrationState())
    if (!isOpen()) return
    if (state === 'pay') onRegistered()
    else if (state === 'terms') showTerms(() => register(onRegistered))
    else if (state === 'register') await register(onRegistered)
    else showVerdict(stillRegistering())
  }
}
