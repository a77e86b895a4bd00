import { logger } from '@/core/log/logger'
import { digest } from '@/core/secrets/protection'
import { isRecord } from '@/core/values/objects'
import { ECC } from '@/platform/storage/ecc'
import { context } from './context'

type Body = Readonly<Record<string, unknown>>
type Operation = 'encrypt' | 'decrypt'

/** The phone couldn't encrypt or decrypt, or made nothing readable of it. */
const FAILED = { responseCode: 1, errCode: 1001 }
/** What was decrypted isn't what the bank had signed with its checksum. */
const CHANGED = { responseCode: 1, errCode: 1002 }

/** With these, the phone's module says why it gives nothing. */
const markers = ['NIL_DATA_PASSED', 'SIGNATURE_NOT_FOUND', 'SIGNATURE_NOT_VERIFIED']

const generateCheckSum = (text: string) => digest(digest(text))

/** A copy in which "$1", "$2" … stand for the texts, and these texts in their order. */
function collectValuesAndUpdateWithIndices(body: unknown) {
  const values: string[] = []
  const data = JSON.parse(JSON.stringify(body), (_, value: unknown) =>
    typeof value === 'string' ? `$${values.push(value)}` : value,
  ) as unknown
  return { data, values }
}

/** Puts each value in the place of its number. A value that looks like such a number stays as it is. */
const splitAndReplaceIndicesWithValue = (text: string, values: readonly string[]) =>
  text.replace(/"\$(\d+)"(?!:)/g, (found, place) => {
    const value = values[Number(place) - 1]
    return value === undefined ? found : `"${value}"`
  })

const run = (operation: Operation, text: string) =>
  new Promise<string>((resolve, reject) => {
    const started = Date.now()
    ECC[operation](text, context().cipher.isSigned, (error, result) => {
      logger(`ECC ${operation}: ${Date.now() - started} ms`)
      // An answer without texts is decrypted to an empty one.
      if (error || typeof result !== 'string' || markers.includes(result)) reject(FAILED)
      else resolve(result)
    })
  })

/**
 * Encrypts the texts of a body, and leaves its form readable. Like `decrypt`, it rejects with a record that tells the
 * kind of failure.
 */
export async function encrypt(body: Body) {
  const { data, values } = collectValuesAndUpdateWithIndices(body)
  const encrypted = await run('encrypt', values.join(context().cipher.requestSplitter))
  const CheckSum = generateCheckSum(JSON.stringify(body))
  return { data, encryptedData: { ...(parse(encrypted) as Body), CheckSum } }
}

/** Gives the answer with its texts back in `data`. */
export async function decrypt({ encryptedData, ...answer }: Body) {
  const decrypted = await run('decrypt', JSON.stringify(encryptedData))
  const values = decrypted.split(context().cipher.responseSplitter)
  const text = JSON.stringify(answer.data)
  const expected = isRecord(encryptedData) ? encryptedData.CheckSum : undefined
  // Values come as they stood in the JSON text, or else with bare quotation marks.
  const escaped = () => values.map((value) => JSON.stringify(value).slice(1, -1))
  for (const candidate of [() => values, escaped]) {
    const restored = splitAndReplaceIndicesWithValue(text, candidate())
    if (generateCheckSum(restored) === expected) return { ...answer, data: parse(restored) }
  }
  throw CHANGED
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw FAILED
  }
}
