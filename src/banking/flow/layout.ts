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
import { OWN_ID } from '../payment/ownId'
import { readConditions, readPreCheck, ruleAction } from './rules'

const toolbarButton = {
  ...ruleAction,
  icon: readText,
  label: readText,
  /** For the entries of a menu, which do nothing but this. */
  screen_name: readText,
  redirect: readFlag,
}
export type ToolbarButton = Read<typeof toolbarButton>

/** What a step says beside its page. */
const stepOptions = {
  preCheckValidate: readPreCheck,
  toolbarButtons: readRecord({ enabled: readFlag, buttons: readList(readRecord(toolbarButton)) }),
  /** Back passes over it. */
  ignoreOnBack: readFlag,
  /** Back leads home. */
  backToRoot: readFlag,
  /** Back forgets what was sent here. */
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
    /** The names of PINs, codes and captchas in its request. They say who the user is, and nothing of the order. */
    secretNames: ReadonlySet<string>
    /** The names of the fields that hold its PINs. A code goes by itself when it is sent. */
    pins: readonly string[]
    /** The names of its choices in its request. They decide where the service leads. */
    choices: readonly string[]
  }>

const isCode = ({ input_type }: FieldDescriptor) => input_type === 'otp' || input_type === 'captcha'
const nameOf = ({ options: { name = '' } }: FieldDescriptor) => name
/**
 * Whether the field holds the PIN that moves money, also where a page forgets to call it a password. OTPs and other
 * secrets, which `asksForSecret` finds too, move none.
 */
const isTransactionPin = (field: FieldDescriptor) =>
  field.options.type === 'password' || requestKey(nameOf(field)) === 'transactionPin'

/** Totals, labels and hidden fields follow what is typed. */
const mayChoose = (field: FieldDescriptor) => {
  const { isTyped, show } = inputTypes[field.input_type]
  return !isTyped && !show && !isHidden(field)
}

function readStep(step: unknown): FlowStep {
  const page = parseResponse(readOwn(step, 'step_data'))
  const fields = page.page_field_configuration.flatMap(({ row }) => row)
  const options = readMembers(stepOptions, page)
  return {
    ...options,
    page: { ...page, page_field_configuration: withoutRecurrence(page.page_field_configuration) },
    ignoreOnBack: options.ignoreOnBack || fields.some(({ input_type }) => input_type === 'poswidget'),
    isReceipt: fields.find(({ input_type }) => input_type === 'header')?.options.type === '2',
    secretNames: new Set(
      fields.filter((field) => isCode(field) || isTransactionPin(field)).map((field) => requestKey(nameOf(field))),
    ),
    pins: fields.filter(isTransactionPin).map(nameOf),
    choices: fields
      .filter(mayChoose)
      .flatMap(({ options: { name, from, to } }) => [name, from?.name, to?.name])
      .filter((name) => name !== undefined)
      .map(requestKey),
  }
}

/** A service of several steps as the bank configured it, in the user's present language. */
export function readFlow(layout: unknown) {
  const steps = readOwn(layout, 'stepData')
  const call = parseLocale(readOwn(layout, 'onLoadAPICall'))
  return {
    page_title: getTitle(readOwn(layout, 'page_title')),
    steps: Array.isArray(steps) ? steps.map(readStep) : [],
    /** Whether the bank knows its orders by their ids. */
    namesOrders: JSON.stringify(steps ?? []).includes(OWN_ID),
    onLoadAPICall: readOnLoadAPICall(call),
    /** What the answer to that call leads to. */
    onLoadConditions: readConditions(getValueUsingKey('config.conditions', call)) ?? [],
  }
}

export type FlowLayout = Readonly<ReturnType<typeof readFlow>>
