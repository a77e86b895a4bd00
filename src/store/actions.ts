import type { ApiResponse } from '@/network/types'
import type { Asker } from './asker'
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
  // Vocabulary that nothing uses.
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

// What follows is written twice, for the compiler and for the running app: a request's events are named after it
// unless its row names them.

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

/** Action type and creator of a request's event; nothing if the request has no such event. */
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
 * Every action type of the app; each value is its own name. For whoever follows the store from outside: the app's own
 * code writes the names, which the compiler checks.
 * @public
 */
export const ActionTypes = Object.fromEntries(
  [...requestTypes, ...OWN, ...events.map(([type]) => type)].map((type) => [type, type]),
) as { readonly [T in ActionType]: T }

type FieldsOf<T extends RequestType> = Requests[T]['send'] extends (fields: infer F) => unknown ? F : never
type OtherFields<T extends RequestType> = Omit<FieldsOf<T>, 'payload'>

/** What a request is asked with: its payload, then its further fields where it has some. */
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
  /** Whoever asks; without it, the request is an asker of its own. */
  asker?: Asker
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
 * Moves the steps of a flow: the current one, the one before, and the last one that was finished. For flows that share
 * their place; those of the app keep it on their own screen.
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
  /** The app itself logs in before a form that needs no user. */
  loginWithClientCr: (isLoading: boolean) => ({ type: 'LOGIN_WITH_CLIENT_CR', isLoading }),
  /** An account answer kept since an earlier lookup. */
  getUserLocalStorageData: (payload: ApiResponse) => ({ type: 'GET_USER_LOCAL_DATA', payload }),
}

/** Action creators under their names, such as `getFormConfiguration` and `clearFormConfiguration`. */
export const actions = Object.fromEntries([
  ...Object.entries(ownCreators),
  ...requestTypes.map((type) => [
    requests[type].creator,
    (payload?: unknown, fields?: object) => ({ type, payload, ...fields }),
  ]),
  ...events.map(([type, creator]) => [creator, (payload?: unknown) => ({ type, payload })]),
]) as Creators & typeof ownCreators
