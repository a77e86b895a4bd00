import type { Dispatch, Middleware } from 'redux'
import { deepFreeze } from '@/core/values/freeze'
import { isEmpty } from '@/core/values/validators'
import { staticResponseObj } from '@/network/answer'
import { send } from '@/network/client'
import { getAuthorizationToken } from '@/platform/app/build'
import { eventOf } from './actions'
import type { RequestAction } from './actions'
import { askFor } from './asker'
import type { Credential, RequestRow } from './requestRow'
import { requests } from './requests'
import { getUserToken } from './userToken'

/** The newest run of each request, by the event of its success: only its answer belongs in the store. */
const newest = new Map<string, { row: RequestRow }>()

const credentials: Record<Credential, () => string> = {
  build: () => getAuthorizationToken('get'),
  login: () => getAuthorizationToken('post'),
  user: getUserToken,
  none: () => '',
}

async function ask(row: RequestRow, fields: RequestAction) {
  const call = row.send(fields as never)
  if ('answer' in call) return deepFreeze(call.answer)
  const { accessToken } = fields
  const kind = typeof row.credential === 'string' ? row.credential : row.credential(fields as never)
  const credential = isEmpty(accessToken) ? credentials[kind]() : String(accessToken)
  return send(call, credential, { changes: row.changes })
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

function run({ asker = new Map(), ...action }: RequestAction, next: (action: unknown) => unknown, dispatch: Dispatch) {
  const { type } = action
  const row: RequestRow = requests[type]
  const about = row.other && action[row.other.when] ? 'other' : 'own'
  const success = eventOf(type, 'success', about)![0]
  return askFor(asker, success, row.changes || row.alone, async () => {
    const started = { row }
    newest.set(success, started)
    next(action)
    const [end, answer] = await ask(row, action).then(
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

/** Answers that are still on their way belong to the user who has left, but for those that outlive a logout. */
function forgetRuns() {
  for (const [success, { row }] of newest) {
    if (!row.keep) newest.delete(success)
  }
}
