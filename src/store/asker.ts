/** Whoever asks the bank: a screen, or one plain `run`. Holds the questions that wait for their answers, by name. */
export type Asker = Map<string, object>

/**
 * Asks for somebody. The newest question of a name wins: an older one gets nothing. One that must be `alone` isn't
 * asked while another of its name waits.
 */
export async function askFor<Answer>(
  asker: Asker,
  name: string,
  alone: boolean | undefined,
  ask: () => Promise<Answer>,
): Promise<Answer | undefined> {
  if (alone && asker.has(name)) return undefined
  const question = {}
  asker.set(name, question)
  const answer = await ask()
  if (asker.get(name) !== question) return undefined
  asker.delete(name)
  return answer
}
