/** Ends a request with one of the bank's error codes. The message is for whoever writes the client. */
export class Refusal extends Error {
  readonly code: string
  readonly status: number

  constructor(code: string, message: string, status = 200) {
    super(message)
    this.code = code
    this.status = status
  }
}

export const invalid = (message: string) => new Refusal('7002', message)
export const unauthorised = (message: string) => new Refusal('401', message, 401)
