import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isSuccess } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { eventOf } from './actions'
import type { EventName } from './actions'
import type { RequestRow } from './requestRow'
import { requests } from './requests'
import type { RequestType } from './requests'
import { fill, firstState, withoutAnswers } from './state'
import type { SliceName, Slices } from './state'
import { forget, readSetting } from './settings'

export type AnyAction = { type: string; [field: string]: unknown }
type Fields = Readonly<Record<string, unknown>>
type Change = { slice: string; next: (action: AnyAction, fields: Fields, settings: Fields) => Fields }

/** How a request and its events change the three fields of the slice. */
function change(row: RequestRow, event: 'request' | EventName, into = row.into): Change {
  // An answer about another user isn't kept: the next request may be about a third one.
  const keepsLast = row.onlyAccepted && into === row.into
  return {
    slice: row.slice,
    next: ({ payload }, fields) => {
      const last = keepsLast ? fields[into[0]] : null
      if (event === 'request') return fill(into, last, true)
      if (event === 'clear') return fill(into, null)
      const answer = payload as ApiResponse
      if (event === 'failure' || (keepsLast && !isSuccess(answer))) return fill(into, last, false, true)
      return fill(into, row.bare ? (answer.data ?? null) : answer)
    },
  }
}

/** Only makes the change if the answer names the logged-in user. */
const ifOwn = ({ slice, next }: Change): Change => ({
  slice,
  next(action, fields, settings) {
    const number = readText(getValueUsingKey('data.UserAccount[0].UserAccountIdentifier', action.payload))
    return number !== undefined && number === settings.LOGINUSERNAME ? next(action, fields, settings) : fields
  },
})

const set = (slice: SliceName, next: Change['next']): Change => ({ slice, next })
const step: Change['next'] = ({ cIndex, pIndex, sIndex }) => ({ cIndex, pIndex, sIndex })
const clientLogin: Change['next'] = ({ isLoading }) => ({ isConfiguring: isLoading })

const changes: Record<string, Change[]> = {
  STEP_INDEX_SIGNUP: [set('SignUpConfigurationReducer', step)],
  STEP_INDEX_LOGIN: [set('LoginConfigurationReducer', step)],
  STEP_INDEX_FORGOT_PASSWORD: [set('ForgotPasswordConfigurationReducer', step)],
  STEP_INDEX_ACTIVATION: [set('ActivateConfigurationReducer', step), set('ResetSecurityQuestionReducer', step)],
  STEP_INDEX_RESET_TRANSACTION_PIN: [set('ResetTransactionPinConfigurationReducer', step)],
  STEP_INDEX_FORGOT_PIN: [set('ForgotPinConfigurationReducer', step)],
  STEP_INDEX_CUSTOMERKYC: [set('CustomerUpdateKYCReducer', step)],
  LOGIN_WITH_CLIENT_CR: [
    set('SignUpConfigurationReducer', clientLogin),
    set('ForgotPasswordConfigurationReducer', clientLogin),
    set('ForgotPinConfigurationReducer', clientLogin),
  ],
  SET_USER_LOCATION: [set('FormComponentReducer', ({ payload }) => ({ latestLocation: payload }))],
  // A stored account answer replaces a request.
  GET_USER_LOCAL_DATA: [change(requests.GET_USER_ACCOUNT, 'success')],
}
const on = (type: string | undefined, next: Change) => type && (changes[type] = [...(changes[type] ?? []), next])

for (const [type, row] of Object.entries(requests) as [RequestType, RequestRow][]) {
  const { other, also } = row
  const own = change(row, 'request')
  const others = other && change(row, 'request', other.into)
  on(type, {
    slice: row.slice,
    next: (action, ...known) => (others && action[other.when] ? others : own).next(action, ...known),
  })
  for (const event of ['success', 'failure', 'clear'] as const) {
    on(eventOf(type, event)?.[0], change(row, event))
    if (other) on(eventOf(type, event, 'other')?.[0], change(row, event, other.into))
  }
  if (also) on(eventOf(type, 'success')?.[0], ifOwn(change(requests[also as RequestType], 'success')))
}

export function reducer(state: Slices = firstState, action: AnyAction): Slices {
  const { preference = {}, CacheReducer = {} } = state
  const object = action.object as Fields
  switch (action.type) {
    case 'SAVE_OBJECT_PREFERENCE':
      return { ...state, preference: { ...preference, ...readSettings(object) } }
    case 'SAVE_OBJECT_CACHE':
      return { ...state, CacheReducer: present({ ...CacheReducer, ...object }) }
    case 'RESET_CACHE':
      return { ...state, CacheReducer: {} }
    case 'RESET_PREFERENCE':
      return { ...state, preference: firstState.preference!, CacheReducer: {} }
    case 'ACTION_LOGOUT': {
      const until = action.payload === 'otherUser' ? 'otherUser' : 'logout'
      const configuration = Object.entries(CacheReducer).filter(([key]) => key.startsWith('cms/'))
      return {
        ...withoutAnswers(state),
        preference: forget(preference, until),
        CacheReducer: Object.fromEntries(configuration),
      }
    }
  }
  return (changes[action.type] ?? []).reduce((next, { slice, next: change }) => {
    const fields = next[slice] ?? {}
    return { ...next, [slice]: { ...fields, ...change(action, fields, preference) } }
  }, state)
}

const readSettings = (record: Fields) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, readSetting(key, value)]))

const present = (record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== undefined))
