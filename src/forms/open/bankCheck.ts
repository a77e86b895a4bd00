import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import { isFine } from '@/network/answer'
import type { ApiCallOptions } from '@/network/callAPI'
import { reasonText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import type { Check, Engine } from './engine'
import { standing } from './field'
import type { Field } from './field'
import type { Answered } from './host'
import { prefixed } from '../page/inputs/checks'
import { inputTypes } from '../page/inputTypes'
import { offerTold } from './lists'
import { parseListResponse } from '../page/parseListResponse'
import { partBehind } from '../page/subscriberNumber'
import type { FieldOptions, ReadField } from '../page/types'

const BILL = 'adapter/v1/billinquiry'
const POSTPAID = 'POSTPAID_BILL_ENQUIRY'

/** Whether the bank is asked about the field's value. Only typed ones are checked. */
export const isChecked = ({ input_type, options }: ReadField) =>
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
  offerTold(engine, { field: target }, () => parseListResponse(answer, { ...target.configured.externalURL, listKey }))
  // For another customer the same choice may have another price, so it brings its values again. If the customer has
  // followed from this very choice, nothing is new.
  const hasLedHere = engine.fields.presentCause().fields.includes(target)
  if (isNews && !hasLedHere && !isEmpty(target.options.updatedValue)) target.followed = ''
}

function bindValue({ fields }: Engine, target: Field, path: string, answer: ApiResponse | undefined) {
  const { disabledOnResponseBindFrom, isDisabled } = target.configured
  const value = answer && getValueUsingKey(path, answer.data)
  const isFound = !isEmpty(value)
  if (!fields.enter(target, 'form', { value: isFound ? wordsOf(value) : '' })) return
  fields.write(target, { isDisabled: (isFound ? disabledOnResponseBindFrom : undefined) ?? isDisabled })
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
        engine.fields.write(target, { savedData: answer ?? configured.savedData })
      } else if (inputTypes[input_type].holds) bindList(engine, target, path, answer, isNews)
      else bindValue(engine, target, path, answer)
    }
  })
}

/**
 * Asks the bank about the field's value, and counts the answer only while that value stands there. Without a value,
 * what the bank said of the last one goes. `isOld`: it may say something else of the same value by now.
 */
export function checkAtBank(engine: Engine, field: Field, isOld = false): Promise<void> {
  const { fields, checks } = engine
  const value = typedIn(field)
  const last = checks.get(field)
  // The cursor may have been in a field that has gone since.
  if (!isChecked(field) || !field.isShown) return Promise.resolve()
  if (last?.value === value && last.state === 'running') return last.done

  const check: Check = { value, state: value === '' ? 'answered' : 'running', done: Promise.resolve() }
  checks.set(field, check)
  if (value === '') {
    fields.following(field, () => {
      fields.write(field, { isValidate: true, validateSuccessValue: '', status: undefined })
      if (last?.value) bindAnswer(engine, field, undefined)
    })
    return check.done
  }
  const hear = ({ answer, isAccepted }: Answered) => {
    // Any other status says that the bank never spoke.
    const isLost = !isFine(answer?.statusCode)
    const isStanding = checks.get(field) === check && typedIn(field) === value
    // What the bank has accepted stays so, whatever the network does.
    const isKnown = isLost && !isOld && value === field.options.validateSuccessValue
    check.state = !isStanding ? 'outdated' : isLost && !isKnown ? 'lost' : 'answered'
    if (!isStanding) return
    if (isKnown) return fields.write(field, { status: 'ready' })
    const isNews = value !== field.options.validateSuccessValue
    fields.write(field, {
      status: isAccepted ? 'ready' : 'failed',
      isValidate: isAccepted,
      existValidationMsg: isAccepted ? '' : (reasonText(answer?.errCode) ?? text('error.message.serverError')),
      validateSuccessValue: isAccepted ? value : '',
    })
    bindAnswer(engine, field, isAccepted ? answer : undefined, isNews)
  }
  check.done = fields.following(field, () => {
    fields.write(field, { status: 'loading' })
    return engine.ask(checkCall(field.options), hear)
  })
  return check.done
}

/** What the bank knows of the value goes from the other fields. Lists stay until the next one comes. */
function takeBack({ fields }: Engine, field: Field) {
  for (const target of fields.findAll(field.options.blurBindIn)) {
    const { isDisabled, savedData } = target.configured
    if (inputTypes[target.input_type].holds) continue
    fields.withdraw(field, [target])
    fields.write(target, { isDisabled, savedData })
  }
}

/**
 * Another value takes the bank's word from a field, even if the same one comes to stand there again. What nobody types
 * is complete, and is checked at once.
 */
export function heedValue(engine: Engine, field: Field) {
  const { checks, fields } = engine
  const check = checks.get(field)
  if (!isChecked(field) || check?.value === typedIn(field)) return
  if (check && check.state !== 'running') check.state = 'outdated'
  fields.write(field, { isValidate: true, existValidationMsg: '', status: undefined, validateSuccessValue: undefined })
  // A name must not stand beside somebody else's number until the bank has said whose that is.
  takeBack(engine, field)
  if (field.given.user || !(check || field.brought.length > 0 || field.options.isScanned)) return
  if (check?.value) bindAnswer(engine, field, undefined)
  void checkAtBank(engine, field)
}

/** For a field that has gone from sight. Once it comes up again, its value is checked anew. */
export function forgetCheck(engine: Engine, field: Field) {
  const { checks, fields } = engine
  if (!checks.delete(field)) return
  fields.write(field, { status: undefined, isValidate: true, validateSuccessValue: undefined })
  takeBack(engine, field)
  const lists = fields.findAll(field.options.blurBindIn).filter(({ input_type }) => inputTypes[input_type].holds)
  lists.forEach(fields.empty)
}

/**
 * Where the bank's word on the present value is in one of these states, or was never asked for. The page's own values
 * need none.
 */
const lacking = ({ checks, fields }: Engine, states: readonly Check['state'][]) =>
  fields.all.filter((field) => {
    if (!field.isShown || !isChecked(field)) return false
    const check = checks.get(field)
    return check ? check.value !== typedIn(field) || states.includes(check.state) : standing(field) !== undefined
  })

/** The fields that the bank has still to check before a submit. */
export const uncheckedFields = (engine: Engine) => lacking(engine, ['running', 'lost', 'outdated'])

export async function settleChecks(engine: Engine) {
  let awaited = uncheckedFields(engine)
  // The user may type on while the bank is asked.
  while (awaited.length > 0 && engine.isOpen()) {
    await Promise.all(awaited.map((field) => checkAtBank(engine, field)))
    awaited = lacking(engine, ['running', 'outdated'])
  }
}
