import type { Answer } from './answer.ts'
import type { Bank } from './bank.ts'
import type { Session } from './sessions.ts'
import type { User } from './users.ts'

type Call = {
  bank: Bank
  /** The request's fields, with the masked ones decrypted. */
  data: Record<string, unknown>
  /** The rest of the path, if the row's path ends in "*". */
  rest: string
  query: URLSearchParams
  /** Network address of the caller. */
  address: string
  /** Host name and port that the caller has used. */
  host: string
  /** The token of the app or of the user. */
  authorization: string
}
export type AppCall = Call & { session: Session }
export type UserCall = AppCall & { user: User }

/** Who may call a path, and what it answers. */
type Answering =
  /** `build` is the app itself, with the token of its build. */
  | { caller: 'anyone' | 'build'; answer: (call: Call) => Answer }
  /** The app before the user has logged in, with a token that it gets from `login`. */
  | { caller: 'app'; answer: (call: AppCall) => Answer }
  /** `login` is a user whose login isn't confirmed yet, or is. `user` needs a confirmed login. */
  | { caller: 'login' | 'user'; answer: (call: UserCall) => Answer }
  /** The app itself, or a user whose login is confirmed. */
  | { caller: 'app or user'; answer: (call: AppCall) => Answer }

/** One path of the bank. Its request is signed, unless it takes an upload form. */
export type Row = Answering & {
  takesForm?: true
  /** The request must name the user, although the token does so, too. */
  isNamed?: true
  /** The field in which agents and staff may name a customer. That customer then becomes the `user`. */
  customer?: 'userIdentifier' | 'mobile'
}

/** By verb and path. Paths are relative to the bank's API, unless they begin with "/". */
export type Rows = Record<`${'GET' | 'HEAD' | 'POST' | 'PUT' | 'DELETE'} ${string}`, Row>
