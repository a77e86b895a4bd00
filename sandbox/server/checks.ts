import { createDecipheriv, createHash } from 'node:crypto'
import { SANDBOX } from '../../settings/build.ts'
import type { Bank } from '../bank.ts'
import { maskedFields } from '../data/siteSettings.ts'
import { isRecord } from '../records.ts'
import { invalid, Refusal, unauthorised, unexpected } from '../refusal.ts'

const buildTokens: Record<string, readonly string[]> = {
  GET: [SANDBOX.customerGet, SANDBOX.agentsGet, SANDBOX.csrGet],
  POST: [SANDBOX.customerPost, SANDBOX.agentsPost, SANDBOX.csrPost],
}

/** Describes a token without printing it. */
function nameOf(token: string) {
  const verb = Object.keys(buildTokens).find((name) => buildTokens[name]?.includes(token))
  if (verb) return `a build's ${verb} token`
  return token ? 'an unknown or expired one' : 'none'
}

/** Configuration can be read with a build's GET token, for every verb, and with the token of any login. */
export function checkBuild(bank: Bank, verb: string, path: string, token: string) {
  const isConfiguration = path.startsWith('cms/')
  const expected = isConfiguration ? 'GET' : verb
  if (buildTokens[expected]?.includes(token) || (isConfiguration && bank.sessions.find(token))) return
  throw unauthorised(`authorization: expected a build's ${expected} token, came ${nameOf(token)}`)
}

export function checkApp(bank: Bank, token: string) {
  const session = bank.sessions.find(token)
  if (session && !session.user) return session
  throw unauthorised(`authorization: expected a token of the app itself, came ${session ? "a user's" : nameOf(token)}`)
}

export function checkUser(bank: Bank, caller: 'login' | 'user', token: string) {
  const session = bank.sessions.find(token)
  if (!session?.user) throw unauthorised(`authorization: expected a user's token, came ${nameOf(token)}`)
  if (caller === 'user' && !session.confirmed) {
    throw new Refusal('-150006', 'authorization: expected a confirmed login, came one without its code')
  }
  return { session, user: session.user }
}

/** A token of the app itself, or of a user. */
export const checkToken = (bank: Bank, token: string) =>
  bank.sessions.find(token)?.user ? checkUser(bank, 'user', token).session : checkApp(bank, token)

const digest = (text: string) => createHash('sha256').update(text).digest('hex')

/** Second, minute, hour, year, day and month in UTC, each of two digits. */
function nonceOf(seconds: unknown) {
  const at = new Date(Number.isInteger(seconds) ? Number(seconds) * 1000 : NaN)
  if (isNaN(at.getTime())) throw unexpected('7002', 'timestamp', 'whole seconds since 1970', seconds)
  const [year, month, day, hour, minute, second] = at.toISOString().match(/\d\d/g)!.slice(1)
  return [second, minute, hour, year, day, month].join(':')
}

/** Decrypts a field that the app has encrypted. */
export function decrypt(name: string, value: unknown) {
  try {
    const key = Buffer.from(SANDBOX.sharedSecret3)
    const cipher = createDecipheriv(`aes-${key.length * 8}-cbc`, key, Buffer.from(SANDBOX.sharedSecret4))
    return cipher.update(String(value), 'base64', 'utf8') + cipher.final('utf8')
  } catch {
    throw invalid(`${name}: expected a text of the field cipher, came a plain ${typeof value}`)
  }
}

/** The data of a PUT, which is neither signed nor encrypted. */
export function openRecord(body: unknown) {
  if (!isRecord(body) || !isRecord(body.data)) throw invalid('body: expected {data}')
  return body.data
}

/** Checks the body of a POST, and returns its data with the masked fields decrypted. */
export function openEnvelope(body: unknown) {
  if (!isRecord(body) || !isRecord(body.data)) throw invalid('body: expected {data, CheckSum}')
  const { data, CheckSum } = body
  // The app signs the nonce text, then sends the seconds in its place.
  const signed = JSON.stringify({ ...data, timestamp: nonceOf(data.timestamp) })
  const expected = digest(digest(signed + SANDBOX.sharedSecret1) + SANDBOX.sharedSecret2)
  if (CheckSum !== expected) {
    throw unexpected('7002', `CheckSum over ${Object.keys(data)}`, expected, CheckSum)
  }

  const clear = { ...data }
  for (const name of maskedFields) {
    if (Object.hasOwn(data, name)) clear[name] = decrypt(name, data[name])
  }
  return clear
}
