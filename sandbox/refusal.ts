import type { Answer } from './answer.ts'

/** Ends a request with one of the bank's error codes. The message is for the client's developers. */
export class Refusal extends Error {
  readonly answer: Answer

  constructor(code: string, message: string, status = 200) {
    super(message)
    this.answer = { status, body: { responseCode: 1, errCode: code, message, data: {} } }
  }
}

/** The message contains the received value, so don't use this for secrets. */
export const unexpected = (code: string, name: string, expected: string, came: unknown) =>
  new Refusal(code, `${name}: expected ${expected}, came ${JSON.stringify(came) ?? 'nothing'}`)

export const invalid = (message: string) => new Refusal('7002', message)
export const unauthorised = (message: string) => new Refusal('401', message, 401)
