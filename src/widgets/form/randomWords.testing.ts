import type { Random } from '@/core/values/random.testing'
import { readData, readFlag, readLocalizedText } from '@/core/values/readers'
import type { Reader, Shape } from '@/core/values/readers'
import { readItem } from '@/forms/options/choiceOptions'
import { configuredOptions } from '@/forms/options/fieldOptions'
import { readReceipt } from '@/forms/options/receiptOptions'
import { inputTypes } from '@/forms/page/inputTypes'

/** The parts of a reader: readers for the members of a record, one for the items of a list, or two alternatives. */
export type Made = Readonly<{
  record?: Shape
  item?: Reader<unknown>
  either?: readonly Reader<unknown>[]
}>
type Tables = ReadonlyMap<unknown, Made>

const languages = { en: 'Shop', mm: 'ဆိုင်' }

/** The data of the bank, which pages name by paths: one value of each kind. */
const record = {
  name: 'Ma Su',
  id: 501,
  price: '1500',
  shop: { locale: languages },
  gift: languages,
  remarks: 'common.ok',
  isNew: true,
  blank: '',
  missing: null,
}
/** A stranger's name may look like a path. It must never be replaced by the user's data. */
const named = { ...record, name: 'Ma Su {own.secret}' }
export const known = {
  ...named,
  list: [named, { ...named, id: 502 }],
  data: { ...named, list: [named] },
  // Not in `data`, which may be the only entry of a list: a chosen entry is sent with all its members.
  own: { secret: 'Own secret' },
}
export const paths = Object.keys(named)
const forms = Object.values(record)

const itemMembers = ['label', 'value', 'displayLabel', 'description', 'displayAmount', 'showCurrency', 'name']
/** Members that need certain values. All others get any value that their reader accepts. */
const fixed: Readonly<Record<string, readonly unknown[]>> = {
  listKey: ['list', 'data.list'],
  listkey: ['list', 'data.list'],
  URL: ['ask'],
  url: ['ask'],
  // Hidden fields would have no texts.
  isDependent: [undefined],
}

/** A random value that this reader accepts. */
function write(random: Random, tables: Tables, reader: unknown, name = ''): unknown {
  const { below, pick } = random
  const { record: members, item, either } = tables.get(reader) ?? {}
  if (members) {
    const some = Object.entries(members).filter(() => below(3) > 0)
    return Object.fromEntries(some.map(([member, read]) => [member, write(random, tables, read, member)]))
  }
  if (item) return [1, 2].map(() => write(random, tables, item, name))
  if (either) return write(random, tables, pick(either), name)
  if (Object.hasOwn(fixed, name)) return pick(fixed[name]!)
  if (reader === readFlag) return true
  if (reader === readData || reader === readItem) {
    return Object.fromEntries(itemMembers.map((member) => [member, pick(forms)]))
  }
  // Half of the paths lead to a name, since strangers choose their names.
  const path = pick(['name', pick(paths)])
  const ways = [path, `data.${path}`, `${path}|id`, `${path}#id`, `Pay {${path}}`]
  return pick(reader === readLocalizedText ? forms : pick([ways, forms]))
}

/** An option and its value. */
export type Part = readonly [name: string, value: unknown]

/** A field of a random type, with random options. */
export function drawField(random: Random, tables: Tables) {
  const some = Object.entries(configuredOptions).filter(([name]) => name !== 'name' && random.below(3) === 0)
  const options = some.map(([name, read]): Part => [name, write(random, tables, read, name)])
  return { type: random.pick(Object.keys(inputTypes)), options }
}

export const drawReceipt = (random: Random, tables: Tables): readonly Part[] =>
  Object.entries(write(random, tables, readReceipt) as object)
