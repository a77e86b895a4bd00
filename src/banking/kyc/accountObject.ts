import { encryptAES } from '@/core/secrets/protection'
import { isObjectEmpty, isRecord, overlay } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { AppConfig } from '@/platform/app/build'
import { AppCache } from '@/store/preferences'
import { isValidUse } from './useFor'

type Loose = Readonly<Record<string, unknown>>
/** A record, or a list of at most one. */
type Node = Loose | readonly Loose[]

const PHONE = 'PERSONAL_INFORMATION.PHONE'

function readLeaf({ key, value, getValueFrom }: Loose, values: Loose): Loose {
  const name = readText(key)
  if (name === undefined) return {}
  if (getValueFrom !== true) return { [name]: value }
  const found = getValueUsingKey(readText(value), values)
  // The number lies too deep for the request's own cipher of masked fields.
  const isMasked = value === PHONE && !isEmpty(found) && AppCache.get('KEY_MASK_REQUEST_PARAM').includes('MSISDN')
  return { [name]: isMasked ? encryptAES(found, AppConfig) : found }
}

/** What two parts of a list say under the same key: lists are joined, records are laid over each other. */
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

/** One part of the template, filled in with what was collected. */
function buildAccountNode(entry: unknown, values: Loose, flow: string): Node {
  const node: Loose = isRecord(entry) ? entry : {}
  const isList = node.DataType === 'array'
  const fits = (part: unknown) => !isRecord(part) || isEmpty(part.useFor) || isValidUse(part.useFor, flow)
  if (!fits(node)) return isList ? [] : {}
  const { childParameter: children, name } = node
  if (!Array.isArray(children)) return readLeaf(node, values)

  const built = children.filter(fits).map((child) => buildAccountNode(child, values, flow))
  if (isList && isEmpty(name)) return built.length > 0 ? [combineAll(built)] : []
  const merged = overlay(...built.flat())
  if (!isList) return merged
  return isObjectEmpty(merged) ? [] : { [String(name)]: [merged] }
}

/** The account as the bank opens it: its template, filled in with the sections that were collected. */
export const createAccountObject = (template: unknown = {}, values: Loose = {}, flow = '0'): Loose =>
  Object.fromEntries(
    Object.entries(isRecord(template) ? template : {}).map(([key, entry]) => [
      key,
      buildAccountNode(entry, values, flow),
    ]),
  )
