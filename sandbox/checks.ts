/*
 * Holds the checks that a request to the sandbox has to pass: the token of a build, the token of a
 * user, and the signed body of a POST. checkUser also hands back the session and its user, and
 * openEnvelope the data in clear. What fails is thrown as a refusal whose message says what was
 * expected and what came.
 */
import { createDecipheriv, createHash } from 'node:crypto'
import { SANDBOX } from '../settings/build.ts'
import type { Bank } from './bank.ts'
import { siteSetting } from './data/siteSettings.ts'
import { invalid, Refusal, unauthorised } from './refusal.ts'

type Data = Record<string, unknown>

const buildTokens: Record<string, readonly string[]> = {
  GET: [SANDBOX.customerGet, SANDBOX.agentsGet, SANDBOX.csrGet],
  POST: [SANDBOX.customerPost, SANDBOX.agentsPost, SANDBOX.csrPost],
}

/** Names a token without giving it away. */
function nameOf(token: string) {
  const verb = Object.keys(buildTokens).find((name) => buildTokens[name]?.includes(token))
  if (verb) return `a build's ${verb} token`
  return token ? 'an unknown or expired one' : 'none'
}

/**
 * A verb without an entry in buildTokens is refused whatever its token.
 */
export function checkBuild(verb: string, token: string) {
  if (buildTokens[verb]?.includes(token)) return
  throw unauthorised(`authorization: expected a build's ${verb} token, came ${nameOf(token)}`)
}

export function checkUser(bank: Bank, caller: 'login' | 'user', token: string) {
  const session = bank.sessions.find(token)
  if (!session?.user) throw unauthorised(`authorization: expected a user's token, came ${nameOf(token)}`)
  // With 'login', a session that still waits for its code is enough. With 'user' it is refused,
  // under a code of its own, so that it differs from an unknown token.
  if (caller === 'user' && !session.confirmed) {
    throw new Refusal('-150006', 'authorization: expected a confirmed login, came one without its code')
  }
  return { session, user: session.user }
}

const isRecord = (value: unknown): value is Data =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const digest = (text: string) => createHash('sha256').update(text).digest('hex')

/** Second, minute, hour, year, day and month in UTC, each of two digits. */
function nonceOf(seconds: number) {
  // The ISO text is cut into pairs of digits, and slice drops the century. 2024-03-12T14:05:33
  // becomes 33:05:14:24:12:03.
  const [year, month, day, hour, minute, second] = new Date(seconds * 1000).toISOString().match(/\d\d/g)!.slice(1)
  return [second, minute, hour, year, day, month].join(':')
}

function decrypt(name: string, value: string) {
  try {
    const key = Buffer.from(SANDBOX.sharedSecret3)
    // The length of the key selects the variant of AES: 16 bytes give aes-128-cbc, 32 give
    // aes-256-cbc.
    const cipher = createDecipheriv(`aes-${key.length * 8}-cbc`, key, Buffer.from(SANDBOX.sharedSecret4))
    return cipher.update(value, 'base64', 'utf8') + cipher.final('utf8')
  } catch {
    // A wrong key length or bad padding ends here too. The message tells only the length of the
    // value, not the value.
    throw invalid(`${name}: expected a text of the field cipher, came one of ${value.length} characters in clear`)
  }
}

/** Checks the body of a POST, and gives its data with the masked fields in clear. */
export function openEnvelope(body: unknown): Data {
  if (!isRecord(body) || !isRecord(body.data)) throw invalid('body: expected {data, CheckSum}')
  const { data, CheckSum } = body
  const { timestamp } = data
  if (!Number.isSafeInteger(timestamp)) throw invalid(`timestamp: expected whole seconds, came ${timestamp}`)

  // The app signs the nonce text, then sends the seconds in its place.
  const signed = JSON.stringify({ ...data, timestamp: nonceOf(Number(timestamp)) })
  // The digest covers the exact JSON text, so the order of the keys counts. Replacing the
  // timestamp in a spread copy leaves it at its place in that order.
  const expected = digest(digest(signed + SANDBOX.sharedSecret1) + SANDBOX.sharedSecret2)
  if (CheckSum !== expected) {
    throw invalid(`CheckSum over ${Object.keys(data)}: expected ${expected}, came ${CheckSum}`)
  }

  // Decrypting comes after the checksum, which was made over the masked values, and fills a copy,
  // so `data` stays as it was sent. Masked fields that are absent pass.
  const clear = { ...data }
  for (const name of siteSetting.bffConfigModule.maskRequestParam) {
    const value = data[name]
    if (typeof value === 'number') throw invalid(`${name}: expected a text of the field cipher, came a number`)
    if (typeof value === 'string') clear[name] = decrypt(name, value)
  }
  return clear
}
