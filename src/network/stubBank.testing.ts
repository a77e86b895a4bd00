import { vi } from 'vitest'
import { provideContext } from './context'

/** For tests: a bank with the answers that the test sets, and the settings that requests read. */
export function stubBank() {
  const kept = new Map<string, string>()
  const settings = {
    address: 'https://bank.test/api',
    socketAddress: '',
    maskedFields: ['transactionPin'] as readonly string[],
    cipher: { opensAnswers: false, isSigned: false, requestSplitter: '%!~', responseSplitter: '%!~' },
    userToken: 'Bearer user',
    userIdentifier: '09250000001' as string | undefined,
    cached: (path: string) => kept.get(path),
    cache(path: string, answer: string | undefined) {
      if (answer === undefined) kept.delete(path)
      else kept.set(path, answer)
    },
  }
  provideContext(() => settings)

  const ask = vi.fn<typeof fetch>()
  vi.stubGlobal('fetch', ask)
  const answer = (body: unknown, init?: ResponseInit) => {
    const text = typeof body === 'string' ? body : JSON.stringify(body)
    ask.mockImplementation(async () => new Response(text, init))
  }
  answer({ responseCode: 0 })

  return {
    settings,
    /** The answers that the phone has stored, by path. */
    kept,
    ask,
    answer,
    /** Never answers, until the client gives up. */
    hang() {
      ask.mockImplementation(
        (_, init) =>
          new Promise((_resolve, reject) => {
            init?.signal?.addEventListener('abort', () => reject(new Error('aborted')))
          }),
      )
    },
    /** The last request, as it went out. */
    request: () => new Request(...ask.mock.lastCall!),
  }
}
