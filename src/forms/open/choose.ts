import { getScreenAndParams } from '@/core/records/configured'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { isLocked } from '@/store/kycLock'
import { choiceText, isChosen, isSameItem, NO_CHOICE, sameValue } from '../page/choices'
import { dynamicFilter } from '../page/dynamicFilter'
import type { Engine } from './engine'
import { REAPPLY } from './field'
import type { Field, SelectedItem } from './field'
import { inputTypes } from '../page/inputTypes'
import { dependentLists, offeredItems, writeList } from './listOwner'
import type { ChoiceItem } from '../options/choiceOptions'
import { leadOn, pressSubmit } from './submit'
import type { InputType, SideName } from '../page/types'
import { valuesForNextScreen } from '../request/valuesForNextScreen'
import { revalidate } from './validateComponents'

type Choose = (engine: Engine, field: Field, item: ChoiceItem) => void

/**
 * Where a pressed item stands in the list by now. While the user was reading, another customer's list may have come, or
 * the same one in other words. If several items have the same value, only the very item that was pressed counts.
 */
function placeOf(offered: readonly ChoiceItem[], pressed: ChoiceItem) {
  const same = offered.findIndex((one) => isSameItem(one, pressed))
  const isAlike = (one: ChoiceItem) =>
    isEmpty(pressed.value) ? choiceText(one) === choiceText(pressed) : sameValue(one.value, pressed.value)
  return same < 0 && offered.filter(isAlike).length === 1 ? offered.findIndex(isAlike) : same
}

/** An item that the user sees, as its list has it. */
function pickedOf(engine: Engine, field: Field, shown: ChoiceItem): SelectedItem {
  const { options: list = [], filter } = field.options
  const item = dynamicFilter(list, filter)[placeOf(offeredItems(engine, { field }), shown)]
  return { value: shown.value, item, list }
}

/** Whoever picks from a list has agreed to the choice that brought it. No later default takes it away. */
function adopt(engine: Engine, field: Field) {
  const { fields } = engine
  const brings = (source: Field) => !source.given.user && dependentLists(engine, source).includes(field)
  for (const source of fields.all.filter(brings)) {
    const { selectedValue } = source.options
    if (!isChosen(selectedValue)) continue
    fields.setValue(source, 'user', pickedOf(engine, source, selectedValue))
    adopt(engine, source)
  }
}

/** Puts the item into its field. Once this returns, other fields have followed, and the form is ready to be sent. */
function take(engine: Engine, field: Field, item: ChoiceItem) {
  // Another item may have the same value. In a select, the same item brings its values again if it is picked again.
  if (!isSameItem(item, field.options.selectedValue)) field.appliedValue = undefined
  else if (field.input_type === 'select') field.appliedValue = REAPPLY
  engine.fields.batch(() => {
    adopt(engine, field)
    engine.fields.setValue(field, 'user', pickedOf(engine, field, item))
  })
}

/** A menu of choices that may lead on. */
const chooseInListView: Choose = (engine, field, item) => {
  if (isLocked(item.userKycLevel)) return engine.host().showMessage?.('Failure', text('common.serviceNotavailable'))
  take(engine, field, item)
  const { openRoute, onRedirectNextScreenClickOnListView } = engine.host()
  const { screenName, paramsObj } = getScreenAndParams(asText(item.screenName ?? ''))
  if (!field.options.isDirectSubmit) {
    if (screenName) openRoute?.(screenName, { responseBindFromObject: paramsObj, page_id: paramsObj.page_id })
  } else if (screenName) {
    void leadOn(engine, (request) => onRedirectNextScreenClickOnListView?.(request, asText(item.screenName)))
  } else void pressSubmit(engine)
}

/** A radio field with both a page and a screen opens it, and holds no value. */
function openPage({ host }: Engine, { pageId: page_id, screenName = '' }: Field['options'], item: ChoiceItem) {
  const { changeLanguage, openRoute, route = {} } = host()
  if (!isEmpty(item.locale)) changeLanguage?.(asText(item.locale), item.rtlLayout === 'true')
  const { backCount = 0, responseBindFromObject: record } = route
  const responseBindFromObject = valuesForNextScreen(screenName, record)
  openRoute?.(screenName, { page_id, isBackToTop: true, backCount: backCount + 1, responseBindFromObject })
}

const chooseRadio: Choose = (engine, field, item) => {
  const { options } = field
  if (options.pageId !== undefined && options.screenName !== undefined) return openPage(engine, options, item)
  if (!isSameItem(item, options.selectedValue)) take(engine, field, item)
  if (!options.isDirectSubmit) return
  if (isEmpty(item.stepIndex)) void pressSubmit(engine, { cleanPwd: true })
  else engine.host().onChangeStep?.(item.stepIndex)
}

/** Ticks or unticks. */
const tick =
  (isSingle: boolean): Choose =>
  (engine, field, item) => {
    const { ticked = [] } = field.options
    const others = ticked.filter((one) => !isSameItem(one, item))
    const isTicked = others.length === ticked.length
    const items = [...(isSingle ? [] : others), ...(isTicked ? [item] : [])]
    const ticks = items.map((one) => pickedOf(engine, field, one))
    // Another item may have the same value.
    if (isTicked) field.appliedValue = undefined
    engine.fields.batch(() => engine.fields.setValue(field, 'user', { value: items.map(({ value }) => value), ticks }))
  }

const choosers: { readonly [Type in InputType]?: Choose } = {
  select: take,
  radio: chooseRadio,
  listView: chooseInListView,
  checkbox: tick(false),
  multiselect: tick(false),
  checkbox_cashback: tick(true),
}

function chooseWallet(engine: Engine, field: Field, side: SideName, item: ChoiceItem = NO_CHOICE) {
  const { fields } = engine
  fields.batch(() => {
    writeList(engine, { field, side }, { selectedValue: item })
    // The other wallet may still be missing.
    revalidate(engine, field)
  })
}

/** The user picks an item, or clears the choice. Nothing changes a field or an item that is disabled. */
export function choose(engine: Engine, field: Field, pressed?: ChoiceItem, side?: SideName) {
  const { fields } = engine
  const offered = pressed ? offeredItems(engine, { field, side }) : []
  const item = pressed && offered[placeOf(offered, pressed)]
  if (field.options.isDisabled || item?.isDisabled || (pressed && !item)) return
  if (side) chooseWallet(engine, field, side, item)
  else if (item) choosers[field.input_type]?.(engine, field, item)
  else
    fields.batch(() =>
      fields.setValue(field, 'user', { value: inputTypes[field.input_type].holds === 'choices' ? [] : '' }),
    )
  engine.refreshLookups()
}
