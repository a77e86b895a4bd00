import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { hasPlaceholders } from '../page/choiceItems'
import { isListed } from '../page/assignValue'
import { isSameItem } from '../page/choices'
import { convertedOf } from '../page/conversion'
import { activeValue, STALE } from './field'
import type { Cause, Field, ValueInput, EnteredBy, OptionOverrides } from './field'
import { indexFields } from './fieldIndex'
import { currentValue } from './currentValue'
import { inputTypes } from '../page/inputTypes'
import { isOn } from '../page/inputs/others'
import { fieldToSend } from '../page/fieldToSend'
import type { FieldOptions, InputType, PageConfiguration, ReadField, SavedData } from '../page/types'
import { isPath, isVisibleComponent } from '../page/visibility'

/** Whether the field shows a computed text. */
const isLabel = ({ input_type }: Field) => inputTypes[input_type].compute !== undefined
const isDerived = (field: Field) => isLabel(field) || field.options.isDependent === true
const hasList = ({ input_type }: Field) => inputTypes[input_type].selection !== undefined
/** Whether the user chooses its value. A new choice clears the fields that it hides; a text being corrected doesn't. */
const isChoice = ({ input_type }: Field) => !inputTypes[input_type].isTyped
const readsSavedData = (field: Field) =>
  isLabel(field) || field.options.dependency?.some(({ name, value }) => isPath(name) || isPath(value))

/** Widgets of these types read `savedData` when they are drawn. */
const readers: readonly InputType[] = ['header', 'utilities', 'preview_details', 'listwidgetType2']
const drawsSavedData = ({ input_type, options }: Field) => readers.includes(input_type) || hasPlaceholders(options)

const switches: readonly InputType[] = ['switch', 'terms-condition']

/** The value that a rule compares. A switch is off until it is used, and records of the bank may have 1 or "0" there. */
function comparedValue({ input_type, options: { updatedValue } }: ReadField) {
  if (!switches.includes(input_type)) return updatedValue
  const isOff = isEmpty(updatedValue) || ['false', '0'].includes(asText(updatedValue))
  return isOn(updatedValue) || (!isOff && updatedValue)
}

/** Whether the value at the page's path has changed. A default in another language doesn't count. */
const hasOtherBinding = ({ responseBindFrom, defaultValue }: FieldOptions, next: FieldOptions) =>
  responseBindFrom !== undefined && JSON.stringify(defaultValue) !== JSON.stringify(next.defaultValue)

const noValues: Field['values'] = { form: [] }
/** The state of a field that hasn't been used. */
const initialState = {
  overrides: {},
  values: noValues,
  cause: { userAction: 0, via: [] },
  awaitsList: false,
  appliedValue: undefined,
}

/** The values that the form has filled into this field, except those from `source`. */
const valuesNotFrom = (source: Field | undefined, { values }: Field) =>
  values.form.filter(({ cause: { via } }) => via.at(-1) !== source)

/** Whether a rule hides or shows the field by the value of this name. */
const dependsOn = (name: string, { options: { isDependent, dependency = [] } }: Field) =>
  isDependent === true && dependency.some((rule) => rule.name === name)

type Hook = (field: Field) => unknown

/** Holds the fields of a page: their values, which of them are visible, and which have to be redrawn. */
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
   * The visible fields of this name. Hidden ones may hold values of another choice, so they don't count. If rules
   * depend on each other in a circle, the fields in `inProgress` count as visible.
   */
  const findAllVisible = (name: string, inProgress: readonly Field[] = []) =>
    (named.get(name) ?? []).filter((field) => inProgress.includes(field) || computeVisible(field, inProgress))
  const findVisible = (name: string) => fieldToSend(findAllVisible(name))
  const computeVisible = (field: Field, inProgress: readonly Field[] = []): boolean => {
    const observe = (name: string, isCompared: boolean) => {
      const visible = findAllVisible(name, [...inProgress, field])
      // A list of amounts and the text for "another amount" may have the same name. The rule means the list.
      const observed = fieldToSend(visible.filter((one) => !dependsOn(name, one))) ?? fieldToSend(visible)
      return isCompared && observed ? comparedValue(observed) : observed?.options.updatedValue
    }
    return isVisibleComponent(field.options, observe, savedData()).showComponent
  }
  const valueOf = (name: string) => findVisible(name)?.options.updatedValue
  const findChosen = (name: string) => {
    const field = findVisible(name)
    return field?.input_type === 'select' || field?.input_type === 'radio' ? field.options.selectedValue : undefined
  }
  /** The fields of these names, which are joined by "|". */
  const findAll = (names = '') => names.split('|').flatMap((name) => named.get(name.trim()) ?? [])

  /** The number of the user's last action. */
  let userActions = 0
  /** Why values change at the moment, if another field or an answer is the reason. */
  let cause: Cause | undefined
  let depth = 0
  /** Fields that have changed, so that dependent fields have to be updated. */
  let changed = new Set<Field>()
  /** Fields that have to be redrawn, and whether more than their error has changed. */
  let toRedraw = new Map<Field, boolean>()
  let hooks: Readonly<{ onValue?: Hook; onAppear?: Hook }> = {}

  function recompute(field: Field) {
    const { updatedValue, selectedValue, rateStatus } = field.options
    const base = { ...field.configured, ...field.overrides }
    // If the list lacks the item that a QR code names, the user has to choose one, so the field is enabled.
    const isFree = base.isScanned && hasList(field) && base.status === 'ready' && !isListed(base, base.defaultValue)
    field.options = { ...base, ...currentValue(field, base, savedData()), ...(isFree && { isDisabled: false }) }
    toRedraw.set(field, true)
    const isSame =
      Object.is(updatedValue, field.options.updatedValue) &&
      Object.is(selectedValue, field.options.selectedValue) &&
      Object.is(rateStatus, field.options.rateStatus)
    if (!isSame) changed.add(field)
  }

  /** Changes options of the field. Returns whether any of them was different before. */
  function override(field: Field, changes: FieldOptions): boolean {
    const names = Object.keys(changes) as (keyof FieldOptions)[]
    if (names.every((name) => Object.is(field.options[name], changes[name]))) return false
    field.overrides = { ...field.overrides, ...changes }
    if (names.some((name) => name !== 'error')) recompute(field)
    else {
      // Nothing else depends on an error.
      field.options = { ...field.options, ...changes }
      toRedraw.set(field, toRedraw.get(field) ?? false)
    }
    return true
  }

  /** Why the form changes values at the moment. */
  const currentCause = () => cause ?? { userAction: userActions, via: [] }

  /** Updates the field after its values have changed. */
  function update(field: Field, why = currentCause()) {
    field.cause = why
    recompute(field)
    changed.add(field)
    if (isLabel(field)) updateDerived(field)
  }

  /**
   * Every value enters an open form through this function. It returns whether the field has accepted the value.
   *
   * A value from the form itself, such as the answer to a validation, has a cause: an action of the user, and the
   * fields that led from there to this one. The field refuses the value if it is among those fields, or if the user
   * has changed it since that action.
   *
   * `since` is for the same value written in another way: it keeps the cause of the old one.
   */
  function setValue(field: Field, by: EnteredBy, given: ValueInput, since?: Cause): boolean {
    const why = since ?? (by === 'user' ? { userAction: (userActions += 1), via: [] } : currentCause())
    const entry = { ...given, cause: why }
    if (by === 'form') {
      const { user } = field.values
      const others = valuesNotFrom(why.via.at(-1), field)
      const isCircle = why.via.includes(field)
      const form = isCircle
        ? others
        : [...others, entry].sort((one, other) => one.cause.userAction - other.cause.userAction)
      const isRefused = isCircle || (user && user.cause.userAction > why.userAction)
      field.values = { ...field.values, form, user: isRefused ? user : undefined }
      if (isRefused) return false
    } else field.values = { ...field.values, [by]: entry }
    field.awaitsList = false
    update(field, why)
    return true
  }

  /** Clears the values that were entered by these. The next one counts, or else the page's default. */
  function clear(field: Field, enteredBy: readonly EnteredBy[]) {
    const { selectedValue } = field.options
    field.values = { ...field.values, ...Object.fromEntries(enteredBy.map((by) => [by, noValues[by]])) }
    update(field)
    // Another item may have the same value, and fill other fields differently.
    if (!isSameItem(field.options.selectedValue, selectedValue)) field.appliedValue = STALE
  }

  /** Clears what `source` has filled into other fields. The fields that have caused this keep their values. */
  function clearFilledBy(source: Field, from = all) {
    for (const field of from) {
      if (field.values.form.length === 0) continue
      const form = valuesNotFrom(source, field)
      if (form.length === field.values.form.length || currentCause().via.includes(field)) continue
      field.values = { ...field.values, form }
      update(field)
    }
  }

  /**
   * A choice has shown or hidden the field: clears what the user entered there before that choice. A choice doesn't
   * become newer when its list loads again.
   */
  function clearOlderValue(field: Field) {
    const { via } = currentCause()
    const { user } = field.values
    const { from, to } = field.options
    override(field, { error: undefined })
    if (from?.selectedValue) override(field, { from: { ...from, selectedValue: undefined } })
    if (to?.selectedValue) override(field, { to: { ...to, selectedValue: undefined } })
    const isNewer = (one: Field) => user && (activeValue(one)?.cause.userAction ?? 0) >= user.cause.userAction
    if (via.some((one) => isChoice(one) && isNewer(one)) && !via.includes(field)) clear(field, ['user'])
  }

  /** Updates what depends on other fields and on `savedData`. */
  function updateDerived(field: Field) {
    // A label can hide the field that it reads, which changes the label, which shows the field again. Stop there.
    if (currentCause().via.filter((one) => one === field).length > 1) return
    const isVisible = computeVisible(field)
    if (isVisible !== field.isVisible) {
      field.isVisible = isVisible
      toRedraw.set(field, true)
      changed.add(field)
      const { userAction, via, awaitsAnswer } = currentCause()
      // The field was hidden only while an answer was awaited, so it keeps the user's value.
      const isBack = field.cause.awaitsAnswer && field.cause.userAction === userAction
      field.cause = currentCause()
      if (!awaitsAnswer && !isBack && via.some(isChoice)) clearOlderValue(field)
      if (isVisible) hooks.onAppear?.(field)
      else causedBy(field, () => [field, field.ownLink].forEach((one) => one && clearFilledBy(one)))
    }
    const shown = inputTypes[field.input_type].compute?.(field.options, savedData(), findChosen)
    if (shown && override(field, shown)) field.cause = currentCause()
  }

  /** Converts an amount, however it was changed: in the field, and into the fields that the page names. */
  function convert(field: Field) {
    const { convert: compute = convertedOf } = inputTypes[field.input_type]
    const convertedValue = field.isVisible ? compute(field.options) : undefined
    if ((convertedValue ?? '') === (field.options.convertedValue ?? '')) return
    override(field, { convertedValue })
    if (!field.isVisible) return
    causedBy(field, () =>
      findAll(field.options.hiddenFieldName).forEach((target) => setValue(target, 'form', { value: convertedValue })),
    )
  }

  /** Updates dependent fields until nothing changes any more. */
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

  /** Does the work and everything that follows from it. Then each changed field calls its listeners, once. */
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
        const redrawn = toRedraw
        toRedraw = new Map()
        for (const [field, isMore] of redrawn) {
          field.state = undefined
          if (isMore) field.stateWithoutError = undefined
        }
        for (const field of redrawn.keys()) field.listeners?.forEach((listener) => listener())
      }
    }
  }

  /** For changes that this field's value causes in others. */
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
    /** The visible field of this name, or else a hidden one. */
    find: (name: string) => findVisible(name) ?? named.get(name)?.[0],
    findAll,
    valueOf,
    watchersOf: ({ options }: Field): readonly Field[] => watchers.get(options.name ?? '') ?? [],
    patch: (field: Field, changes: OptionOverrides) => void override(field, changes),
    setValue,
    clear,
    clearFilledBy,
    clearOlderValue,
    /** Clears the field with its list. The page's default counts again if the next list has it. */
    clearList(field: Field) {
      const list = inputTypes[field.input_type].selection && { options: [], status: undefined }
      field.overrides = { ...field.overrides, error: undefined, ...list }
      field.awaitsList = true
      clear(field, ['user', 'form', 'suggestion'])
    },
    /** The field is empty until its next list comes. If that has the choice, it counts again. */
    awaitList(field: Field) {
      field.awaitsList = true
      update(field)
    },
    batch,
    causedBy,
    currentCause,
    /** Counts a press that enters no value, so that its effects aren't taken for those of the last action. */
    countUserAction() {
      userActions += 1
    },
    hook(next: typeof hooks) {
      hooks = next
    },

    /** Updates what depends on `savedData`, after its values have changed. */
    refresh: () =>
      batch(() => {
        all.filter(readsSavedData).forEach(updateDerived)
        all.filter(drawsSavedData).forEach(recompute)
      }),

    /** Takes the same page in another language, or with other defaults. */
    configure: (next: PageConfiguration, boundValuesReplaceInput = false) =>
      batch(() => {
        const options = next.page_field_configuration.flatMap(({ row }) => row)
        all.forEach((field, index) => {
          const { configured } = field
          field.configured = options[index]?.options ?? configured
          if (boundValuesReplaceInput && hasOtherBinding(configured, field.configured)) field.values = noValues
          recompute(field)
          changed.add(field)
        })
        all.filter(isDerived).forEach(updateDerived)
      }),

    /** Puts all fields back to their first state. */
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

export type Fields = ReturnType<typeof createFields>
