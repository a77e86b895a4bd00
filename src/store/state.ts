import type { ApiResponse } from '@/network/types'
import type { RequestRow } from './requestRow'
import { requests } from './requests'
import type { Requests, RequestType } from './requests'
import { firstPreferences } from './settings'
import type { Preferences } from './settings'

export type SliceName = Requests[RequestType]['slice']

type RequestsOf<Slice> = { [T in RequestType]: Requests[T]['slice'] extends Slice ? T : never }[RequestType]
type Into<T extends RequestType> = T extends RequestType
  ? Requests[T]['into'] | (Requests[T] extends { other: { into: infer I extends readonly string[] } } ? I : never)
  : never
type AnswerField<Slice> = Into<RequestsOf<Slice>>[0]
type FlagField<Slice> = Exclude<Into<RequestsOf<Slice>>[number], AnswerField<Slice>>

type Steps = { readonly cIndex: number; readonly pIndex: number; readonly sIndex: number }
const FIRST_STEP: Steps = { cIndex: 0, pIndex: 0, sIndex: -1 }

/** Fields of slices that belong to no request. */
const extras = {
  FormComponentReducer: { latestLocation: '0 0' as string },
  SignUpConfigurationReducer: FIRST_STEP,
  LoginConfigurationReducer: FIRST_STEP,
  ForgotPasswordConfigurationReducer: FIRST_STEP,
  ActivateConfigurationReducer: FIRST_STEP,
  ResetSecurityQuestionReducer: FIRST_STEP,
  ResetTransactionPinConfigurationReducer: FIRST_STEP,
  ForgotPinConfigurationReducer: FIRST_STEP,
  CustomerUpdateKYCReducer: FIRST_STEP,
} satisfies { [Slice in SliceName]?: object }
type Extras = typeof extras

type BareType = { [T in RequestType]: Requests[T] extends { bare: true } ? T : never }[RequestType]

type SliceState<Slice extends SliceName> = {
  readonly [Field in AnswerField<Slice>]: Field extends Into<BareType>[0] ? unknown : ApiResponse | null
} & {
  readonly [Field in FlagField<Slice>]: boolean
} & (Slice extends keyof Extras ? Readonly<Extras[Slice]> : unknown)

export type RootState = {
  readonly preference: Preferences
  /** Stored answers and lists, by request path or widget key. */
  readonly CacheReducer: Readonly<Record<string, unknown>>
} & { readonly [Slice in SliceName]: SliceState<Slice> }

/** The same state as the reducers see it: slices of fields by name. */
export type Slices = Readonly<Record<string, Readonly<Record<string, unknown>>>>

const rows: readonly RequestRow[] = Object.values(requests)
const intos = (row: RequestRow) => (row.other ? [row.into, row.other.into] : [row.into])

export const firstState: Slices = rows.reduce<Slices>(
  (state, row) => ({
    ...state,
    [row.slice]: Object.assign({}, state[row.slice], ...intos(row).map((into) => fill(into, null))),
  }),
  { preference: firstPreferences, CacheReducer: {}, ...extras },
)

/** The three fields of a request with their values. */
export function fill([answer, busy, error]: RequestRow['into'], value: unknown, isBusy = false, hasFailed = false) {
  return { [answer]: value, [busy]: isBusy, ...(error && { [error]: hasFailed }) }
}

/** The first state, with the answers that stay after a logout. */
export function withoutAnswers(state: Slices): Slices {
  const kept = rows.filter((row) => row.keep)
  return kept.reduce<Slices>((next, { slice, into }) => {
    const fields = Object.fromEntries(into.map((field) => [field, state[slice]?.[field!]]))
    return { ...next, [slice]: { ...next[slice], ...fields } }
  }, firstState)
}
