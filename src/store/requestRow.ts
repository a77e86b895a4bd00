import type { ReadCall, ServerCall } from '@/network/call'
import type { ApiResponse } from '@/network/types'

/**
 * The token that a request is sent with: the build's for reading, the build's for a login, the user's if there is one,
 * or none. An `accessToken` among the request's fields replaces all of them.
 */
export type Credential = 'build' | 'login' | 'user' | 'none'

/** The slice's fields for the answer, the busy flag and the error flag. */
type Into = readonly [answer: string, busy: string, error?: string]

/** An event's action type and its creator. */
type Names = readonly [type: string, creator: string]

type Events = { success?: Names; failure?: Names; clear?: Names | null }

/** Any request except a GET can move money, so its row has to say whether it does. */
type Sends =
  | {
      /** The call to send, or an answer that needs none. */
      send: (fields: never) => ReadCall | { answer: ApiResponse }
      changes?: undefined
    }
  | {
      send: (fields: never) => ServerCall | { answer: ApiResponse }
      /** It changes something at the bank: a screen sends one at a time, and a lost answer is pending, not failed. */
      changes: boolean
    }

export type RequestRow = Sends & {
  slice: string
  into: Into
  /** Name of the request's action creator. Those of its events are derived from it. */
  creator: string
  credential: Credential | ((fields: never) => Credential)
  /**
   * Names that can't be derived from the request's, and those of events that app code dispatches by name: a search finds
   * them here.
   */
  events?: Events
  /** It changes nothing, but a second request would break the first one. A screen can only send one at a time. */
  alone?: true
  /** The answer stays after a logout. */
  keep?: true
  /** Only an accepted answer replaces the last one. Not for answers about other users. */
  onlyAccepted?: true
  /** The slice only stores the answer's `data`. */
  bare?: true
  /** Slice fields and events for the same request about another user. The field named by `when` marks it. */
  other?: { when: string; into: Into; events: Required<Events> }
  /** Another request whose slice fields also get the answer, if it names the logged-in user. */
  also?: string
}
