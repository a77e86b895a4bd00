import { assignValue } from '../page/assignValue'
import { hasPlaceholders } from '../page/choiceItems'
import { convertedOf } from '../page/conversion'
import type { Field } from './field'
import { indexFields } from './fieldIndex'
import { readLabel } from '../page/labels'
import type { FieldOptions, PageConfiguration, SavedData } from '../page/types'
import { isPath, isVisibleComponent } from '../page/visibility'

const isLabel = ({ input_type }: Field) => input_type === 'label' || input_type === 'notetext'
const isDerived = (field: Field) => isLabel(field) || field.options.isDependent === true
const readsSavedData = (field: Field) =>
  isLabel(field) || field.options.dependency?.some(({ name, value }) => isPath(name) || isPath(value))

/** Their widgets look into `savedData` while they draw. */
const drawsSavedData = ({ input_type, options }: Field) =>
  input_type === 'header' || input_type === 'utilities' || hasPlaceholders(options)

/** The fields of a page, who looks at whom, and who must be told of a change. */
export function createFields(page: PageConfiguration, savedData: () => SavedData) {
  const rows = page.page_field_configuration.map(({ row }) =>
    row.map(({ input_type, options }): Field => ({
      input_type,
      configured: options,
      changes: {},
      options,
      isShown: true,
      state: undefined,
      listeners: undefined,
    })),
  )
  const all = rows.flat()
  const { named, watchers } = indexFields(rows)

  const find = (name = '') => (name === '' ? undefined : named.get(name)?.[0])
  /** The fields of these names, which are joined by "|". */
  const findAll = (names = '') => names.split('|').flatMap((name) => (name.trim() && named.get(name.trim())) || [])
  const valueOf = (name: string) => find(name)?.options.updatedValue
  const chosenIn = (name: string) => {
    const field = find(name)
    return field?.input_type === 'select' || field?.input_type === 'radio' ? field.options.selectedValue : undefined
  }

  let touched = new Set<Field>()
  let depth = 0
  let onAppear: (field: Field) => void = () => {}

  function write(field: Field, changes: FieldOptions) {
    const names = Object.keys(changes) as (keyof FieldOptions)[]
    if (names.every((name) => Object.is(field.options[name], changes[name]))) return
    field.changes = { ...field.changes, ...changes }
    field.options = { ...field.options, ...changes }
    touched.add(field)
  }

  /** Works out anew what follows from other fields and from `savedData`. */
  function derive(field: Field) {
    const isShown = isVisibleComponent(field.options, valueOf, savedData()).showComponent
    if (isShown !== field.isShown) {
      field.isShown = isShown
      touched.add(field)
    }
    if (!isLabel(field)) return
    const isNote = field.input_type === 'notetext'
    const shown = readLabel(field.options, savedData(), isNote ? () => undefined : chosenIn)
    write(field, isNote ? shown : { ...shown, updatedValue: shown.shownValue })
  }

  /** Whoever has changed an amount, its conversion follows: in the field, and in those that the page names. */
  function convert(field: Field) {
    const convertedValue = convertedOf(field.options)
    if (convertedValue === undefined || convertedValue === (field.options.convertedValue ?? '')) return
    write(field, { convertedValue })
    for (const target of findAll(field.options.hiddenFieldName)) {
      write(target, assignValue(target.input_type, target.options, convertedValue))
      // It goes no further: two amounts may name each other.
      write(target, { convertedValue: convertedOf(target.options) })
    }
  }

  function settle() {
    touched.forEach(convert)
    const hidden = new Set<Field>()
    // Fields that are touched on the way join the round.
    for (const { options } of touched) {
      for (const watcher of watchers.get(options.name ?? '') ?? []) {
        if (!watcher.isShown) hidden.add(watcher)
        derive(watcher)
      }
    }
    const told = touched
    touched = new Set()
    for (const field of told) field.state = undefined
    for (const field of told) field.listeners?.forEach((listener) => listener())
    for (const field of hidden) if (field.isShown) onAppear(field)
  }

  /** Does all of the work before anybody hears of it; then each changed field tells its own listeners, once. */
  function change<Result>(work: () => Result): Result {
    depth += 1
    try {
      return work()
    } finally {
      depth -= 1
      if (depth === 0 && touched.size > 0) settle()
    }
  }

  /** Puts other options under what the user did, or with `forgets` in place of it. */
  function lay(field: Field, configured: FieldOptions, forgets: boolean) {
    if (forgets) field.changes = {}
    field.configured = configured
    field.options = { ...configured, ...field.changes }
    touched.add(field)
  }

  change(() => {
    all.forEach(convert)
    all.filter(isDerived).forEach(derive)
  })

  return {
    rows,
    all,
    find,
    valueOf,
    findAll,
    watchersOf: ({ options }: Field): readonly Field[] => watchers.get(options.name ?? '') ?? [],
    write,
    change,
    onAppear: (listener: typeof onAppear) => {
      onAppear = listener
    },

    /** `savedData` holds other values now. */
    refresh: () =>
      change(() => {
        all.filter(readsSavedData).forEach(derive)
        all.filter(drawsSavedData).forEach((field) => touched.add(field))
      }),

    /** The same page in another language, or with other defaults. */
    configure: (next: PageConfiguration) =>
      change(() => {
        const options = next.page_field_configuration.flatMap(({ row }) => row)
        all.forEach((field, index) => lay(field, options[index]?.options ?? field.configured, false))
        all.filter(isDerived).forEach(derive)
      }),

    /** The fields stand again as they came. */
    reset: (fields: readonly Field[] = all) =>
      change(() => {
        fields.forEach((field) => lay(field, field.configured, true))
        fields.filter(isDerived).forEach(derive)
      }),
  }
}

export type Fields = ReturnType<typeof createFields>
