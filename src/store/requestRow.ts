import type { Question, ServerCall } from '@/network/call'
import type { ApiResponse } from '@/network/types'

/**
 * What a request proves itself with: the build's read token, the build's login token, the user's token where one is
 * held, or nothing. An `accessToken` among the request's fields wins over all of them.
 */
export type Credential = 'build' | 'login' | 'user' | 'none'

/** The slice fields that take the answer, the busy flag and the error flag. */
type Into = readonly [answer: string, busy: string, error?: string]

/** An event's action type and its creator. */
type Names = readonly [type: string, creator: string]

type Events = { success?: Names; failure?: Names; clear?: Names | null }

/** Whatever isn't sent with GET can move money, so its row has to say whether it does. */
type Sends =
  | {
      /** The call to send, or an answer that needs none. */
      send: (fields: never) => Question | { answer: ApiResponse }
      changes?: undefined
    }
  | {
      send: (fields: never) => ServerCall | { answer: ApiResponse }
      /** Writes at the bank: one at a time for each asker, and a lost answer is pending, not failed. */
      changes: boolean
    }

export type RequestRow = Sends & {
  slice: string
  into: Into
  /** Name of the request's action creator; those of its events follow from it. */
  creator: string
  credential: Credential | ((fields: never) => Credential)
  /** An event that app code dispatches by name is written out here, so that a search for the name finds it. */
  events?: Events
  /** Writes nothing, but a second one would spoil the first: one at a time, as for changes. */
  alone?: true
  /** Survives a logout. */
  keep?: true
  /** An answer takes the place of the last one only if the bank accepted it. Not for those about somebody else. */
  onlyAccepted?: true
  /** The slice takes the answer's `data` alone. */
  bare?: true
  /** Slice fields and events for the same request about somebody else, marked by the named field. */
  other?: { when: string; into: Into; events: Required<Events> }
  /** Another request whose slice fields take the answer, too, if it is about the logged-in user. */
  also?: string
}
