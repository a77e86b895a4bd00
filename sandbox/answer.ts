import type { Readable } from 'node:stream'

export type Answer = {
  status?: number
  headers?: Record<string, string>
  /** A stream is sent piece by piece, as it comes. */
  body: string | Readable | Record<string, unknown>
}

export const accepted = (data: object): Answer => ({
  body: { responseCode: 0, message: 'Success', data },
})
