import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import type { ApiCallOptions } from '@/network/callAPI'
import { reasonText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { Engine } from './engine'
import { activeValue, STALE } from './field'
import type { Field } from './field'
import type { CallResult } from './host'
import { prefixed } from '../page/inputs/checks'
import { inputTypes } from '../page/inputTypes'
import { setItemsFromAnswer } from './lists'
import { parseListResponse } from '../page/parseListResponse'
import { perForm } from './perForm'
import { partBehind } from '../page/subscriberNumber'
import type { FieldOptions, ReadField } from '../page/types'

/** The bank's answer about a typed value. It may be lost, or outdated because the value has changed since. */
type RemoteValidation = {
  value: string
  state: 'running' | 'answered' | 'lost' | 'outdated'
  done: Promise<void>
}

/** The last validation of each field. */
const validationsOf = perForm(() => new Map<Field, RemoteValidation>())

const BILL = 'adapter/v1/billinquiry'
const POSTPAID = 'POSTPAID_BILL_ENQUIRY'

/** Whether the bank validates the field's value. It validates only typed values. */
export const hasRemoteValidation = ({ input_type, options }: ReadField) =>
  options.onBlurURL !== undefined && inputTypes[input_type].isTyped === true

const valueOf = ({ options }: Pick<Field, 'options'>) => asText(options.updatedValue ?? '').trim()

/** The page's address may end in a digit for the kind of value. It is sent in the request, not in the address. */
function validationCall(options: FieldOptions): ApiCallOptions {
  const { onBlurURL = '', blurMethod: method = 'POST' } = options
  const typed = valueOf({ options })
  const number = options.prefixConfig ? (partBehind(typed, options) ?? typed) : typed
  const value = prefixed({ ...options, updatedValue: number })
  const [, address, validateType = ''] = /^(.*)\/([1245])$/s.exec(onBlurURL) ?? [onBlurURL, onBlurURL]
  const data =
    onBlurURL === BILL
      ? { mobile: value, serviceId: POSTPAID, productId: POSTPAID }
      : validateType === ''
        ? { validateType: '3', mobile: value, email: value }
        : { validateType, [validateType === '1' || validateType === '4' ? 'mobile' : 'email']: value }
  return { url: address, method, request: { data } }
}

/** Fills a list from the answer, such as the bills of a customer. */
function bindList(engine: Engine, target: Field, path: string, answer: ApiResponse | undefined, isNewValue: boolean) {
  if (!answer) return engine.fields.clearList(target)
  const listKey = Array.isArray(getValueUsingKey(path, answer)) ? path : `data.${path}`
  setItemsFromAnswer(engine, target, () => parseListResponse(answer, { ...target.configured.externalURL, listKey }))
  // For another customer, the same choice may have another price, so it fills the other fields again. It doesn't if the
  // choice itself has filled in the customer.
  const isCause = engine.fields.currentCause().via.includes(target)
  if (isNewValue && !isCause && !isEmpty(target.options.updatedValue)) target.appliedValue = STALE
}

function bindValue({ fields }: Engine, target: Field, path: string, answer: ApiResponse | undefined) {
  const { disabledOnResponseBindFrom, isDisabled } = target.configured
  const value = answer && getValueUsingKey(path, answer.data)
  const isFound = !isEmpty(value)
  if (!fields.setValue(target, 'form', { value: isFound ? wordsOf(value) : '' })) return
  fields.patch(target, { isDisabled: (isFound ? disabledOnResponseBindFrom : undefined) ?? isDisabled })
}

/**
 * Puts the values of the answer into the fields that the page names, or clears them without an answer. `isNewValue` is
 * false if the bank has accepted the same value before.
 */
function bindAnswer(engine: Engine, { options }: Field, answer: ApiResponse | undefined, isNewValue = false) {
  const { blurBindIn = '', blurResponseField = '' } = options
  const paths = blurResponseField.split('|')
  blurBindIn.split('|').forEach((name, index) => {
    const path = paths[index] ?? ''
    for (const target of engine.fields.findAll(name)) {
      const { input_type, configured } = target
      if (input_type === 'preview_details') {
        engine.fields.patch(target, { savedData: answer ?? configured.savedData })
      } else if (inputTypes[input_type].selection) bindList(engine, target, path, answer, isNewValue)
      else bindValue(engine, target, path, answer)
    }
  })
}

/**
 * Asks the bank about the field's value. The answer counts only if the value is still the same. Without a value, the
 * last answer is cleared. With `isOld`, the bank may answer differently about the same value.
 */
export function validateRemotely(engine: Engine, field: Field, isOld = false): Promise<void> {
  const { fields } = engine
  const validations = validationsOf(engine)
  const value = valueOf(field)
  const last = validations.get(field)
  // The cursor may leave a field after it was hidden, or after the form has closed.
  if (!hasRemoteValidation(field) || !field.isVisible || !engine.isOpen()) return Promise.resolve()
  if (last?.value === value && last.state === 'running') return last.done

  const validation: RemoteValidation = { value, state: value === '' ? 'answered' : 'running', done: Promise.resolve() }
  validations.set(field, validation)
  if (value === '') {
    fields.causedBy(field, () => {
      fields.patch(field, { isValidate: true, validateSuccessValue: '', status: undefined })
      if (last?.value) bindAnswer(engine, field, undefined)
    })
    return validation.done
  }
  const applyResult = ({ answer, isAccepted, content }: CallResult) => {
    const isLost = !content
    const isCurrent = validations.get(field) === validation && valueOf(field) === value
    // A value that the bank has accepted stays accepted if the network fails.
    const isKnown = isLost && !isOld && value === field.options.validateSuccessValue
    validation.state = !isCurrent ? 'outdated' : isLost && !isKnown ? 'lost' : 'answered'
    if (!isCurrent) return
    if (isKnown) return fields.patch(field, { status: 'ready' })
    const isNewValue = value !== field.options.validateSuccessValue
    fields.patch(field, {
      status: isAccepted ? 'ready' : 'failed',
      isValidate: isAccepted,
      existValidationMsg: isAccepted ? '' : (reasonText(answer?.errCode) ?? text('error.message.serverError')),
      validateSuccessValue: isAccepted ? value : '',
    })
    bindAnswer(engine, field, isAccepted ? answer : undefined, isNewValue)
  }
  validation.done = fields.causedBy(field, () => {
    fields.patch(field, { status: 'loading' })
    return engine.query(validationCall(field.options), applyResult)
  })
  return validation.done
}

/** Clears the values that the answer has filled into other fields. Lists stay until the next answer. */
function clearBoundValues({ fields }: Engine, field: Field) {
  for (const target of fields.findAll(field.options.blurBindIn)) {
    const { isDisabled, savedData } = target.configured
    if (inputTypes[target.input_type].selection) continue
    fields.clearFilledBy(field, [target])
    fields.patch(target, { isDisabled, savedData })
  }
}

/**
 * Drops the result of a validation after the value has changed, even if the old value comes back later. A value that
 * the user hasn't typed is complete, so it is validated at once.
 */
export function expireValidation(engine: Engine, field: Field) {
  const { fields } = engine
  const validation = validationsOf(engine).get(field)
  if (!hasRemoteValidation(field)) return
  const isTyped = field.values.user !== undefined
  // A typed value is validated when the user leaves the field, or submits.
  if (validation?.value === valueOf(field) && (isTyped || validation.state !== 'outdated')) return
  if (validation && validation.state !== 'running') validation.state = 'outdated'
  fields.patch(field, { isValidate: true, existValidationMsg: '', status: undefined, validateSuccessValue: undefined })
  // The name of the last owner must not stand beside the new number.
  clearBoundValues(engine, field)
  if (isTyped || !(validation || field.values.form.length > 0 || field.options.isScanned)) return
  if (validation?.value) bindAnswer(engine, field, undefined)
  void validateRemotely(engine, field)
}

/** Drops the validation of a hidden field. Its value is validated again when the field becomes visible. */
export function dropValidation(engine: Engine, field: Field) {
  const { fields } = engine
  if (!validationsOf(engine).delete(field)) return
  fields.patch(field, { status: undefined, isValidate: true, validateSuccessValue: undefined })
  clearBoundValues(engine, field)
  const lists = fields.findAll(field.options.blurBindIn).filter(({ input_type }) => inputTypes[input_type].selection)
  lists.forEach(fields.clearList)
}

/**
 * Finds the fields whose validation is in one of these states, or is missing for the present value. The page's defaults
 * need none.
 */
const findUnvalidated = (engine: Engine, states: readonly RemoteValidation['state'][]) =>
  engine.fields.all.filter((field) => {
    if (!field.isVisible || !hasRemoteValidation(field)) return false
    const validation = validationsOf(engine).get(field)
    return validation
      ? validation.value !== valueOf(field) || states.includes(validation.state)
      : activeValue(field) !== undefined
  })

/** The fields that the bank has to validate before a submit. */
export const unvalidatedFields = (engine: Engine) => findUnvalidated(engine, ['running', 'lost', 'outdated'])

/** Whether the bank has been asked about the present value, even if its answer was lost. */
export const wasAsked = (engine: Engine, field: Field) =>
  !findUnvalidated(engine, ['running', 'outdated']).includes(field)

export async function awaitValidations(engine: Engine) {
  let missing = unvalidatedFields(engine)
  // The user may type on during the validation.
  while (missing.length > 0 && engine.isOpen()) {
    await Promise.all(missing.map((field) => validateRemotely(engine, field)))
    missing = findUnvalidated(engine, ['running', 'outdated'])
  }
}

/** Asks the bank again about values whose answers fill other fields, such as a list of bills. */
export const renewValidations = (engine: Engine) =>
  [...validationsOf(engine).keys()]
    .filter(({ options }) => engine.fields.findAll(options.blurBindIn).length > 0)
    .map((field) => validateRemotely(engine, field, true))

/** The form has closed, so answers that are still on their way are lost. */
export function interruptValidations(engine: Engine) {
  for (const validation of validationsOf(engine).values()) if (validation.state === 'running') validation.state = 'lost'
}

export const clearValidations = (engine: Engine) => validationsOf(engine).clear()
