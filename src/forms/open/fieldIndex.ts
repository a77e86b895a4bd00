import type { Field } from './field'

/** Names of the fields that this one depends on, or is compared with. */
const observedNames = ({ isDependent, dependency = [], displayValue, compareWith, validateAge }: Field['options']) => [
  ...(isDependent ? dependency.map(({ name = '' }) => name) : []),
  ...(displayValue?.enabled ? [displayValue.bindFrom ?? ''] : []),
  ...[compareWith, validateAge?.compareFrom].filter((name) => typeof name === 'string'),
]

/** Built once for each page, so that a typed letter updates only the fields that depend on it. */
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
      add(watchers, new Set(observedNames(field.options)), field)
    }
  }
  return { named, watchers }
}
