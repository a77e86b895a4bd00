import { getScreenAndParams } from '@/core/records/configured'
import { ServiceUtilConstant } from '@/core/constants'
import { asText } from '@/core/values/convert'
import { getElementValue } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { text } from '@/localisation/strings'
import { forCustomer } from '@/platform/app/build'
import { NO_CHOICE, sameValue } from '../page/choices'
import type { Engine } from './engine'
import type { Field } from './field'
import { inputTypes } from '../page/inputTypes'
import { writeList } from './listHolder'
import { bindValues, clearBehind, clearDependentComponents, take } from './lists'
import type { ChoiceItem } from '../page/options'
import { getSubmitRequest, pressSubmit } from './submit'
import type { InputType, SideName } from '../page/types'
import { bind } from './typing'
import { userAccount } from '../page/userAccount'

type Choose = (engine: Engine, field: Field, item: ChoiceItem) => void

/** Customers of a lower level see what they can't use yet. */
function isRefused({ given }: Engine, { userKycLevel }: ChoiceItem) {
  const level = () => getElementValue({ response: userAccount(), searchKey: ServiceUtilConstant.KEY_LEVEL })
  if (!forCustomer(true, false) || isEmpty(userKycLevel) || userKycLevel === level()) return false
  given().showMessage?.('Failure', text('common.serviceNotavailable'))
  return true
}

/** A menu of choices that may lead on. */
const chooseInListView: Choose = (engine, field, item) => {
  if (isRefused(engine, item)) return
  engine.fields.write(field, { selectedValue: item, updatedValue: item.value })
  const { openRoute, onRedirectNextScreenClickOnListView } = engine.given()
  const { screenName, paramsObj } = getScreenAndParams(asText(item.screenName ?? ''))
  if (!field.options.isDirectSubmit) {
    if (screenName) openRoute?.(screenName, { responseBindFromObject: paramsObj, page_id: paramsObj.page_id })
  } else if (screenName) onRedirectNextScreenClickOnListView?.(getSubmitRequest(engine), asText(item.screenName))
  else void pressSubmit(engine)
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
  if (!sameValue(item.value, options.updatedValue)) {
    engine.fields.write(field, { selectedValue: item, updatedValue: item.value })
    clearDependentComponents(engine, field, () => true)
  }
  if (!options.isDirectSubmit) return
  if (isEmpty(item.stepIndex)) void pressSubmit(engine, { cleanPwd: true })
  else engine.given().onChangeStep?.(item.stepIndex)
}

/** Ticks or unticks. */
const tick =
  (isSingle: boolean): Choose =>
  (engine, field, { value, ...item }) => {
    const ticked: readonly unknown[] = Array.isArray(field.options.updatedValue) ? field.options.updatedValue : []
    const others = ticked.filter((one) => !sameValue(one, value))
    const isTicked = others.length === ticked.length
    const kept = isSingle ? [] : others
    engine.fields.write(field, { updatedValue: isTicked ? [...kept, value] : kept })
    const { changeBindIn, changeResponseField } = field.options
    if (isSingle && isTicked) bindValues(engine, changeBindIn, changeResponseField, { ...item, value })
    else if (isSingle) bind(engine, changeBindIn, '')
  }

const choosers: { readonly [Type in InputType]?: Choose } = {
  select: (engine, field, item) => take(engine, field, item, true),
  radio: chooseRadio,
  listView: chooseInListView,
  checkbox: tick(false),
  multiselect: tick(false),
  checkbox_cashback: tick(true),
}

function clear(engine: Engine, field: Field) {
  const isMany = inputTypes[field.input_type].holds === 'choices'
  engine.fields.write(field, { updatedValue: isMany ? [] : '', selectedValue: NO_CHOICE })
  clearDependentComponents(engine, field, (value) => value === '')
  clearBehind(engine, field)
}

/** The user picks an item, or clears the choice. Nothing changes a field or an item that is disabled. */
export function choose(engine: Engine, field: Field, item?: ChoiceItem, side?: SideName) {
  if (field.options.isDisabled || item?.isDisabled) return
  engine.fields.change(() => {
    if (side) writeList(engine, { field, side }, { selectedValue: item ?? NO_CHOICE })
    else if (item) choosers[field.input_type]?.(engine, field, item)
    else clear(engine, field)
  })
}
