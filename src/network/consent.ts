import type { ServerCall } from './call'

/** Whether the user wants what is about to change at the bank. */
type AskForChange = (call: ServerCall) => Promise<boolean>

let ask: AskForChange = async () => true

/** The open screen lives on a higher floor, which hands over the question. */
export function provideConsent(asker: AskForChange) {
  ask = asker
}

export const mayChange = (call: ServerCall) => ask(call)
