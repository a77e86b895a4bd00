/** The pending requests of one caller, by name. The caller is a screen, or one plain `run`. */
export type PendingRequests = Map<string, object>

/**
 * Sends a request. If the caller sends another one of the same name before the answer, the older one gets `undefined`.
 * A request that must be `alone` isn't sent while another one of its name is pending.
 */
export async function sendNewest<Answer>(
  pending: PendingRequests,
  name: string,
  alone: boolean | undefined,
  send: () => Promise<Answer>,
): Promise<Answer | undefined> {
  if (alone && pending.has(name)) return undefined
  const request = {}
  pending.set(name, request)
  const answer = await send()
  if (pending.get(name) !== request) return undefined
  pending.delete(name)
  return answer
}
