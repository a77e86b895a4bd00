import { asText } from '@/core/values/convert'
import { readFlag, readList, readRecord, readText, readValue, readWord } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isSendable, readMappingList } from '@/forms/options/requestMapping'

/** The kinds of actions that can follow a test, with the bank's numbers. */
export const ActionKinds = {
  goToStep: '1',
  showMessage: '2',
  openScreen: '3',
  runRule: '4',
  testCondition: '5',
  showDialog: '6',
} as const
export type ActionKind = (typeof ActionKinds)[keyof typeof ActionKinds]

/** For `true`, which the bank may also write as 1 or as a text. The text "false" counts as false. */
const readSwitch: Reader<boolean> = (value) => ['true', '1'].includes(asText(value))

/** What happens after a test. Rules, conditions and steps are numbered from 1. Texts are already in the user's language. */
export const ruleAction = {
  /** One of `ActionKinds`. The bank may also send a kind that this app doesn't know yet. */
  type: readWord,
  actionStep: readText,
  showMessage: readRecord({ message: readText, isFromResponse: readFlag }),
  redirection: readRecord({ redirectScreen: readText }),
  validateRule: readRecord({ ruleIndex: readText }),
  validateCondition: readRecord({ conditionIndex: readText }),
  validateDialog: readRecord({
    page_id: readText,
    message: readText,
    buttonConfiguration: readRecord({
      enabled: readSwitch,
      title: readText,
      disabled: readSwitch,
      isCancelButton: readSwitch,
      onSubmitAction: readRecord({ enabled: readSwitch, redirectScreen: readText }),
    }),
  }),
}
export type RuleAction = Read<typeof ruleAction>

const ruleTest = {
  /** Path of the tested value. A length check may have several, separated by "|", and counts the values that exist. */
  responseParam: readText,
  operator: readText,
  conditionValue: readValue,
  isLengthCheck: readFlag,
  OnSuccessAction: readRecord(ruleAction),
  OnFailedAction: readRecord(ruleAction),
}
export type RuleCondition = Read<typeof ruleTest>
export const readConditions = readList(readRecord(ruleTest))

const preCondition = {
  ...ruleTest,
  enabled: readFlag,
  /** Where the value is read: "1" in answers, "2" in requests, "3" in the flow itself, "4" in the screen's parameters. */
  type: readText,
  stepIndex: readText,
  ruleIndex: readText,
  /** After a successful test, the rule's call is sent, unless this is false. */
  isContinueToRule: readFlag,
}
export type PreCondition = Read<typeof preCondition>

const call = { url: readText, method: readText, header: readMappingList, request: readMappingList }
/** Returns nothing if the call can't be sent. */
const readCall: Reader<Read<typeof call>> = (value) => {
  const read = readRecord(call)(value)
  return read && isSendable(read, value) ? read : undefined
}

const preCheckRule = {
  /** The rule's name. Its answer is saved under it. */
  ruleIndex: readText,
  preCondition: readRecord(preCondition),
  preCheck: readCall,
  conditions: readConditions,
}
/** One call to the bank, and the conditions that decide what follows its answer. */
export type PreCheckRule = Read<typeof preCheckRule>

export const readPreCheck = readRecord({
  enabled: readFlag,
  initialRuleIndex: readText,
  rules: readList(readRecord(preCheckRule)),
})
