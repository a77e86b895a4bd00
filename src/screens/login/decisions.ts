import { readId, readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import type { SavedData } from '@/forms/page/types'
import { isActive } from '@/store/account'
import type { UserAccount } from '@/store/account'

/** Reads the bank's answer to a step of the login. */
export function readStepAnswer(data: unknown, isLast: boolean) {
  const { access_token: token, twoFactorEnable, transactionId, deviceAction } = isRecord(data) ? data : {}
  return {
    /** The value of the "authorization" header from now on. */
    authorization: readText(token) && `Bearer ${readText(token)}`,
    /** Whether the bank has sent an OTP, which the next step asks for. */
    needsOtp: !isLast && twoFactorEnable === 'true',
    transactionId: readId(transactionId) ?? '',
    /** Whether the app should add or update this device at the bank. */
    deviceAction: readText(deviceAction),
  }
}

/** The screen after a login: home or, for a new account, its activation, which uses the login's data. */
export function continueLogin(account: UserAccount, savedData: SavedData, page_id: string) {
  if (isActive(account)) return { name: 'DashboardScreen', params: {} } as const
  const userIdentifier = account.UserAccountIdentifier
  return {
    name: 'ServiceScreenV2',
    params: { savedData, previousRoute: 'LoginScreen', page_id, userIdentifier },
  } as const
}
