import { logger } from '@/core/log/logger'
import { digest } from '@/core/secrets/protection'
import { parseJson, writeJson } from '@/core/values/json'
import { isRecord } from '@/core/values/objects'
import { ECC } from '@/platform/storage/ecc'
import { context } from './context'

type Body = Readonly<Record<string, unknown>>
type Operation = 'encrypt' | 'decrypt'

/** The phone couldn't encrypt or decrypt, or the result can't be read. */
const FAILED = { responseCode: 1, errCode: 1001 }
/** The decrypted text doesn't match the bank's checksum. */
const CHANGED = { responseCode: 1, errCode: 1002 }

/** The phone's module returns one of these in place of a result, as the reason of its failure. */
const markers = ['NIL_DATA_PASSED', 'SIGNATURE_NOT_FOUND', 'SIGNATURE_NOT_VERIFIED']

const generateCheckSum = (text: string) => digest(digest(text))

/** Returns a copy with "$1", "$2" … in place of the texts, and a list of the texts. */
function collectValuesAndUpdateWithIndices(body: unknown) {
  const values: string[] = []
  const data = JSON.parse(JSON.stringify(body), (_, value: unknown) =>
    typeof value === 'string' ? `$${values.push(value)}` : value,
  ) as unknown
  return { data, values }
}

/** Replaces each "$1", "$2" … with its value. A value that looks like "$1" itself stays as it is. */
const splitAndReplaceIndicesWithValue = (text: string, values: readonly string[]) =>
  text.replace(/"\$(\d+)"(?!:)/g, (found, number) => {
    const value = values[Number(number) - 1]
    return value === undefined ? found : `"${value}"`
  })

const run = (operation: Operation, text: string) =>
  new Promise<string>((resolve, reject) => {
    const started = Date.now()
    ECC[operation](text, context().cipher.isSigned, (error, result) => {
      logger(`ECC ${operation}: ${Date.now() - started} ms`)
      // An empty result is valid: the answer had no texts.
      if (error || typeof result !== 'string' || markers.includes(result)) reject(FAILED)
      else resolve(result)
    })
  })

/**
 * Encrypts the texts of a body, but not its structure. `encrypt` and `decrypt` reject with one of the records above.
 */
export async function encrypt(body: Body) {
  const { data, values } = collectValuesAndUpdateWithIndices(body)
  const encrypted = await run('encrypt', values.join(context().cipher.requestSplitter))
  const CheckSum = generateCheckSum(JSON.stringify(body))
  return { data, encryptedData: { ...(parse(encrypted) as Body), CheckSum } }
}

/** Returns the answer with the decrypted texts in `data`. */
export async function decrypt({ encryptedData, ...answer }: Body) {
  const decrypted = await run('decrypt', JSON.stringify(encryptedData))
  const values = decrypted.split(context().cipher.responseSplitter)
  const text = writeJson(answer.data)
  const expected = isRecord(encryptedData) ? encryptedData.CheckSum : undefined
  // The bank sends values as they were in the JSON text, or without its escapes.
  const escaped = () => values.map((value) => JSON.stringify(value).slice(1, -1))
  for (const candidate of [() => values, escaped]) {
    const restored = splitAndReplaceIndicesWithValue(text, candidate())
    if (generateCheckSum(restored) === expected) return { ...answer, data: parse(restored) }
  }
  throw CHANGED
}

function parse(text: string): unknown {
  try {
    return parseJson(text)
  } catch {
    throw FAILED
  }
}
