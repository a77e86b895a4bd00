import type { Answer } from './answer.ts'
import type { Bank } from './bank.ts'
import type { Session } from './sessions.ts'
import type { User } from './users.ts'

type Call = {
  bank: Bank
  /** What the request holds, with masked fields in clear. */
  data: Record<string, unknown>
  /** What follows the path of a row that ends in "*". */
  rest: string
  query: URLSearchParams
  /** Network address of the caller. */
  address: string
  /** Name and port by which the caller knows the bank. */
  host: string
}
export type AppCall = Call & { session: Session }
export type UserCall = AppCall & { user: User }

/** Who may call a path, and what it answers. */
type Answering =
  /** `build` is the app itself, by the token of its build. */
  | { caller: 'anyone' | 'build'; answer: (call: Call) => Answer }
  /** The app where nobody has logged in, by a token that `login` hands out for that. */
  | { caller: 'app'; answer: (call: AppCall) => Answer }
  /** A login that is still to be confirmed is a `login`, from then on it is a `user`, too. */
  | { caller: 'login' | 'user'; answer: (call: UserCall) => Answer }
  /** Whoever of the two has a token: the app itself, or a user whose login is confirmed. */
  | { caller: 'app or user'; answer: (call: AppCall) => Answer }

/** One path of the bank. Its request is signed, unless it takes an upload form. */
export type Row = Answering & {
  takesForm?: true
  /** The app has to say of whom it speaks, although the token tells it, too. */
  isNamed?: true
  /** The field by which agents and the bank's staff may name a customer, who then takes the place of the `user`. */
  customer?: 'userIdentifier' | 'mobile'
}

/** By verb and path. Paths of the bank's API are relative to it, all others begin with "/". */
export type Rows = Record<`${'GET' | 'HEAD' | 'POST' | 'PUT' | 'DELETE'} ${string}`, Row>
