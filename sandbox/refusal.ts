import type { Answer } from './answer.ts'

/** Ends a request with one of the bank's error codes. The message is for whoever writes the client. */
export class Refusal extends Error {
  readonly answer: Answer

  constructor(code: string, message: string, status = 200) {
    super(message)
    this.answer = { status, body: { responseCode: 1, errCode: code, message, data: {} } }
  }
}

/** Shows what came, so it is not for secrets. */
export const unexpected = (code: string, name: string, expected: string, came: unknown) =>
  new Refusal(code, `${name}: expected ${expected}, came ${JSON.stringify(came) ?? 'nothing'}`)

export const invalid = (message: string) => new Refusal('7002', message)
export const unauthorised = (message: string) => new Refusal('401', message, 401)
