import { constants, createPublicKey, privateDecrypt, publicEncrypt } from 'node:crypto'
import { SANDBOX } from '../../settings/build.ts'
import type { Answer } from '../answer.ts'
import { chatPage } from '../web/chat.ts'
import { helpPage } from '../web/help.ts'
import { miniAppPage } from '../web/miniApp.ts'
import { privateKey } from '../web/miniAppKey.ts'
import { switchesPage } from '../web/switches.ts'
import { invalid, Refusal } from '../refusal.ts'
import type { Rows } from '../row.ts'

const html = (body: string): Answer => ({ headers: { 'content-type': 'text/html; charset=utf-8' }, body })

const scheme = { padding: constants.RSA_PKCS1_OAEP_PADDING, oaepHash: 'sha256' }
/** The most bytes that fit into one block. */
const PIECE = 190

/** Encrypts a text that only the app can read. */
function seal(text: string) {
  const key = createPublicKey(SANDBOX.privateKeyApp)
  const bytes = Buffer.from(text)
  const pieces = Array.from({ length: Math.ceil(bytes.length / PIECE) }, (_, at) =>
    bytes.subarray(at * PIECE, (at + 1) * PIECE),
  )
  return pieces.map((piece) => publicEncrypt({ key, ...scheme }, piece).toString('base64')).join('::')
}

/** Decrypts a text that the app has encrypted for the servers of mini apps. */
function open(cipher: string) {
  const pieces = cipher.split('::').map((piece) => Buffer.from(piece, 'base64'))
  try {
    return Buffer.concat(pieces.map((piece) => privateDecrypt({ key: privateKey, ...scheme }, piece))).toString()
  } catch {
    throw invalid('text: expected one that was encrypted by miniAppPublicKey')
  }
}

/** Web pages that the app shows, and their servers. They aren't part of the bank's API. */
export const webPaths: Rows = {
  'GET /help/*': {
    caller: 'anyone',
    answer: ({ rest }) => {
      const page = helpPage(rest)
      if (!page) throw new Refusal('404', 'there is no such help page', 404)
      return html(page)
    },
  },
  'GET /switches': { caller: 'anyone', answer: ({ bank }) => html(switchesPage(bank.switches)) },
  'GET /chat': { caller: 'anyone', answer: () => html(chatPage) },
  'GET /miniapp': { caller: 'anyone', answer: ({ query }) => html(miniAppPage(query.get('lang') ?? '')) },
  'GET /miniapp/seal': { caller: 'anyone', answer: ({ query }) => ({ body: seal(query.get('text') ?? '') }) },
  'GET /miniapp/open': { caller: 'anyone', answer: ({ query }) => ({ body: open(query.get('text') ?? '') }) },
}
