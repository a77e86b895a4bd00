import type { Field } from './field'

/** Names of the fields whose values this one looks at, or is judged by. */
const lookedAt = ({ isDependent, dependency = [], displayValue, compareWith, validateAge }: Field['options']) => [
  ...(isDependent ? dependency.map(({ name = '' }) => name) : []),
  ...(displayValue?.enabled ? [displayValue.bindFrom ?? ''] : []),
  ...[compareWith, validateAge?.compareFrom].filter((name) => typeof name === 'string'),
]

/** Made once for each page, so that a typed letter asks only the fields that look at it. */
export function indexFields(rows: readonly (readonly Field[])[]) {
  const named = new Map<string, Field[]>()
  const watchers = new Map<string, Field[]>()

  function add(index: Map<string, Field[]>, names: Iterable<string>, field: Field) {
    for (const name of names) {
      const fields = index.get(name)
      if (fields) fields.push(field)
      else index.set(name, [field])
    }
  }
  for (const row of rows) {
    for (const field of row) {
      if (field.options.name) add(named, [field.options.name], field)
      add(watchers, new Set(lookedAt(field.options)), field)
    }
  }
  return { named, watchers }
}
