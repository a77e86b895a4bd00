import { getScreenAndParams } from '@/core/records/configured'
import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { isLocked } from '@/store/kycLock'
import { choiceText, isChosen, NO_CHOICE, sameValue } from '../page/choices'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { behind, offeredItems, writeList } from './listHolder'
import type { Holder } from './listHolder'
import type { ChoiceItem } from '../options/choiceOptions'
import { getSubmitRequest, pressSubmit } from './submit'
import type { InputType, SideName } from '../page/types'
import { renewAnswers } from './telling'
import { mistakeIn } from './validateComponents'

type Choose = (engine: Engine, field: Field, item: ChoiceItem) => void

/** Whoever picks from a list has agreed to the choice that brought it. No later default takes it away. */
function adopt(engine: Engine, field: Field) {
  const { fields } = engine
  const brings = (source: Field) => !source.given.user && behind(engine, source).includes(field)
  for (const source of fields.all.filter(brings)) {
    const { selectedValue: item, options: list } = source.options
    if (!isChosen(item)) continue
    fields.enter(source, 'user', { value: item.value, item, list })
    adopt(engine, source)
  }
}

/** Puts the item into its field. Whoever leads on finds a form in which all has followed. */
function take(engine: Engine, field: Field, item: ChoiceItem) {
  // Picked again, it brings again what it brings.
  if (field.input_type === 'select') field.followed = undefined
  engine.fields.change(() => {
    adopt(engine, field)
    engine.fields.enter(field, 'user', { value: item.value, item, list: field.options.options })
  })
}

/** A menu of choices that may lead on. */
const chooseInListView: Choose = (engine, field, item) => {
  if (isLocked(item.userKycLevel)) return engine.given().showMessage?.('Failure', text('common.serviceNotavailable'))
  take(engine, field, item)
  const { openRoute, onRedirectNextScreenClickOnListView } = engine.given()
  const { screenName, paramsObj } = getScreenAndParams(asText(item.screenName ?? ''))
  if (!field.options.isDirectSubmit) {
    if (screenName) openRoute?.(screenName, { responseBindFromObject: paramsObj, page_id: paramsObj.page_id })
  } else if (screenName) {
    // On a phone, a press doesn't leave the text before it, and the list may be that of another customer by now.
    renewAnswers(engine)
    if (field.options.status === 'loading') return
    onRedirectNextScreenClickOnListView?.(getSubmitRequest(engine), asText(item.screenName))
  } else void pressSubmit(engine)
}

/** A radio field with both a page and a screen opens it, and holds no value. */
function openPage({ given }: Engine, { pageId: page_id, screenName = '' }: Field['options'], item: ChoiceItem) {
  const { changeLanguage, openRoute, route = {} } = given()
  if (!isEmpty(item.locale)) changeLanguage?.(asText(item.locale), item.rtlLayout === 'true')
  const { backCount = 0, responseBindFromObject } = route
  openRoute?.(screenName, { page_id, isBackToTop: true, backCount: backCount + 1, responseBindFromObject })
}

const chooseRadio: Choose = (engine, field, item) => {
  const { options } = field
  if (options.pageId !== undefined && options.screenName !== undefined) return openPage(engine, options, item)
  if (!sameValue(item.value, options.updatedValue)) take(engine, field, item)
  if (!options.isDirectSubmit) return
  if (isEmpty(item.stepIndex)) void pressSubmit(engine, { cleanPwd: true })
  else engine.given().onChangeStep?.(item.stepIndex)
}

/** Ticks or unticks. */
const tick =
  (isSingle: boolean): Choose =>
  ({ fields }, field, { value }) => {
    const ticked: readonly unknown[] = Array.isArray(field.options.updatedValue) ? field.options.updatedValue : []
    const others = ticked.filter((one) => !sameValue(one, value))
    const isTicked = others.length === ticked.length
    const kept = isSingle ? [] : others
    fields.change(() => fields.enter(field, 'user', { value: isTicked ? [...kept, value] : kept }))
  }

const choosers: { readonly [Type in InputType]?: Choose } = {
  select: take,
  radio: chooseRadio,
  listView: chooseInListView,
  checkbox: tick(false),
  multiselect: tick(false),
  checkbox_cashback: tick(true),
}

/** Whether the list still has the item: while it stood open, that of another customer may have taken its place. */
const isOffered = (engine: Engine, holder: Holder, item: ChoiceItem) =>
  offeredItems(engine, holder).some((one) =>
    isEmpty(item.value) ? choiceText(one) === choiceText(item) : sameValue(one.value, item.value),
  )

function chooseWallet(engine: Engine, field: Field, side: SideName, item: ChoiceItem = NO_CHOICE) {
  const { fields } = engine
  fields.change(() => {
    writeList(engine, { field, side }, { selectedValue: item })
    // The other wallet may still be missing.
    if (field.options.error !== undefined) fields.write(field, { error: mistakeIn(engine, field) })
  })
}

/** The user picks an item, or clears the choice. Nothing changes a field or an item that is disabled. */
export function choose(engine: Engine, field: Field, item?: ChoiceItem, side?: SideName) {
  const { fields } = engine
  if (field.options.isDisabled || item?.isDisabled) return
  if (item && !isOffered(engine, { field, side }, item)) return
  if (side) chooseWallet(engine, field, side, item)
  else if (item) choosers[field.input_type]?.(engine, field, item)
  else
    fields.change(() =>
      fields.enter(field, 'user', { value: inputTypes[field.input_type].holds === 'choices' ? [] : '' }),
    )
  renewAnswers(engine)
}
