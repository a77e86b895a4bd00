import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { isFine } from '@/network/answer'
import type { ApiCallOptions } from '@/network/callAPI'
import { reasonText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { RemoteValidation, Engine } from './engine'
import { activeValue } from './field'
import type { Field } from './field'
import type { CallResult } from './host'
import { prefixed } from '../page/inputs/checks'
import { inputTypes } from '../page/inputTypes'
import { setItemsFromAnswer } from './lists'
import { parseListResponse } from '../page/parseListResponse'
import { partBehind } from '../page/subscriberNumber'
import type { FieldOptions, ReadField } from '../page/types'

const BILL = 'adapter/v1/billinquiry'
const POSTPAID = 'POSTPAID_BILL_ENQUIRY'

/** Whether the bank is asked about the field's value. Only typed ones are checked. */
export const hasRemoteValidation = ({ input_type, options }: ReadField) =>
  options.onBlurURL !== undefined && inputTypes[input_type].isTyped === true

const typedIn = ({ options }: Pick<Field, 'options'>) => asText(options.updatedValue ?? '').trim()

/** The page's address ends in a digit that says what the value is. At the bank, the address has no such end. */
function checkCall(options: FieldOptions): ApiCallOptions {
  const { onBlurURL = '', blurMethod: method = 'POST' } = options
  const typed = typedIn({ options })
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

/** A list of what the bank knows, such as the bills of a customer. */
function bindList(engine: Engine, target: Field, path: string, answer: ApiResponse | undefined, isNews: boolean) {
  if (!answer) return engine.fields.empty(target)
  const listKey = Array.isArray(getValueUsingKey(path, answer)) ? path : `data.${path}`
  setItemsFromAnswer(engine, { field: target }, () =>
    parseListResponse(answer, { ...target.configured.externalURL, listKey }),
  )
  // For another customer the same choice may have another price, so it brings its values again. If the customer has
  // followed from this very choice, nothing is new.
  const hasLedHere = engine.fields.currentCause().via.includes(target)
  if (isNews && !hasLedHere && !isEmpty(target.options.updatedValue)) target.appliedValue = ''
}

function bindValue({ fields }: Engine, target: Field, path: string, answer: ApiResponse | undefined) {
  const { disabledOnResponseBindFrom, isDisabled } = target.configured
  const value = answer && getValueUsingKey(path, answer.data)
  const isFound = !isEmpty(value)
  if (!fields.setValue(target, 'form', { value: isFound ? wordsOf(value) : '' })) return
  fields.patch(target, { isDisabled: (isFound ? disabledOnResponseBindFrom : undefined) ?? isDisabled })
}

/**
 * Puts what the bank knows of the value into the fields that the page names, or empties them. `isNews` is false if it
 * has accepted the same value before.
 */
function bindAnswer(engine: Engine, { options }: Field, answer: ApiResponse | undefined, isNews = false) {
  const { blurBindIn = '', blurResponseField = '' } = options
  const paths = blurResponseField.split('|')
  blurBindIn.split('|').forEach((name, index) => {
    const path = paths[index] ?? ''
    for (const target of engine.fields.findAll(name)) {
      const { input_type, configured } = target
      if (input_type === 'preview_details') {
        engine.fields.patch(target, { savedData: answer ?? configured.savedData })
      } else if (inputTypes[input_type].holds) bindList(engine, target, path, answer, isNews)
      else bindValue(engine, target, path, answer)
    }
  })
}

/**
 * Asks the bank about the field's value, and counts the answer only while that value stands there. Without a value,
 * what the bank said of the last one goes. `isOld`: it may say something else of the same value by now.
 */
export function validateRemotely(engine: Engine, field: Field, isOld = false): Promise<void> {
  const { fields, validations } = engine
  const value = typedIn(field)
  const last = validations.get(field)
  // The cursor may have been in a field that has gone since.
  if (!hasRemoteValidation(field) || !field.isVisible) return Promise.resolve()
  if (last?.value === value && last.state === 'running') return last.done

  const check: RemoteValidation = { value, state: value === '' ? 'answered' : 'running', done: Promise.resolve() }
  validations.set(field, check)
  if (value === '') {
    fields.causedBy(field, () => {
      fields.patch(field, { isValidate: true, validateSuccessValue: '', status: undefined })
      if (last?.value) bindAnswer(engine, field, undefined)
    })
    return check.done
  }
  const hear = ({ answer, isAccepted }: CallResult) => {
    // Any other status says that the bank never spoke.
    const isLost = !isFine(answer?.statusCode)
    const isStanding = validations.get(field) === check && typedIn(field) === value
    // What the bank has accepted stays so, whatever the network does.
    const isKnown = isLost && !isOld && value === field.options.validateSuccessValue
    check.state = !isStanding ? 'outdated' : isLost && !isKnown ? 'lost' : 'answered'
    if (!isStanding) return
    if (isKnown) return fields.patch(field, { status: 'ready' })
    const isNews = value !== field.options.validateSuccessValue
    fields.patch(field, {
      status: isAccepted ? 'ready' : 'failed',
      isValidate: isAccepted,
      existValidationMsg: isAccepted ? '' : (reasonText(answer?.errCode) ?? text('error.message.serverError')),
      validateSuccessValue: isAccepted ? value : '',
    })
    bindAnswer(engine, field, isAccepted ? answer : undefined, isNews)
  }
  check.done = fields.causedBy(field, () => {
    fields.patch(field, { status: 'loading' })
    return engine.query(checkCall(field.options), hear)
  })
  return check.done
}

/** What the bank knows of the value goes from the other fields. Lists stay until the next one comes. */
function clearBoundValues({ fields }: Engine, field: Field) {
  for (const target of fields.findAll(field.options.blurBindIn)) {
    const { isDisabled, savedData } = target.configured
    if (inputTypes[target.input_type].holds) continue
    fields.withdraw(field, [target])
    fields.patch(target, { isDisabled, savedData })
  }
}

/**
 * Another value takes the bank's word from a field, even if the same one comes to stand there again. What nobody types
 * is complete, and is checked at once.
 */
export function expireValidation(engine: Engine, field: Field) {
  const { validations, fields } = engine
  const check = validations.get(field)
  if (!hasRemoteValidation(field)) return
  const isTyped = field.given.user !== undefined
  if (check?.value === typedIn(field) && (isTyped || check.state !== 'outdated')) return
  if (check && check.state !== 'running') check.state = 'outdated'
  fields.patch(field, { isValidate: true, existValidationMsg: '', status: undefined, validateSuccessValue: undefined })
  // A name must not stand beside somebody else's number until the bank has said whose that is.
  clearBoundValues(engine, field)
  if (isTyped || !(check || field.brought.length > 0 || field.options.isScanned)) return
  if (check?.value) bindAnswer(engine, field, undefined)
  void validateRemotely(engine, field)
}

/** For a field that has gone from sight. Once it comes up again, its value is checked anew. */
export function dropValidation(engine: Engine, field: Field) {
  const { validations, fields } = engine
  if (!validations.delete(field)) return
  fields.patch(field, { status: undefined, isValidate: true, validateSuccessValue: undefined })
  clearBoundValues(engine, field)
  const lists = fields.findAll(field.options.blurBindIn).filter(({ input_type }) => inputTypes[input_type].holds)
  lists.forEach(fields.empty)
}

/**
 * Where the bank's word on the present value is in one of these states, or was never asked for. The page's own values
 * need none.
 */
const lacking = ({ validations, fields }: Engine, states: readonly RemoteValidation['state'][]) =>
  fields.all.filter((field) => {
    if (!field.isVisible || !hasRemoteValidation(field)) return false
    const check = validations.get(field)
    return check ? check.value !== typedIn(field) || states.includes(check.state) : activeValue(field) !== undefined
  })

/** The fields that the bank has still to check before a submit. */
export const unvalidatedFields = (engine: Engine) => lacking(engine, ['running', 'lost', 'outdated'])

export async function awaitValidations(engine: Engine) {
  let awaited = unvalidatedFields(engine)
  // The user may type on while the bank is asked.
  while (awaited.length > 0 && engine.isOpen()) {
    await Promise.all(awaited.map((field) => validateRemotely(engine, field)))
    awaited = lacking(engine, ['running', 'outdated'])
  }
}
