import type { Verdict } from '@/network/judge'
import type { NextScreen } from './redirection'
import type { PaymentStatus } from './types'

/** The payment has stopped, and the user can try again. `verdict` has the reason, unless the user has declined. */
export type Refused = Readonly<{
  to: 'refused'
  verdict?: Verdict
  /** Where the user tries again, if not in the same view. An OTP that is used up leads to where they can get another one. */
  backTo?: 'previous' | 'otp' | 'beforeOtp'
  /** The user has to type the form's PIN again: see `markWrongPin`. */
  isPinWrong?: true
}>

/** What happens after the bank's answer to a payment. */
export type Outcome =
  | Refused
  /** The bank has sent the user an OTP, which they type next. */
  | Readonly<{ to: 'otp' }>
  | Readonly<{ to: 'receipt' | 'result'; status: PaymentStatus }>
  /** The user goes on paying on the web page of another company. */
  | Readonly<{ to: 'gateway'; address: string }>
  /** A message shows the result, and then the payment closes. */
  | Readonly<{ to: 'message'; status: PaymentStatus; message: string; leadsTo: 'redeem' | 'home' }>
  | Readonly<{ to: 'redeem' }>
  /** Another screen opens. If it still asks for the OTP, the payment is pending. */
  | Readonly<{ to: 'screen'; status: PaymentStatus; next: NextScreen }>

/** Stops the payment, because the bank has refused it, or without a verdict because the user has declined. */
export const refused = (verdict?: Verdict) => ({ to: 'refused', verdict }) as const

/** Stops the payment with a message of the app's own. */
export const refusedWith = (message: string, type: 'Info' | 'Failure' | 'NetworkError' = 'Failure') =>
  refused({ accepted: false, endsLogin: false, alert: { type, title: '', message } })

/** The status of the payment after this outcome. Before an OTP or another page, nothing has been paid. */
export const statusAfter = (outcome: Readonly<{ to: string; status?: PaymentStatus }>): PaymentStatus =>
  outcome.status ?? (outcome.to === 'redeem' ? 'success' : 'failed')
