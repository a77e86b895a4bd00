import { createCipheriv, createHash } from 'node:crypto'
import { request } from 'node:http'
import type { IncomingMessage, RequestOptions } from 'node:http'
import { onTestFinished } from 'vitest'
import { SANDBOX } from '../settings/build.ts'
import { startSandbox } from './server.ts'

/** How long a test waits for something, since a busy machine is slow. */
export const PATIENT = { timeout: 30_000 }

type Fields = Record<string, unknown>

/** The part of an answer that tests read. */
type Answered = { status: number; responseCode?: number; errCode?: string; data: Fields }

const MASKED = ['password', 'oldPassword', 'transactionPin', 'MSISDN']
const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')

function mask(value: unknown) {
  const cipher = createCipheriv('aes-256-cbc', SANDBOX.sharedSecret3, SANDBOX.sharedSecret4)
  return cipher.update(String(value), 'utf8', 'base64') + cipher.final('base64')
}

/** The signed body of a POST. It doesn't mask the fields. */
export function sign(fields: Fields) {
  const now = new Date()
  const nonce = [
    now.getUTCSeconds(),
    now.getUTCMinutes(),
    now.getUTCHours(),
    now.getUTCFullYear() % 100,
    now.getUTCDate(),
    now.getUTCMonth() + 1,
  ]
    .map((part) => String(part).padStart(2, '0'))
    .join(':')
  const text = JSON.stringify({ ...fields, timestamp: nonce })
  return {
    data: { ...fields, timestamp: Math.floor(now.getTime() / 1000) },
    CheckSum: sha256(sha256(text + SANDBOX.sharedSecret1) + SANDBOX.sharedSecret2),
  }
}

const masked = (fields: Fields) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, MASKED.includes(name) ? mask(value) : value]))

/** Sends a request with headers that `fetch` doesn't allow, such as "host". */
export const sendRaw = (url: string, options: RequestOptions, body = '') =>
  new Promise<IncomingMessage>((resolve, reject) => {
    request(url, options, (response) => resolve(response.resume()))
      .on('error', reject)
      .end(body)
  })

/** Starts a bank for one test, with functions that send requests to it. */
export async function openBank(host?: string) {
  const printed: string[] = []
  const bank = await startSandbox({ host, print: (line) => printed.push(line) })
  onTestFinished(() => bank.close())

  async function send(path: string, body: unknown, authorization: string, method = 'POST'): Promise<Answered> {
    const response = await fetch(`${bank.url}/api/${path}`, {
      method,
      headers: { authorization },
      body: typeof body === 'string' ? body : JSON.stringify(body),
    })
    const text = await response.text()
    return { data: {}, ...(text.startsWith('{') ? JSON.parse(text) : {}), status: response.status }
  }

  const post = (path: string, fields: Fields, authorization: string) => send(path, sign(masked(fields)), authorization)

  const put = (path: string, data: Fields, authorization: string) => send(path, { data }, authorization, 'PUT')

  /** Logs in, but doesn't confirm the OTP. */
  async function enter(username: string, password = '258025') {
    const { data } = await post('adapter/v1/login', { username, password }, SANDBOX.customerPost)
    return { token: `Bearer ${String(data.access_token)}`, transactionId: data.transactionId }
  }

  async function logIn(username: string) {
    const { token, transactionId } = await enter(username)
    await post('adapter/v1/verifyotp', { transactionId, otp: '123456' }, token)
    return token
  }

  /** A token of the app itself, without a user. */
  async function enterAsApp() {
    const { data } = await post('adapter/v1/login', { grantType: 'client_credentials' }, SANDBOX.customerPost)
    return `Bearer ${String(data.access_token)}`
  }

  return { bank, printed, send, post, put, enter, logIn, enterAsApp }
}

export const transfer = { mobile: '09250000002', amount: '1000', remarks: 'Rice', transactionPin: '135790' }
