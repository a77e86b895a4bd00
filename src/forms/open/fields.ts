import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { hasPlaceholders } from '../page/choiceItems'
import { isListed } from '../page/assignValue'
import { isSameItem } from '../page/choices'
import { convertedOf } from '../page/conversion'
import { activeValue } from './field'
import type { Cause, Field, ValueInput, EnteredBy, OptionOverrides } from './field'
import { indexFields } from './fieldIndex'
import { currentValue } from './currentValue'
import { inputTypes } from '../page/inputTypes'
import { isOn } from '../page/inputs/others'
import { fieldToSend } from '../page/fieldToSend'
import type { FieldOptions, InputType, PageConfiguration, ReadField, SavedData } from '../page/types'
import { isPath, isVisibleComponent } from '../page/visibility'

/** What it says is worked out. */
const isLabel = ({ input_type }: Field) => inputTypes[input_type].show !== undefined
const isDerived = (field: Field) => isLabel(field) || field.options.isDependent === true
const hasList = ({ input_type }: Field) => inputTypes[input_type].holds !== undefined
/** Whether its value is picked. A new pick clears the fields that it hides; a text that is being corrected doesn't. */
const isPicked = ({ input_type }: Field) => !inputTypes[input_type].isTyped
const readsSavedData = (field: Field) =>
  isLabel(field) || field.options.dependency?.some(({ name, value }) => isPath(name) || isPath(value))

/** Their widgets look into `savedData` while they draw. */
const readers: readonly InputType[] = ['header', 'utilities', 'preview_details', 'listwidgetType2']
const drawsSavedData = ({ input_type, options }: Field) => readers.includes(input_type) || hasPlaceholders(options)

const switches: readonly InputType[] = ['switch', 'terms-condition']

/** The value that a rule compares. A switch is off until it is used, and records of the bank may have 1 or "0" there. */
function comparedValue({ input_type, options: { updatedValue } }: ReadField) {
  if (!switches.includes(input_type)) return updatedValue
  const isOff = isEmpty(updatedValue) || ['false', '0'].includes(asText(updatedValue))
  return isOn(updatedValue) || (!isOff && updatedValue)
}

/** Whether what the page's path gives has changed. A default in another language hasn't. */
const hasOtherBinding = ({ responseBindFrom, defaultValue }: FieldOptions, next: FieldOptions) =>
  responseBindFrom !== undefined && JSON.stringify(defaultValue) !== JSON.stringify(next.defaultValue)

/** What nobody has used yet. */
const initialState = {
  overrides: {},
  given: {},
  brought: [],
  cause: { userAction: 0, via: [] },
  awaitsList: false,
  appliedValue: undefined,
}

/** The values that other fields have brought into this one, except those that came from `source`. */
const without = (source: Field | undefined, { brought }: Field) =>
  brought.filter(({ cause: { via } }) => via.at(-1) !== source)

/** Such as an amount of one's own, below a choice of the same name. It says nothing of that choice. */
const isBroughtUpBy = (name: string, { options: { isDependent, dependency = [] } }: Field) =>
  isDependent === true && dependency.some((rule) => rule.name === name)

type Hook = (field: Field) => unknown

/** The fields of a page, who looks at whom, and who must be told of a change. */
export function createFields(page: PageConfiguration, savedData: () => SavedData) {
  const rows = page.page_field_configuration.map(({ row }) =>
    row.map(({ input_type, options }): Field => ({
      input_type,
      configured: options,
      ...initialState,
      options,
      isVisible: true,
      state: undefined,
      stateWithoutError: undefined,
      listeners: undefined,
    })),
  )
  const all = rows.flat()
  const { named, watchers } = indexFields(rows)

  /**
   * The fields of this name that are in sight. In others may stand what belongs to another choice, so they say nothing.
   * Where rules look at each other in a circle, those that ask already count as in sight.
   */
  const findAllVisible = (name: string, asking: readonly Field[] = []) =>
    (named.get(name) ?? []).filter((field) => asking.includes(field) || isInSight(field, asking))
  const findVisible = (name: string, asking?: readonly Field[]) => fieldToSend(findAllVisible(name, asking))
  const isInSight = (field: Field, asking: readonly Field[] = []): boolean => {
    const observe = (name: string, isCompared: boolean) => {
      const alike = findAllVisible(name, [...asking, field])
      const seen = fieldToSend(alike.filter((one) => !isBroughtUpBy(name, one))) ?? fieldToSend(alike)
      return isCompared && seen ? comparedValue(seen) : seen?.options.updatedValue
    }
    return isVisibleComponent(field.options, observe, savedData()).showComponent
  }
  const valueOf = (name: string) => findVisible(name)?.options.updatedValue
  const chosenIn = (name: string) => {
    const field = findVisible(name)
    return field?.input_type === 'select' || field?.input_type === 'radio' ? field.options.selectedValue : undefined
  }
  /** The fields of these names, which are joined by "|". */
  const findAll = (names = '') => names.split('|').flatMap((name) => named.get(name.trim()) ?? [])

  /** How often the user has done something. */
  let acts = 0
  /** Why the form writes just now, if not by itself. */
  let cause: Cause | undefined
  let depth = 0
  /** Those whose values others may follow. */
  let changed = new Set<Field>()
  /** Those that are to be drawn anew, and whether more than their mistake is. */
  let toRedraw = new Map<Field, boolean>()
  let hooks: Readonly<{ onValue?: Hook; onAppear?: Hook }> = {}

  function recompute(field: Field) {
    const { updatedValue, selectedValue, rateStatus } = field.options
    const base = { ...field.configured, ...field.overrides }
    // A code may ask for what a late list lacks. Then the user chooses.
    const isFree = base.isScanned && hasList(field) && base.status === 'ready' && !isListed(base, base.defaultValue)
    field.options = { ...base, ...currentValue(field, base, savedData()), ...(isFree && { isDisabled: false }) }
    toRedraw.set(field, true)
    const isSame =
      Object.is(updatedValue, field.options.updatedValue) &&
      Object.is(selectedValue, field.options.selectedValue) &&
      Object.is(rateStatus, field.options.rateStatus)
    if (!isSame) changed.add(field)
  }

  /** Tells whether that is new. */
  function note(field: Field, notes: FieldOptions): boolean {
    const names = Object.keys(notes) as (keyof FieldOptions)[]
    if (names.every((name) => Object.is(field.options[name], notes[name]))) return false
    field.overrides = { ...field.overrides, ...notes }
    if (names.some((name) => name !== 'error')) recompute(field)
    else {
      // Nothing else follows from a mistake.
      field.options = { ...field.options, ...notes }
      toRedraw.set(field, toRedraw.get(field) ?? false)
    }
    return true
  }

  /** What the form writes now follows from this. */
  const currentCause = () => cause ?? { userAction: acts, via: [] }

  /** Something was given to the field, or taken from it. */
  function update(field: Field, why = currentCause()) {
    field.cause = why
    recompute(field)
    changed.add(field)
    if (isLabel(field)) updateDerived(field)
  }

  /**
   * Every value comes into an open form this way. Returns whether the field has taken it.
   *
   * What the form itself gives, such as the answer to a check, follows from something that the user did, by way of one
   * or more fields. The field refuses it if it is one of those, or if the user has changed the field since then.
   *
   * `since` is for a value that has stood there before in another form, and so is no newer than that.
   */
  function setValue(field: Field, by: EnteredBy, given: ValueInput, since?: Cause): boolean {
    const why = since ?? (by === 'user' ? { userAction: (acts += 1), via: [] } : currentCause())
    const entry = { ...given, cause: why }
    if (by === 'form') {
      const { user } = field.given
      const others = without(why.via.at(-1), field)
      const isCircle = why.via.includes(field)
      field.brought = isCircle
        ? others
        : [...others, entry].sort((one, other) => one.cause.userAction - other.cause.userAction)
      if (isCircle || (user && user.cause.userAction > why.userAction)) return false
    }
    field.given = by === 'form' ? { ...field.given, user: undefined } : { ...field.given, [by]: entry }
    field.awaitsList = false
    update(field, why)
    return true
  }

  /**
   * Takes back the values that `source` has brought into other fields. Without `source`, these are the ones that an answer
   * of the bank's has brought on its own. Fields whose change is the reason for this keep theirs.
   */
  function withdraw(source: Field | undefined, from = all) {
    for (const field of from) {
      if (field.brought.length === 0) continue
      const others = without(source, field)
      if (others.length === field.brought.length || currentCause().via.includes(field)) continue
      field.brought = others
      update(field)
    }
  }

  /** Forgets what the user gave. What would stand there without them counts again. */
  function letGo(field: Field) {
    const { selectedValue } = field.options
    field.given = { ...field.given, user: undefined }
    update(field)
    // Another item may have the same value, and bring something else.
    if (!isSameItem(field.options.selectedValue, selectedValue)) field.appliedValue = selectedValue
  }

  /**
   * A new choice is changing the page. Forgets what the user gave to this field before they made it. A choice that only
   * waits for its list isn't new.
   */
  function release(field: Field) {
    const { via } = currentCause()
    const { user } = field.given
    const { from, to } = field.options
    note(field, { error: undefined })
    if (from?.selectedValue) note(field, { from: { ...from, selectedValue: undefined } })
    if (to?.selectedValue) note(field, { to: { ...to, selectedValue: undefined } })
    const isNewer = (one: Field) => user && (activeValue(one)?.cause.userAction ?? 0) >= user.cause.userAction
    if (!via.some((one) => isPicked(one) && isNewer(one)) || via.includes(field)) return
    letGo(field)
  }

  /** Works out anew what follows from other fields and from `savedData`. */
  function updateDerived(field: Field) {
    // A label may hide what it reads, and bring it up again without end.
    if (currentCause().via.filter((one) => one === field).length > 1) return
    const isVisible = isInSight(field)
    if (isVisible !== field.isVisible) {
      field.isVisible = isVisible
      toRedraw.set(field, true)
      changed.add(field)
      const { userAction, via, awaitsAnswer } = currentCause()
      // It had gone only until the answer came, and keeps what the user gave.
      const isBack = field.cause.awaitsAnswer && field.cause.userAction === userAction
      field.cause = currentCause()
      if (!awaitsAnswer && !isBack && via.some(isPicked)) release(field)
      if (isVisible) hooks.onAppear?.(field)
      else causedBy(field, () => withdraw(field))
    }
    const shown = inputTypes[field.input_type].show?.(field.options, savedData(), chosenIn)
    if (shown && note(field, shown)) field.cause = currentCause()
  }

  /** Whoever has changed an amount, its conversion follows: in the field, and in those that the page names. */
  function convert(field: Field) {
    const { convert: work = convertedOf } = inputTypes[field.input_type]
    const convertedValue = field.isVisible ? work(field.options) : undefined
    if ((convertedValue ?? '') === (field.options.convertedValue ?? '')) return
    note(field, { convertedValue })
    if (!field.isVisible) return
    causedBy(field, () =>
      findAll(field.options.hiddenFieldName).forEach((target) => setValue(target, 'form', { value: convertedValue })),
    )
  }

  /** Fields that change on the way have their turn, too. */
  function propagate() {
    while (changed.size > 0) {
      const round = changed
      changed = new Set()
      for (const field of round) {
        convert(field)
        hooks.onValue?.(field)
        const watching = watchers.get(field.options.name ?? '')
        if (watching) causedBy(field, () => watching.forEach(updateDerived))
      }
    }
  }

  /** Does all of the work before anybody hears of it; then each changed field tells its own listeners, once. */
  function batch<Result>(work: () => Result, why = cause): Result {
    const outer = cause
    cause = why
    depth += 1
    try {
      return work()
    } finally {
      if (depth === 1) propagate()
      depth -= 1
      cause = outer
      if (depth === 0 && toRedraw.size > 0) {
        const told = toRedraw
        toRedraw = new Map()
        for (const [field, isMore] of told) {
          field.state = undefined
          if (isMore) field.stateWithoutError = undefined
        }
        for (const field of told.keys()) field.listeners?.forEach((listener) => listener())
      }
    }
  }

  /** For all that a field's value brings with it. */
  function causedBy<Result>(field: Field, work: () => Result) {
    const { via, ...why } = field.cause
    return batch(work, { ...why, via: [...via, field] })
  }

  batch(() => {
    all.filter(hasList).forEach(recompute)
    all.forEach(convert)
    all.filter(isDerived).forEach(updateDerived)
  })

  return {
    rows,
    all,
    findAllVisible,
    /** The same, or a field out of sight if no other one has the name. */
    find: (name: string) => findVisible(name) ?? named.get(name)?.[0],
    findAll,
    valueOf,
    watchersOf: ({ options }: Field): readonly Field[] => watchers.get(options.name ?? '') ?? [],
    patch: (field: Field, notes: OptionOverrides) => void note(field, notes),
    setValue,
    withdraw,
    release,
    letGo,
    /** Nothing of what stood there counts any more, but for a default that the next list has. */
    empty(field: Field) {
      const list = inputTypes[field.input_type].holds && { options: [], status: undefined }
      field.overrides = { ...field.overrides, error: undefined, ...list }
      Object.assign(field, { given: {}, brought: [], awaitsList: true })
      update(field)
    },
    /** The page's own value counts again. */
    restore(field: Field) {
      field.overrides = { ...field.overrides, error: undefined }
      field.brought = []
      letGo(field)
    },
    /** What stands there counts again once the next list has it. */
    suspend(field: Field) {
      field.awaitsList = true
      update(field)
    },
    batch,
    causedBy,
    currentCause,
    /** The user has pressed something that gives no value, and what follows from that is no part of what they did before. */
    countUserAction() {
      acts += 1
    },
    hook(next: typeof hooks) {
      hooks = next
    },

    /** `savedData` holds other values now. */
    refresh: () =>
      batch(() => {
        all.filter(readsSavedData).forEach(updateDerived)
        all.filter(drawsSavedData).forEach(recompute)
      }),

    /** The same page in another language, or with other defaults. */
    configure: (next: PageConfiguration, isBoundAnew = false) =>
      batch(() => {
        const options = next.page_field_configuration.flatMap(({ row }) => row)
        all.forEach((field, index) => {
          const { configured } = field
          field.configured = options[index]?.options ?? configured
          if (isBoundAnew && hasOtherBinding(configured, field.configured))
            Object.assign(field, { given: {}, brought: [] })
          recompute(field)
          changed.add(field)
        })
        all.filter(isDerived).forEach(updateDerived)
      }),

    /** The fields stand again as they came. */
    reset: () =>
      batch(() => {
        for (const field of all) {
          Object.assign(field, initialState)
          recompute(field)
          changed.add(field)
        }
        all.filter(isDerived).forEach(updateDerived)
      }),
  }
}
