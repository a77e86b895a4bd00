import type { Verdict } from '@/network/judge'
import type { NextScreen } from './redirection'
import type { PaymentStatus } from './types'

/** The user is told why, and may try again where they are. Without a verdict, it was their own decision. */
export type Refused = Readonly<{
  to: 'refused'
  verdict?: Verdict
  /** The place for another try is the step before this one. */
  isStepBack?: true
  /** The user types the form's PIN anew: see `spendPin`. */
  isPinWrong?: true
}>

/** What follows the bank's answer to a payment. */
export type Outcome =
  | Refused
  /** The bank has sent a code with its answer. */
  | Readonly<{ to: 'otp' }>
  | Readonly<{ to: 'receipt' | 'result'; status: PaymentStatus }>
  /** A page of somebody else's, where the payment goes on. */
  | Readonly<{ to: 'gateway'; address: string }>
  /** Says how it went, and leaves the page. */
  | Readonly<{ to: 'message'; status: PaymentStatus; message: string; leadsTo: 'redeem' | 'home' }>
  | Readonly<{ to: 'redeem' }>
  /** Without the code that the next screen asks for, the payment is pending. */
  | Readonly<{ to: 'screen'; status: PaymentStatus; next: NextScreen }>

export const refused = (verdict?: Verdict) => ({ to: 'refused', verdict }) as const

/** Refuses for a reason of the app's own. */
export const refusedWith = (message: string, type: 'Info' | 'Failure' | 'NetworkError' = 'Failure') =>
  refused({ accepted: false, endsLogin: false, alert: { type, title: '', message } })

/** How far the payment is by then. Without the code or the page that it leads on to, nobody has paid. */
export const statusAfter = (outcome: Readonly<{ to: string; status?: PaymentStatus }>): PaymentStatus =>
  outcome.status ?? (outcome.to === 'redeem' ? 'success' : 'failed')
