import type { ApiResponse } from '@/network/types'
import type { PendingRequests } from './pendingRequests'
import type { RequestRow } from './requestRow'
import { requests } from './requests'
import type { Requests, RequestType } from './requests'

/** Actions that belong to no request. */
const OWN = [
  'SAVE_OBJECT_PREFERENCE',
  'RESET_PREFERENCE',
  'SAVE_OBJECT_CACHE',
  'RESET_CACHE',
  'ACTION_LOGOUT',
  'GET_TOKEN',
  'LOGIN_WITH_CLIENT_CR',
  'SET_USER_LOCATION',
  'GET_USER_LOCAL_DATA',
  'STEP_INDEX_SIGNUP',
  'STEP_INDEX_LOGIN',
  'STEP_INDEX_FORGOT_PASSWORD',
  'STEP_INDEX_ACTIVATION',
  'STEP_INDEX_RESET_TRANSACTION_PIN',
  'STEP_INDEX_FORGOT_PIN',
  'STEP_INDEX_CUSTOMERKYC',
  // The app doesn't use these.
  'REMOVE_LOGIN_DATA',
  'GET_API_RESPONSE',
  'GET_API_RESPONSE_SUCCESS',
  'GET_API_RESPONSE_FAILURE',
  'CLEAR_API_RESPONSE',
  'GET_RECENT_TRN_CONFIGURATION',
  'GET_RECENT_TRN_CONFIGURATION_SUCCESS',
  'GET_RECENT_TRN_CONFIGURATION_FAILURE',
  'CLEAR_RECENT_TRN_CONFIGURATION',
] as const

const EVENTS = ['success', 'failure', 'clear'] as const
export type EventName = (typeof EVENTS)[number]

// A request's events are named after it, unless its row names them. These types do it for the compiler, and `eventOf`
// does it in the running app.

type Named<Row, Event extends EventName> = Row extends { events: { [E in Event]: infer Names } } ? Names : 'derived'
type DerivedType<T extends string, Event extends EventName> = Event extends 'clear'
  ? `CLEAR_${T extends `GET_${infer Rest}` ? Rest : T}`
  : `${T}_${Uppercase<Event>}`
type DerivedCreator<C extends string, Event extends EventName> = Event extends 'clear'
  ? `clear${Capitalize<C extends `get${infer Rest}` ? Rest : C>}`
  : `${C}${Capitalize<Event>}`

type EventOf<T extends RequestType, Event extends EventName> =
  | (Named<Requests[T], Event> extends infer N
      ? N extends 'derived'
        ? readonly [DerivedType<T, Event>, DerivedCreator<Requests[T]['creator'], Event>]
        : N
      : never)
  | (Requests[T] extends { other: infer Other } ? Named<Other, Event> : never)

type AnyEvent = { [T in RequestType]: { [E in EventName]: EventOf<T, E> }[EventName] }[RequestType]
type EventPair = Extract<AnyEvent, readonly [string, string]>

export type ActionType = RequestType | (typeof OWN)[number] | EventPair[0]

/** Action type and creator of a request's event; `undefined` if the request has no such event. */
export function eventOf(type: RequestType, event: EventName, about: 'own' | 'other' = 'own') {
  const row: RequestRow = requests[type]
  const names = about === 'other' ? row.other?.events[event] : row.events?.[event]
  if (names !== undefined || (about === 'other' && !row.other)) return names ?? undefined
  const capitalise = (name: string) => name.charAt(0).toUpperCase() + name.slice(1)
  return event === 'clear'
    ? ([`CLEAR_${type.replace(/^GET_/, '')}`, `clear${capitalise(row.creator.replace(/^get/, ''))}`] as const)
    : ([`${type}_${event.toUpperCase()}`, row.creator + capitalise(event)] as const)
}

const requestTypes = Object.keys(requests) as RequestType[]
const events = requestTypes.flatMap((type) =>
  EVENTS.flatMap((event) => [eventOf(type, event), eventOf(type, event, 'other')]).filter((names) => !!names),
)

/**
 * Every action type of the app; each value is its own name. For code outside the app: its own code writes the names as
 * texts, which the compiler checks.
 * @public
 */
export const ActionTypes = Object.fromEntries(
  [...requestTypes, ...OWN, ...events.map(([type]) => type)].map((type) => [type, type]),
) as { readonly [T in ActionType]: T }

type FieldsOf<T extends RequestType> = Requests[T]['send'] extends (fields: infer F) => unknown ? F : never
type OtherFields<T extends RequestType> = Omit<FieldsOf<T>, 'payload'>

/** The arguments of a request: its payload, then its other fields, if it has any. */
export type RequestArguments<T extends RequestType> =
  Parameters<Requests[T]['send']> extends []
    ? []
    : {} extends OtherFields<T>
      ? [payload: Payload<T>, fields?: OtherFields<T>]
      : [payload: Payload<T>, fields: OtherFields<T>]
type Payload<T extends RequestType> = FieldsOf<T> extends { payload: infer P } ? P : never

export type RequestAction = {
  type: RequestType
  payload?: unknown
  /** The caller's pending requests. Without them, the request doesn't affect others. */
  pending?: PendingRequests
  [field: string]: unknown
}

export const requestAction = <T extends RequestType>(type: T, ...[payload, fields]: RequestArguments<T>) =>
  ({ type, payload, ...fields }) as RequestAction

type Creators = {
  readonly [T in RequestType as Requests[T]['creator']]: (...args: RequestArguments<T>) => RequestAction
} & {
  readonly [Name in EventPair as Name[1]]: (payload?: unknown) => { type: Name[0]; payload?: unknown }
}

/**
 * Sets the steps of a flow in the store: the current, the previous and the last finished one. The app's own flows keep
 * their steps in their screens.
 * @public
 */
export const stepper =
  (type: Extract<ActionType, `STEP_INDEX_${string}`>) => (cIndex: number, pIndex: number, sIndex: number) => ({
    type,
    cIndex,
    pIndex,
    sIndex,
  })

/** Creators of actions that belong to no request. */
const ownCreators = {
  setUserLocation: (payload: string) => ({ type: 'SET_USER_LOCATION', payload }),
  /** The app logs in with its own credentials, for a form that needs no user. */
  loginWithClientCr: (isLoading: boolean) => ({ type: 'LOGIN_WITH_CLIENT_CR', isLoading }),
  /** An account answer that the phone has stored. */
  getUserLocalStorageData: (payload: ApiResponse) => ({ type: 'GET_USER_LOCAL_DATA', payload }),
}

/** Action creators by their names, such as `getFormConfiguration` and `clearFormConfiguration`. */
export const actions = Object.fromEntries([
  ...Object.entries(ownCreators),
  ...requestTypes.map((type) => [
    requests[type].creator,
    (payload?: unknown, fields?: object) => ({ type, payload, ...fields }),
  ]),
  ...events.map(([type, creator]) => [creator, (payload?: unknown) => ({ type, payload })]),
]) as Creators & typeof ownCreators
