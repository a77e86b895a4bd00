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

/** What the user has to do before they can pay a shop of another bank: accept terms, register, wait, or nothing. */
export type RegistrationState = 'terms' | 'register' | 'pending' | 'pay'

/** Reads from the account how far the user's registration with the national scheme is. */
export function registrationStateOf(account: UserAccount | undefined): RegistrationState {
  const read = (name: string) => readText(getValueUsingKey(`KycDetail.MMQR_CUSTOMER_INFO.${name}`, account))
  if (read('MMQR_ACCEPT_CONSENT') !== 'Yes') return 'terms'
  const status = read('CUSTOMERREGISTRATIONSTATUS')
  if (status === 'Success') return 'pay'
  return status === 'In Progress' ? 'pending' : 'register'
}

/** Returns the user's state. If it was pending, the account loads again, since the bank may have approved it by now. */
export async function loadRegistrationState() {
  const known = readAccount(userAccount())
  if (known && registrationStateOf(known) !== 'pending') return registrationStateOf(known)
  return registrationStateOf(readAccount(await reloadAccount()) ?? known)
}

/** The message that the registration is still in progress. */
export const stillRegistering = (): Verdict => ({
  accepted: false,
  endsLogin: false,
  alert: { type: 'Info', title: '', message: text('common.mmqr.CustomerRegistrationPending') },
})

/** After a lost answer to the registration, loads the account to see whether it has worked. */
async function verdictByAccount(): Promise<Verdict | undefined> {
  const state = registrationStateOf(readAccount(await reloadAccount()))
  if (state === 'pay') return undefined
  if (state === 'pending') return stillRegistering()
  return refusedWith(text('error.message.slowInternet'), 'NetworkError').verdict
}

/** The response codes for a new registration, and for one that existed before. */
const REGISTERED_CODES: readonly unknown[] = ['00', '03']

/** Accepts the scheme's terms and registers the user. Returns nothing if they may pay now, or else the reason why not. */
export async function registerPayer(accountIdentifier: string): Promise<Verdict | undefined> {
  const request = { data: { accountIdentifier } }
  const answer = await callAPI({ url: ApiEndpoints.mmqrcustomerregistration, method: 'POST', request })
  if (isPending(answer)) return verdictByAccount()
  const isRegistered = REGISTERED_CODES.includes(
    readText(getValueUsingKey('data.VendorResponse.VendorResponseCode', answer)),
  )
  const verdict = judge(answer)
  if (isRegistered || verdict.accepted) void reloadAccount()
  if (isRegistered) return undefined
  return verdict.accepted ? stillRegistering() : verdict
}
