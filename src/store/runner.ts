import type { Dispatch, Middleware } from '@reduxjs/toolkit'
import { isEmpty } from '../core/validators'
import { staticResponseObj } from '../network/answer'
import { send } from '../network/client'
import { getAuthorizationToken } from '../platform/build'
import { eventOf } from './actions'
import type { Asker, RequestAction } from './actions'
import type { Credential, RequestRow } from './requestRow'
import { requests } from './requests'
import { getUserToken } from './userToken'

/** The newest run of each request: only its answer belongs in the store. */
const newest: Asker = new Map()

const credentials: Record<Credential, () => string> = {
  build: () => getAuthorizationToken('get'),
  login: () => getAuthorizationToken('post'),
  user: getUserToken,
  none: () => '',
}

async function ask(row: RequestRow, fields: RequestAction) {
  const call = row.send(fields as never)
  if ('answer' in call) return call.answer
  const { accessToken } = fields
  const kind = typeof row.credential === 'string' ? row.credential : row.credential(fields as never)
  const credential = isEmpty(accessToken) ? credentials[kind]() : String(accessToken)
  const answer = await send(call, credential, { changes: row.changes })
  await row.after?.(answer)
  return answer
}

/**
 * Runs the request behind an action. `dispatch` then gives a promise of that very run's answer, or of nothing: when
 * the same asker has asked anew since, or when a change that it asked for is still under way.
 */
export const runner: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if (isLogout(action)) forgetRuns()
    return isRequest(action) ? run(action, next, dispatch) : next(action)
  }

async function run(
  { asker = new Map(), ...action }: RequestAction,
  next: (action: unknown) => unknown,
  dispatch: Dispatch,
) {
  const { type } = action
  const row: RequestRow = requests[type]
  if (row.changes && asker.has(type)) return undefined
  const id = Symbol(type)
  asker.set(type, id)
  newest.set(type, id)
  next(action)
  const [event, answer] = await ask(row, action).then(
    (given) => ['success', given] as const,
    () => ['failure', staticResponseObj()] as const,
  )
  const about = row.other && action[row.other.when] ? 'other' : 'own'
  if (newest.get(type) === id) dispatch({ type: eventOf(type, event, about)![0], payload: answer })
  if (asker.get(type) !== id) return undefined
  asker.delete(type)
  return answer
}

const hasType = (action: unknown): action is { type: string } =>
  typeof action === 'object' && action !== null && 'type' in action
const isRequest = (action: unknown): action is RequestAction => hasType(action) && Object.hasOwn(requests, action.type)
const isLogout = (action: unknown) => hasType(action) && action.type === 'ACTION_LOGOUT'

/** Answers that are still on their way belong to the user who has left, but for those that outlive a logout. */
function forgetRuns() {
  for (const type of newest.keys()) {
    const row: RequestRow = requests[type]
    if (!row.keep) newest.delete(type)
  }
}
