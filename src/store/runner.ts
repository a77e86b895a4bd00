import type { Dispatch, Middleware } from 'redux'
import { deepFreeze } from '@/core/values/freeze'
import { isEmpty } from '@/core/values/validators'
import { staticResponseObj } from '@/network/answer'
import { send } from '@/network/client'
import { getAuthorizationToken } from '@/platform/app/build'
import { eventOf } from './actions'
import type { RequestAction } from './actions'
import { sendNewest } from './pendingRequests'
import type { Credential, RequestRow } from './requestRow'
import { requests } from './requests'
import { getUserToken } from './userToken'

/** The newest run of each request, by the type of its success action. Only its answer is stored. */
const newest = new Map<string, { row: RequestRow }>()

const credentials: Record<Credential, () => string> = {
  build: () => getAuthorizationToken('get'),
  login: () => getAuthorizationToken('post'),
  user: getUserToken,
  none: () => '',
}

async function sendRequest(row: RequestRow, fields: RequestAction) {
  const call = row.send(fields as never)
  if ('answer' in call) return deepFreeze(call.answer)
  const { accessToken } = fields
  const kind = typeof row.credential === 'string' ? row.credential : row.credential(fields as never)
  const credential = isEmpty(accessToken) ? credentials[kind]() : String(accessToken)
  return send(call, credential, { changes: row.changes })
}

/**
 * Sends the request of an action. `dispatch` then returns a promise of its answer. That is `undefined` if the caller
 * has sent the same request again since, or if it is a change, and the caller's last one is still pending.
 */
export const runner: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if (isLogout(action)) forgetRuns()
    return isRequest(action) ? run(action, next, dispatch) : next(action)
  }

function run(
  { pending = new Map(), ...action }: RequestAction,
  next: (action: unknown) => unknown,
  dispatch: Dispatch,
) {
  const { type } = action
  const row: RequestRow = requests[type]
  const about = row.other && action[row.other.when] ? 'other' : 'own'
  const success = eventOf(type, 'success', about)![0]
  return sendNewest(pending, success, row.changes || row.alone, async () => {
    const started = { row }
    newest.set(success, started)
    next(action)
    const [end, answer] = await sendRequest(row, action).then(
      (given) => [success, given] as const,
      () => [eventOf(type, 'failure', about)![0], staticResponseObj()] as const,
    )
    if (newest.get(success) === started) dispatch({ type: end, payload: answer })
    return answer
  })
}

const hasType = (action: unknown): action is { type: string } =>
  typeof action === 'object' && action !== null && 'type' in action
const isRequest = (action: unknown): action is RequestAction => hasType(action) && Object.hasOwn(requests, action.type)
const isLogout = (action: unknown) => hasType(action) && action.type === 'ACTION_LOGOUT'

/** After a logout, answers to pending requests aren't stored, except those that stay after a logout. */
function forgetRuns() {
  for (const [success, { row }] of newest) {
    if (!row.keep) newest.delete(success)
  }
}
