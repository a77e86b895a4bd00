import { getScreenAndParams } from '@/core/records/configured'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { isLocked } from '@/store/kycLock'
import { choiceText, isSameItem, NO_CHOICE, sameValue } from '../page/choices'
import { dynamicFilter } from '../page/dynamicFilter'
import type { Engine } from './engine'
import { REAPPLY, STALE } from './field'
import type { Field, SelectedItem } from './field'
import { inputTypes } from '../page/inputTypes'
import { offeredItems, writeList } from './listOwner'
import type { ChoiceItem } from '../options/choiceOptions'
import { openWithRequest, pressSubmit } from './submit'
import type { InputType, SideName } from '../page/types'
import { valuesForNextScreen } from '../request/valuesForNextScreen'
import { revalidate } from './validateComponents'

type Choose = (engine: Engine, field: Field, item: ChoiceItem) => void

/**
 * The current position of a pressed item. While the user was reading, another customer's list may have replaced it, or
 * the same list in another language. If several items have the same value, only the pressed one counts.
 */
function positionOf(offered: readonly ChoiceItem[], pressed: ChoiceItem) {
  const same = offered.findIndex((one) => isSameItem(one, pressed))
  const isAlike = (one: ChoiceItem) =>
    isEmpty(pressed.value) ? choiceText(one) === choiceText(pressed) : sameValue(one.value, pressed.value)
  return same < 0 && offered.filter(isAlike).length === 1 ? offered.findIndex(isAlike) : same
}

/** Finds the item as the list has it. The shown item has values filled into its label. */
function selectedItemOf(engine: Engine, field: Field, shown: ChoiceItem): SelectedItem {
  const { options: list = [], filter } = field.options
  const item = dynamicFilter(list, filter)[positionOf(offeredItems(engine, { field }), shown)]
  return { value: shown.value, item, list }
}

/** Puts the item into its field, and updates the fields that depend on it. */
function select(engine: Engine, field: Field, item: ChoiceItem) {
  // Another item may have the same value. In a select field, choosing the same item fills the other fields again.
  if (!isSameItem(item, field.options.selectedValue)) field.appliedValue = STALE
  else if (field.input_type === 'select') field.appliedValue = REAPPLY
  engine.fields.batch(() => engine.fields.setValue(field, 'user', selectedItemOf(engine, field, item)))
}

/** A menu whose items may open screens or submit the page. */
const chooseInListView: Choose = (engine, field, item) => {
  if (isLocked(item.userKycLevel)) return engine.host().showMessage?.('Failure', text('common.serviceNotavailable'))
  select(engine, field, item)
  const { openRoute, onRedirectNextScreenClickOnListView } = engine.host()
  const { screenName, paramsObj } = getScreenAndParams(asText(item.screenName ?? ''))
  if (!field.options.isDirectSubmit) {
    if (screenName) openRoute?.(screenName, { responseBindFromObject: paramsObj, page_id: paramsObj.page_id })
  } else if (screenName) {
    void openWithRequest(engine, field, (request) =>
      onRedirectNextScreenClickOnListView?.(request, asText(item.screenName)),
    )
  } else void pressSubmit(engine)
}

/** A radio field with a page and a screen opens them, and holds no value. */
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
  if (!isSameItem(item, options.selectedValue)) select(engine, field, item)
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
    const ticks = items.map((one) => selectedItemOf(engine, field, one))
    // Another item may have the same value.
    if (isTicked) field.appliedValue = STALE
    engine.fields.batch(() => engine.fields.setValue(field, 'user', { value: items.map(({ value }) => value), ticks }))
  }

const choosers: { readonly [Type in InputType]?: Choose } = {
  select,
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
    // The error may now be about the other wallet.
    revalidate(engine, field)
  })
}

/** Chooses an item for the user, or clears the choice. Disabled fields and items don't change. */
export function choose(engine: Engine, field: Field, pressed?: ChoiceItem, side?: SideName) {
  const { fields } = engine
  const offered = pressed ? offeredItems(engine, { field, side }) : []
  const item = pressed && offered[positionOf(offered, pressed)]
  if (field.options.isDisabled || item?.isDisabled || (pressed && !item)) return
  if (side) chooseWallet(engine, field, side, item)
  else if (item) choosers[field.input_type]?.(engine, field, item)
  else
    fields.batch(() =>
      fields.setValue(field, 'user', { value: inputTypes[field.input_type].selection === 'several' ? [] : '' }),
    )
  engine.refreshLookups()
}
