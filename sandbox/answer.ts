import type { Readable } from 'node:stream'
import { texts, wordsIn } from './data/fields.ts'
import type { Names } from './data/fields.ts'

export type Answer = {
  status?: number
  headers?: Record<string, string>
  /** A stream is sent piece by piece, as it comes. */
  body: string | Readable | Record<string, unknown>
}

/** If `errCode` is given, the app shows its own text for it. */
export const accepted = (data: object, errCode?: string): Answer => ({
  body: { responseCode: 0, errCode, message: 'Success', data },
})

/** Success, with a message in the user's language that says what was changed. */
export const acceptedWithMessage = ({ language }: { language: string }, ...words: Names): Answer => ({
  body: { responseCode: 0, message: wordsIn(language, texts(...words)), data: {} },
})
