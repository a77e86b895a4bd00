import { encryptAES } from '@/core/secrets/protection'
import { isObjectEmpty, isRecord, overlay } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { isValidUse } from './useFor'

type Loose = Readonly<Record<string, unknown>>
/** A record, or a list with at most one. */
type Node = Loose | readonly Loose[]

const PHONE = 'PERSONAL_INFORMATION.PHONE'

function readLeaf({ key, value, getValueFrom }: Loose, values: Loose): Loose {
  const name = readText(key)
  if (name === undefined) return {}
  if (getValueFrom !== true) return { [name]: value }
  const found = getValueUsingKey(readText(value), values)
  // The request encrypts masked fields itself, but not one as deep as this.
  const isMasked = value === PHONE && !isEmpty(found) && AppCache.get('KEY_MASK_REQUEST_PARAM').includes('MSISDN')
  return { [name]: isMasked ? encryptAES(found, AppConfig) : found }
}

/** Combines two values with the same key: joins lists, and merges records. */
function combine(one: unknown, other: unknown) {
  if (Array.isArray(one)) return [...one, ...[other].flat()] as unknown[]
  return isRecord(one) && isRecord(other) ? overlay(one, other) : other
}

function combineAll(nodes: readonly Node[]) {
  const combined = new Map<string, unknown>()
  for (const [key, value] of nodes.flat().flatMap((node) => Object.entries(node))) {
    combined.set(key, combined.has(key) ? combine(combined.get(key), value) : value)
  }
  return Object.fromEntries(combined)
}

/** Fills the collected values into one part of the template. */
function buildAccountNode(entry: unknown, values: Loose, flow: string): Node {
  const node: Loose = isRecord(entry) ? entry : {}
  const isList = node.DataType === 'array'
  const isForFlow = (part: unknown) => !isRecord(part) || isEmpty(part.useFor) || isValidUse(part.useFor, flow)
  if (!isForFlow(node)) return isList ? [] : {}
  const { childParameter: children, name } = node
  if (!Array.isArray(children)) return readLeaf(node, values)

  const built = children.filter(isForFlow).map((child) => buildAccountNode(child, values, flow))
  if (isList && isEmpty(name)) return built.length > 0 ? [combineAll(built)] : []
  const merged = overlay(...built.flat())
  if (!isList) return merged
  return isObjectEmpty(merged) ? [] : { [String(name)]: [merged] }
}

/** Builds the record of a new account: fills the collected sections into the bank's template. */
export const createAccountObject = (template: unknown = {}, values: Loose = {}, flow = '0'): Loose =>
  Object.fromEntries(
    Object.entries(isRecord(template) ? template : {}).map(([key, entry]) => [
      key,
      buildAccountNode(entry, values, flow),
    ]),
  )
