import { useEffect, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { ServiceUtilConstant } from '../core/constants'
import { getElementValue, getValueUsingKey } from '../core/paths'
import { readText } from '../core/readers'
import { isRecord } from '../core/values'
import { judge } from '../network/judge'
import type { ApiResponse } from '../network/types'
import { getUserParams } from './bindings'
import { AppCache, usePreference } from './preferences'
import { run } from './run'
import type { RootState } from './state'
import { getState } from './store'

const TEXTS = [
  'UserAccountIdentifier',
  'UserEntityId',
  'UserCategory',
  'KycLevel',
  'Param1',
  'Param2',
  'Param3',
] as const

/**
 * The bank's record about a user. `Param1` and `Param3` say whether the account is active, `Param2` is the user's
 * language. What is known by configured names, such as the full name, lies somewhere in `KycDetail`.
 */
export type UserAccount = Readonly<Record<string, unknown> & { [Name in (typeof TEXTS)[number]]?: string }>

/** The user's own account in an answer. The bank may list more; theirs is the first. */
export function readAccount(answer: ApiResponse | null | undefined): UserAccount | undefined {
  if (!answer || !judge(answer, { isList: true }).accepted) return undefined
  const accounts = isRecord(answer.data) ? answer.data.UserAccount : undefined
  const [account] = Array.isArray(accounts) ? (accounts as unknown[]) : []
  if (!isRecord(account)) return undefined
  return { ...account, ...Object.fromEntries(TEXTS.map((name) => [name, readText(account[name])])) }
}

const find = (account: UserAccount, name: string | undefined) =>
  readText(getElementValue({ response: account, searchKey: name }))?.trim() ?? ''

const readKycLevel = (account: UserAccount) => find(account, ServiceUtilConstant.KEY_LEVEL)

/** Greeting and requests read the user's name, number and ids from the settings. */
export function saveProfile(account: UserAccount) {
  const { UserAccountIdentifier: number = '', UserEntityId = '', UserCategory } = account
  const { fullname, email } = getUserParams()
  const merchantStatus = readText(getValueUsingKey('KycDetail.MMQR_INFORMATION.MERCHANTREGISTRATIONSTATUS', account))
  AppCache.set({
    FIRSTNAME: find(account, fullname) || number,
    Email: find(account, email),
    Referral: '',
    MOBILENO: number,
    KEY_UserEntityID: UserEntityId,
    KEY_KYC_LEVEL: readKycLevel(account),
    ...(UserCategory && { Key_Agent_UserCategory: UserCategory }),
    ...(merchantStatus && { KEY_MERCHANTREGISTRATIONSTATUS: merchantStatus }),
  })
}

let saved: ApiResponse | null = null

/** Saves the profile once for each answer about the account. During a login, `openSession` does so at its end. */
export function keepProfile() {
  const answer = getState().LoginConfigurationReducer.getUserAccountData
  if (answer === saved || !AppCache.get('KEY_IsLogin')) return
  saved = answer
  const account = readAccount(answer)
  if (account) saveProfile(account)
}

/** Asks the bank for the user's account, unless that is under way. */
export async function loadAccount() {
  if (getState().LoginConfigurationReducer.isUserAccountDataConfiguring) return undefined
  return run('GET_USER_ACCOUNT', { userIdentifier: AppCache.get('LOGINUSERNAME') })
}

/** The logged-in user: the bank's last accepted answer, which is asked for if there is none yet. */
export function useAccount() {
  const answer = useSelector((state: RootState) => state.LoginConfigurationReducer.getUserAccountData)
  const hasFailed = useSelector((state: RootState) => state.LoginConfigurationReducer.getUserAccountError)
  const isLoggedIn = usePreference('KEY_IsLogin')
  const fullName = usePreference('FIRSTNAME')
  const number = usePreference('MOBILENO')
  const account = useMemo(() => readAccount(answer), [answer])

  const isMissing = isLoggedIn && !answer && !hasFailed
  useEffect(() => {
    if (isMissing) void loadAccount()
  }, [isMissing])

  const kycLevel = account ? readKycLevel(account) : ''
  return {
    account,
    kycLevel,
    /** Whether the user has proved who they are. Unknown, so false, as long as there is no `account`. */
    isFullKyc: kycLevel.includes(ServiceUtilConstant.KEY_LEVEL_HKYC),
    /** The number of users without a name. Known from the last login before the account has come. */
    name: fullName || number,
    status: account ? 'ready' : answer || hasFailed ? 'failed' : 'loading',
    reload: loadAccount,
  } as const
}
