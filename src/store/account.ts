import { useEffect, useMemo } from 'react'
import { useSelector } from 'react-redux'
import { ServiceUtilConstant } from '@/core/constants'
import { getElementValue, getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isRecord } from '@/core/values/objects'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { actions } from './actions'
import { getUserParams } from './bindings'
import { keepPhoto } from './photo'
import { AppCache, usePreference } from './preferences'
import { run } from './run'
import type { RootState } from './state'
import { getState, store } from './container'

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
 * language. Details with configured names, such as the full name, are somewhere in `KycDetail`.
 */
export type UserAccount = Readonly<Record<string, unknown> & { [Name in (typeof TEXTS)[number]]?: string }>

/** The user's own account in an answer. The bank may send more accounts, and theirs is the first. */
export function readAccount(answer: ApiResponse | null | undefined): UserAccount | undefined {
  if (!answer || !judge(answer, { isList: true }).accepted) return undefined
  const accounts = isRecord(answer.data) ? answer.data.UserAccount : undefined
  const [account] = Array.isArray(accounts) ? (accounts as unknown[]) : []
  if (!isRecord(account)) return undefined
  return { ...account, ...Object.fromEntries(TEXTS.map((name) => [name, readText(account[name])])) }
}

/** The user's detail of this name, at any depth of the account; "" if there is none. */
export const findDetail = (account: UserAccount | undefined, name: string | undefined) =>
  readText(getElementValue({ response: account, searchKey: name }))?.trim() ?? ''

const readKycLevel = (account: UserAccount) => findDetail(account, ServiceUtilConstant.KEY_LEVEL)

const isVerified = (account: UserAccount) => readKycLevel(account).includes(ServiceUtilConstant.KEY_LEVEL_HKYC)

/** New users must activate their account before they can use it. */
export const isActive = ({ Param1, Param3 }: UserAccount) => Param1 === '1' || (Param1 === '0' && Param3 === '1')

/** Saves the user's name, number and ids as settings, which the greeting and requests read. */
function saveProfile(account: UserAccount) {
  const { UserAccountIdentifier: number = '', UserEntityId = '', UserCategory } = account
  const { fullname, email } = getUserParams()
  const merchantStatus = readText(getValueUsingKey('KycDetail.MMQR_INFORMATION.MERCHANTREGISTRATIONSTATUS', account))
  AppCache.set({
    FIRSTNAME: findDetail(account, fullname) || number,
    Email: findDetail(account, email),
    Referral: '',
    MOBILENO: number,
    Key_Temp_Username: number,
    KEY_UserEntityID: UserEntityId,
    KEY_KYC_LEVEL: readKycLevel(account),
    ...(UserCategory && { Key_Agent_UserCategory: UserCategory }),
    ...(merchantStatus && { KEY_MERCHANTREGISTRATIONSTATUS: merchantStatus }),
  })
}

/** In seconds. */
const DAY = 24 * 60 * 60
const now = () => Math.floor(Date.now() / 1000)
/** Whether the bank allows the app to store the accounts of verified users. */
const mayKeep = () => AppCache.get('KEY_GET_USER_ACCOUNT_ALWAYS') === 0
const keptAnswer = () => AppCache.get('KEY_LAST_GETUSERDETAIL_DATA') as ApiResponse | null

let saved: ApiResponse | null = null

/** Saves the profile from each new answer about the logged-in user's account, and from the stored one at each login. */
export function keepAccount() {
  const answer = AppCache.get('KEY_IsLogin') ? getState().LoginConfigurationReducer.getUserAccountData : null
  if (answer === saved) return
  saved = answer
  const account = readAccount(answer)
  if (!account) return
  saveProfile(account)
  void keepPhoto(account.KycDetail)
  if (isVerified(account) && mayKeep() && answer !== keptAnswer()) {
    AppCache.set({ KEY_LAST_GETUSERDETAIL_TIME: now(), KEY_LAST_GETUSERDETAIL_DATA: answer })
  }
}

const requestAccount = (userIdentifier: string) => run('GET_USER_ACCOUNT', { userIdentifier })

/** Returns the stored answer if it is about this user and less than a day old. Otherwise asks the bank. */
export async function fetchAccount(userIdentifier: string) {
  const kept = keptAnswer()
  const account = readAccount(kept)
  const age = now() - AppCache.get('KEY_LAST_GETUSERDETAIL_TIME')
  // If it is negative, the clock was set back, and the real age is unknown.
  const isFresh = age >= 0 && age <= DAY
  const isOwn = account?.UserAccountIdentifier === userIdentifier && isActive(account)
  if (!kept || !mayKeep() || !isFresh || !isOwn) return requestAccount(userIdentifier)
  store.dispatch(actions.getUserLocalStorageData(kept))
  return kept
}

/** Several screens may need the account at once, but one request is enough. */
function load() {
  if (!getState().LoginConfigurationReducer.isUserAccountDataConfiguring)
    void fetchAccount(AppCache.get('LOGINUSERNAME'))
}

/** Loads the logged-in user's account again. An answer that is pending or stored may be older than the last change. */
export const reloadAccount = () => {
  AppCache.set({ KEY_LAST_GETUSERDETAIL_TIME: 0 })
  return requestAccount(AppCache.get('LOGINUSERNAME'))
}

/**
 * The state of the newest request for the logged-in user's account. Unless it is "ready", the known account may be
 * older than the user's last change.
 */
export const useAccountRequest = () =>
  useSelector(({ LoginConfigurationReducer: { isUserAccountDataConfiguring, getUserAccountError } }: RootState) =>
    isUserAccountDataConfiguring ? 'loading' : getUserAccountError ? 'failed' : 'ready',
  )

/** The logged-in user, from the bank's last accepted answer. Loads the account if there is none yet. */
export function useAccount() {
  const answer = useSelector((state: RootState) => state.LoginConfigurationReducer.getUserAccountData)
  const hasFailed = useSelector((state: RootState) => state.LoginConfigurationReducer.getUserAccountError)
  const isLoggedIn = usePreference('KEY_IsLogin')
  const fullName = usePreference('FIRSTNAME')
  const number = usePreference('MOBILENO')
  const account = useMemo(() => readAccount(answer), [answer])

  const isMissing = isLoggedIn && !answer && !hasFailed
  useEffect(() => {
    if (isMissing) load()
  }, [isMissing])

  return {
    account,
    /** The whole answer, for paths that the bank configures. */
    answer,
    kycLevel: account ? readKycLevel(account) : '',
    /** Whether the bank has verified the user's identity. False while there is no `account`. */
    isFullKyc: !!account && isVerified(account),
    /** The user's name, or else their number. Until the account has loaded, it comes from the last login. */
    name: fullName || number,
    status: account ? 'ready' : answer || hasFailed ? 'failed' : 'loading',
    reload: reloadAccount,
  } as const
}
