import type { Readable } from 'node:stream'
import { texts, wordsIn } from './data/fields.ts'
import type { Names } from './data/fields.ts'

export type Answer = {
  status?: number
  headers?: Record<string, string>
  /** A stream is sent piece by piece, as it comes. */
  body: string | Readable | Record<string, unknown>
}

/** With an `errCode`, the app has words of its own for the success. */
export const accepted = (data: object, errCode?: string): Answer => ({
  body: { responseCode: 0, errCode, message: 'Success', data },
})

/** What was changed, in the user's language. */
export const told = ({ language }: { language: string }, ...words: Names): Answer => ({
  body: { responseCode: 0, message: wordsIn(language, texts(...words)), data: {} },
})
