/*
 * Maps three sandbox paths to functions that act on the faults, the switches and the push function
 * handed to `createCommands`. `runCommand` first makes sure that the body is a record, then runs
 * the command. "Done" is answered only if nothing was thrown.
 */
import type { Answer } from '../answer.ts'
import type { Fault, Faults } from './faults.ts'
import { isRecord } from '../records.ts'
import { unexpected } from '../refusal.ts'
import { changeSwitches } from '../switches.ts'
import type { Switches } from '../switches.ts'

type Command = (body: Record<string, unknown>) => void

/** Commands that the sandbox accepts from its own computer, by path. */
export const createCommands = (
  faults: Faults,
  push: (key: string, value: string) => void,
  switches: Switches,
): Record<string, Command> => ({
  '/sandbox/faults': (body) => faults.play(body as Fault),
  '/sandbox/switches': (body) => changeSwitches(switches, body),
  '/sandbox/push': ({ key, value }) => {
    // Both must be texts, even empty ones, before anything is pushed.
    if (typeof key !== 'string' || typeof value !== 'string') {
      throw unexpected('7002', 'body', '{key, value} of two texts', { key, value })
    }
    push(key, value)
  },
})

export function runCommand(command: Command, body: unknown): Answer {
  if (!isRecord(body)) throw unexpected('7002', 'body', 'a record', body)
  command(body)
  return { body: 'Done\n' }
}
