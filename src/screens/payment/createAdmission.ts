import { loadRegistrationState, registerPayer, stillRegistering } from '@/banking/payment/qr/schemeRegistration'
import { withProgress } from '@/navigation/overlays/progress'
import { tellVerdict } from '@/navigation/session'

type Host = Readonly<{
  userIdentifier: string
  isOpen(): boolean
  /** The user reads the terms, and may agree. */
  showTerms(agree: () => Promise<void>): void
}>

/** Customers can pay shops of other banks once the national scheme knows them. Then `enter` leads on. */
export function createAdmission({ userIdentifier, isOpen, showTerms }: Host) {
  async function register(enter: () => void) {
    const verdict = await withProgress(registerPayer(userIdentifier))
    if (!isOpen()) return
    if (verdict) tellVerdict(verdict)
    else enter()
  }

  return async function admit(enter: () => void) {
    const admission = await withProgress(loadRegistrationState())
    if (!isOpen()) return
    if (admission === 'pay') enter()
    else if (admission === 'terms') showTerms(() => register(enter))
    else if (admission === 'register') await register(enter)
    else tellVerdict(stillRegistering())
  }
}
