import type { pki } from 'node-forge'
import { logger } from '@/core/log/logger'
import { AppConfig } from '@/platform/app/build'
import { randomBytes } from '@/platform/storage/random'

/** The most bytes that a 2048-bit key can encrypt at once. */
const PIECE = 190
const BETWEEN_PIECES = '::'

/** Loads the package on demand: it is large, and only mini apps need it. */
const load = async () => (await import('node-forge')).default
type Forge = Awaited<ReturnType<typeof load>>

const digests = ({ md }: Forge) => ({ md: md.sha256.create(), mgf1: { md: md.sha256.create() } })

/** The package takes bytes as a text, with one character for each. */
const toBinary = (bytes: Uint8Array) => String.fromCharCode(...bytes)

/** A slow phone takes seconds for a piece. The pause before each one lets it react to the user. */
async function convertAll(pieces: readonly string[], convert: (piece: string) => string) {
  const done: string[] = []
  for (const piece of pieces) {
    await new Promise((resolve) => setTimeout(resolve))
    done.push(convert(piece))
  }
  return done
}

function encryptPiece(forge: Forge, key: pki.rsa.PublicKey, piece: string) {
  // Without a seed, the package would use predictable numbers on phones.
  const options = { ...digests(forge), seed: toBinary(randomBytes(32)) }
  return forge.util.encode64(key.encrypt(piece, 'RSA-OAEP', options))
}

/** Encrypts a text for the servers of mini apps. `undefined` if that fails. */
export async function encryptRSA(text: string): Promise<string | undefined> {
  try {
    const forge = await load()
    const key = forge.pki.publicKeyFromPem(AppConfig.miniAppPublicKey)
    const bytes = forge.util.encodeUtf8(text)
    const pieces = Array.from({ length: Math.ceil(bytes.length / PIECE) }, (_, at) =>
      bytes.slice(at * PIECE, (at + 1) * PIECE),
    )
    return (await convertAll(pieces, (piece) => encryptPiece(forge, key, piece))).join(BETWEEN_PIECES)
  } catch (error) {
    logger('Encryption failed:', String(error))
    return undefined
  }
}

/** Decrypts a text that was encrypted for the app. `undefined` for any other text. */
export async function decryptRSA(cipher: string): Promise<string | undefined> {
  try {
    const forge = await load()
    const key = forge.pki.privateKeyFromPem(AppConfig.privateKeyApp)
    const decryptPiece = (piece: string) => key.decrypt(forge.util.decode64(piece), 'RSA-OAEP', digests(forge))
    const pieces = await convertAll(cipher.split(BETWEEN_PIECES), decryptPiece)
    return forge.util.decodeUtf8(pieces.join(''))
  } catch (error) {
    logger('Decryption failed:', String(error))
    return undefined
  }
}
