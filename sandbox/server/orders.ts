/*
 * Offers three sandbox paths that plant a fault, turn switches or push a key with its value. The
 * orders close over the objects passed to `createOrders`, so they affect whatever else shares
 * these. `obey` refuses a body that isn't a record, and otherwise runs the order.
 */
import type { Answer } from '../answer.ts'
import type { Fault, Faults } from './faults.ts'
import { isRecord } from '../records.ts'
import { unexpected } from '../refusal.ts'
import { turn } from '../switches.ts'
import type { Switches } from '../switches.ts'

type Order = (order: Record<string, unknown>) => void

/** What whoever sits at this computer may tell the sandbox, by path. */
export const createOrders = (
  faults: Faults,
  push: (key: string, value: string) => void,
  switches: Switches,
): Record<string, Order> => ({
  '/sandbox/faults': (order) => faults.play(order as Fault),
  '/sandbox/switches': (order) => turn(switches, order),
  '/sandbox/push': ({ key, value }) => {
    if (typeof key !== 'string' || typeof value !== 'string') {
      throw unexpected('7002', 'body', '{key, value} of two texts', { key, value })
    }
    // Reached only with two texts, as the check above throws otherwise.
    push(key, value)
  },
})

export function obey(order: Order, body: unknown): Answer {
  if (!isRecord(body)) throw unexpected('7002', 'body', 'a record', body)
  order(body)
  return { body: 'Done\n' }
}
