/*
 * Runs a table of request results through getFormattedResponse twice, once as a read and once as a
 * change. The two differ where the bank may have done the work although its answer is missing or
 * doubtful: a read then mostly fails and can be repeated, while a change becomes pending.
 */
import { expect, test } from 'vitest'
import { getFormattedResponse } from './answer'
import type { AnswerStatus } from './answer'

/**
 * Matches the app's substitute for a lost answer. Its status is 200 whatever the server sent, so a
 * 504 to a change shows up here as 200.
 */
const PENDING = { errCode: '-11000', responseCode: 2, message: 'Pending', statusCode: 200 }
/**
 * The default failure, also used when no status came back at all; its 404 then doesn't mean that a
 * server answered.
 */
const FAILED = { errCode: 404, responseCode: 1, message: 'Please try after sometime.', statusCode: 404 }
const failed = (status: number) => ({ ...FAILED, errCode: status, statusCode: status })

/**
 * Without a body, the result stands for an empty response, as in the rows for 204, 429 and 498.
 */
const answered = (status: number, body?: unknown): AnswerStatus => ({ kind: 'answered', status, body })
/**
 * The status is the body's own if that is a number other than 0, such as 208 inside a 200.
 * Otherwise it is the HTTP status.
 */
const success = (status: number) => ({ statusCode: status, responseCode: 0 })
/**
 * A clear refusal settles a change even with a 500, since the bank itself says no. With a 502 or
 * 504 it doesn't count, because a gateway may have written it.
 */
const refusal = { responseCode: 1, errCode: '-120008' }
/**
 * A text body is no record. With a 200 it leaves a change in doubt, but a 403 or 404 means that
 * the request was turned away, so the change fails like a read.
 */
const page = '<!doctype html><title>Free Wi-Fi</title>'

// Each row holds a name, the result, the answer to a read and the answer to a change, where 'same'
// repeats the read's. For example, a 500 with responseCode 0 fails as a read, but is pending as a
// change: the server crashed, yet the work may be done.
test.each<[string, AnswerStatus, read: unknown, change: unknown]>([
  ['not sent', { kind: 'unsent' }, FAILED, FAILED],
  ['lost on the way', { kind: 'lost' }, FAILED, PENDING],
  ['timed out', { kind: 'timedOut' }, PENDING, PENDING],

  ['accepted', answered(200, { responseCode: 0, a: 1 }), { statusCode: 200, responseCode: 0, a: 1 }, 'same'],
  ['refused', answered(200, refusal), { statusCode: 200, ...refusal }, 'same'],
  ['refused with a 400', answered(400, refusal), { statusCode: 400, ...refusal }, 'same'],
  ['refused with a 403 without a code', answered(403, { error: 'no' }), { statusCode: 403, error: 'no' }, 'same'],
  ['refused with a 500', answered(500, refusal), failed(500), 'same'],
  ['refused by an error code alone', answered(200, { errCode: 7 }), { statusCode: 200, errCode: 7 }, 'same'],
  ['refused with a 503', answered(503, { responseCode: '1' }), failed(503), 'same'],
  ['no such path', answered(404, page), FAILED, 'same'],
  ['turned away by a firewall', answered(403, page), failed(403), 'same'],
  ['turned away because of too many requests', answered(429), failed(429), 'same'],
  ['login expired', answered(401, refusal), { statusCode: 401 }, 'same'],
  ['login expired, with a 498', answered(498), { statusCode: 498 }, 'same'],

  ['a status of its own', answered(200, { statusCode: 208, responseCode: 0 }), success(208), 'same'],
  ['a record in place of a message', answered(200, { responseCode: 0, message: { en: 'Hi' } }), success(200), 'same'],
  ['a blank status of its own', answered(200, { statusCode: '', responseCode: 0 }), success(200), 'same'],

  ['a web page', answered(200, page), failed(200), PENDING],
  ['a list', answered(200, [{ responseCode: 0 }]), failed(200), PENDING],
  ['nothing', answered(204), failed(204), PENDING],
  ['a record without a response code', answered(200, { ok: true }), { statusCode: 200, ok: true }, PENDING],
  ['a crash without a body', answered(500), failed(500), PENDING],
  ['a crash with a report', answered(500, { error: 'Internal Server Error' }), failed(500), PENDING],
  ['a crash after the work was done', answered(500, { responseCode: 0 }), failed(500), PENDING],
  ['a gateway that lost its server', answered(502, refusal), failed(502), PENDING],
  ['a gateway that waited too long', answered(504, refusal), { statusCode: 504, ...refusal }, PENDING],
  [
    'a gateway that reports a time-out',
    answered(408, { error: 'time-out' }),
    { statusCode: 408, error: 'time-out' },
    PENDING,
  ],
])('%s', (_, outcome, read, change) => {
  expect(getFormattedResponse(outcome)).toEqual(read)
  expect(getFormattedResponse(outcome, true)).toEqual(change === 'same' ? read : change)
})
