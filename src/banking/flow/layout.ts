import { getValueUsingKey } from '@/core/values/paths'
import { readOwn } from '@/core/values/objects'
import { readFlag, readList, readMembers, readNumber, readRecord, readText, readTrue } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { inputTypes } from '@/forms/page/inputTypes'
import { isHidden } from '@/forms/page/isHidden'
import { parseResponse } from '@/forms/page/parseResponse'
import { requestKey } from '@/forms/page/requestKey'
import type { FieldDescriptor, PageConfiguration } from '@/forms/page/types'
import { withoutRecurrence } from '@/forms/page/withoutRecurrence'
import { getTitle, parseLocale } from '@/localisation/localised'
import { readOnLoadAPICall } from '../payment/onLoadCall'
import { ActionKinds, readConditions, readPreCheck, ruleAction } from './rules'
import type { PreCheckRule } from './rules'

/** A blank text counts as "", not as missing. */
const readBlankText = (value: unknown) => readText(value) ?? ''

const toolbarButton = {
  ...ruleAction,
  /** Blank for a button with only the other one of these two. */
  icon: readBlankText,
  label: readBlankText,
  /** The screen that an entry of a menu opens. */
  screen_name: readText,
  redirect: readFlag,
}
export type ToolbarButton = Read<typeof toolbarButton>

/** The options of a step, beside its page. */
const stepOptions = {
  preCheckValidate: readPreCheck,
  toolbarButtons: readRecord({ enabled: readFlag, buttons: readList(readRecord(toolbarButton)) }),
  /** Back skips this step. */
  ignoreOnBack: readFlag,
  /** Back leads home. */
  backToRoot: readFlag,
  /** Back removes the request of this step, and what the user has typed in it. */
  backToClear: readFlag,
  hideBackButton: readFlag,
  hideHeader: readTrue,
  /** A sheet over the screen below. */
  isModalScreen: readTrue,
  modalHeight: readNumber,
  isBackgroundImage: readFlag,
  image: readText,
}

export type FlowStep = Read<typeof stepOptions> &
  Readonly<{
    page: PageConfiguration
    isReceipt: boolean
    /** Its header says whether a call has worked, but not why it has failed. */
    showsStatus: boolean
    hasRules: boolean
    /** Rules without a call only decide what follows a choice or a button. */
    hasCalls: boolean
    /** The steps to which its rules may lead or, without rules, its submit. */
    next: readonly number[]
    /** The names of PINs, OTPs and captchas in its request. They confirm who the user is, and aren't part of the order. */
    secretNames: ReadonlySet<string>
    /** The names of PINs in its request. */
    pins: readonly string[]
    /** The same for PINs and OTPs. */
    proofs: readonly string[]
    /** The names of its choices in its request. They may decide which steps follow. */
    choices: readonly string[]
  }>

const nameOf = ({ options: { name = '' } }: FieldDescriptor) => name
/**
 * Whether the field holds the PIN that moves money. Some pages don't configure it as a password, so its name counts, too.
 * OTPs and other secrets, which `asksForSecret` also finds, don't move money.
 */
const isTransactionPin = (field: FieldDescriptor) =>
  field.options.type === 'password' || requestKey(nameOf(field)) === 'transactionPin'
/** Whether the user proves with the field who they are. */
const isProof = (field: FieldDescriptor) => field.input_type === 'otp' || isTransactionPin(field)

/** Whether the user chooses something in the field. Totals, labels and hidden fields only depend on other fields. */
const isChoice = (field: FieldDescriptor) => {
  const { isTyped, compute } = inputTypes[field.input_type]
  return !isTyped && !compute && !isHidden(field)
}

/** Whether the field submits its page: a button, a text box by the Return key, or a choice that leads to no other step. */
function isSubmitting({ input_type, options }: FieldDescriptor) {
  if (input_type === 'button') return !options.isRedirect
  const isSentByChoice = options.isDirectSubmit && !options.options?.some(({ stepIndex }) => stepIndex)
  return (isSentByChoice || inputTypes[input_type].isTyped) && !isHidden({ input_type, options })
}

const targetsOf = ({ preCondition, conditions = [] }: PreCheckRule) =>
  [preCondition, ...conditions]
    .flatMap((test) => [test?.OnSuccessAction, test?.OnFailedAction])
    .flatMap((action) => (action?.type === ActionKinds.goToStep ? [Number(action.actionStep) - 1] : []))

function readStep(step: unknown, position: number): FlowStep {
  const page = parseResponse(readOwn(step, 'step_data'))
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const keysOf = (isWanted: (field: FieldDescriptor) => boolean) => fields.filter(isWanted).map(nameOf).map(requestKey)
  const options = readMembers(stepOptions, page)
  const rules = options.preCheckValidate?.enabled ? (options.preCheckValidate.rules ?? []) : []
  const header = fields.find(({ input_type }) => input_type === 'header')?.options
  return {
    ...options,
    page: { ...page, page_field_configuration: withoutRecurrence(page.page_field_configuration) },
    ignoreOnBack: options.ignoreOnBack || fields.some(({ input_type }) => input_type === 'poswidget'),
    hasRules: rules.length > 0,
    hasCalls: rules.some(({ preCheck }) => preCheck),
    next: rules.length > 0 ? rules.flatMap(targetsOf) : fields.some(isSubmitting) ? [position + 1] : [],
    isReceipt: header?.type === '2',
    showsStatus: [header, header?.header].some((options) => options?.type === '2'),
    secretNames: new Set(keysOf((field) => isProof(field) || field.input_type === 'captcha')),
    pins: keysOf(isTransactionPin),
    proofs: keysOf(isProof),
    choices: fields
      .filter(isChoice)
      .flatMap(({ options: { name, from, to } }) => [name, from?.name, to?.name])
      .filter((name) => name !== undefined)
      .map(requestKey),
  }
}

/** Reads the bank's configuration of a service of several steps, in the user's current language. */
export function readFlow(layout: unknown) {
  const steps = readOwn(layout, 'stepData')
  const call = parseLocale(readOwn(layout, 'onLoadAPICall'))
  return {
    page_title: getTitle(readOwn(layout, 'page_title')),
    steps: Array.isArray(steps) ? steps.map(readStep) : [],
    onLoadAPICall: readOnLoadAPICall(call),
    /** The conditions that decide what follows the answer to that call. */
    onLoadConditions: readConditions(getValueUsingKey('config.conditions', call)) ?? [],
  }
}

export type FlowLayout = Readonly<ReturnType<typeof readFlow>>
