import type { ServerCall } from './call'

/** Whether a change may be sent to the bank. It may ask the user. */
type AskForChange = (call: ServerCall) => Promise<boolean>

let ask: AskForChange = async () => true

/** A higher floor provides the question, since only that floor knows the open screen. */
export function provideConsent(asker: AskForChange) {
  ask = asker
}

export const mayChange = (call: ServerCall) => ask(call)
