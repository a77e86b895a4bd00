import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { userAccount } from '@/forms/page/userAccount'
import { text } from '@/localisation/strings'
import { isPending } from '@/network/answer'
import { callAPI } from '@/network/callAPI'
import { ApiEndpoints } from '@/network/endpoints'
import { judge } from '@/network/judge'
import type { Verdict } from '@/network/judge'
import { readAccount, reloadAccount } from '@/store/account'
import type { UserAccount } from '@/store/account'
import { refusedWith } from '../outcome'

/** What comes before a payment to a shop of another bank. */
export type RegistrationState = 'terms' | 'register' | 'pending' | 'pay'

/** Whoever has agreed to the national scheme's terms is registered there, which may take its time. */
export function registrationStateOf(account: UserAccount | undefined): RegistrationState {
  const read = (name: string) => readText(getValueUsingKey(`KycDetail.MMQR_CUSTOMER_INFO.${name}`, account))
  if (read('MMQR_ACCEPT_CONSENT') !== 'Yes') return 'terms'
  const status = read('CUSTOMERREGISTRATIONSTATUS')
  if (status === 'Success') return 'pay'
  return status === 'In Progress' ? 'pending' : 'register'
}

/** Asks the bank where it may have approved the user meanwhile. */
export async function loadRegistrationState() {
  const known = readAccount(userAccount())
  if (known && registrationStateOf(known) !== 'pending') return registrationStateOf(known)
  return registrationStateOf(readAccount(await reloadAccount()) ?? known)
}

export const stillRegistering = (): Verdict => ({
  accepted: false,
  endsLogin: false,
  alert: { type: 'Info', title: '', message: text('common.mmqr.CustomerRegistrationPending') },
})

/** The answer about the registration got lost, but the account may tell. */
async function askAccount(): Promise<Verdict | undefined> {
  const state = registrationStateOf(readAccount(await reloadAccount()))
  if (state === 'pay') return undefined
  if (state === 'pending') return stillRegistering()
  return refusedWith(text('error.message.slowInternet'), 'NetworkError').verdict
}

/** New there, or known from before. */
const REGISTERED: readonly unknown[] = ['00', '03']

/** Agrees to the terms, too. Gives nothing if the user may pay, or else why not yet. */
export async function registerPayer(accountIdentifier: string): Promise<Verdict | undefined> {
  const request = { data: { accountIdentifier } }
  const answer = await callAPI({ url: ApiEndpoints.mmqrcustomerregistration, method: 'POST', request })
  if (isPending(answer)) return askAccount()
  const isRegistered = REGISTERED.includes(readText(getValueUsingKey('data.VendorResponse.VendorResponseCode', answer)))
  const verdict = judge(answer)
  if (isRegistered || verdict.accepted) void reloadAccount()
  if (isRegistered) return undefined
  return verdict.accepted ? stillRegistering() : verdict
}
