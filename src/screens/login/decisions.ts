import { readId, readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import type { SavedData } from '@/forms/page/types'
import { isActive } from '@/store/account'
import type { UserAccount } from '@/store/account'

/** What the bank's answer to a step of the login means. */
export function readStepAnswer(data: unknown, isLast: boolean) {
  const { access_token: token, twoFactorEnable, transactionId, deviceAction } = isRecord(data) ? data : {}
  return {
    /** Proves from now on who the user is. */
    authorization: readText(token) && `Bearer ${readText(token)}`,
    /** A code is on its way to the user, and the next step asks for it. */
    needsCode: !isLast && twoFactorEnable === 'true',
    transactionId: readId(transactionId) ?? '',
    /** How the bank wants to hear of this device. */
    deviceAction: readText(deviceAction),
  }
}

/** Where a login leads: home, or first to the activation of the account, which uses what the login knows. */
export function continueLogin(account: UserAccount, savedData: SavedData, page_id: string) {
  if (isActive(account)) return { name: 'DashboardScreen', params: {} } as const
  const userIdentifier = account.UserAccountIdentifier
  return {
    name: 'ServiceScreenV2',
    params: { savedData, previousRoute: 'LoginScreen', page_id, userIdentifier },
  } as const
}
