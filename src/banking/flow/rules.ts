import { readFlag, readList, readRecord, readText, readTrue, readValue, readWord } from '@/core/values/readers'
import type { Read, Reader } from '@/core/values/readers'
import { isSendable, readMappingList } from '@/forms/options/requestMapping'

/**
 * What follows a test. Rules, conditions and steps are named by numbers from 1. All words are in the user's language by
 * now, as is the rest of the layout.
 */
export const ruleAction = {
  /** "1" goes to a step, "2" says something, "3" opens a screen, "4" runs a rule, "5" tests a condition, "6" asks. */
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
      enabled: readTrue,
      title: readText,
      disabled: readTrue,
      isCancelButton: readTrue,
      onSubmitAction: readRecord({ enabled: readTrue, redirectScreen: readText }),
    }),
  }),
}
export type RuleAction = Read<typeof ruleAction>

const ruleTest = {
  /** Path of the tested value. Of several, parted by "|", a length check counts those that are found. */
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
  /** Where the value stands: "1" answers, "2" requests, "3" the flow itself, "4" what the screen was opened with. */
  type: readText,
  stepIndex: readText,
  ruleIndex: readText,
  /** A test that holds leads to the call, unless this is false. */
  isContinueToRule: readFlag,
}
export type PreCondition = Read<typeof preCondition>

const call = { url: readText, method: readText, header: readMappingList, request: readMappingList }
/** Nothing, if it can't be sent. */
const readCall: Reader<Read<typeof call>> = (value) => {
  const read = readRecord(call)(value)
  return read && isSendable(read, value) ? read : undefined
}

const preCheckRule = {
  /** Its answer is kept under this name. */
  ruleIndex: readText,
  preCondition: readRecord(preCondition),
  preCheck: readCall,
  conditions: readConditions,
}
/** One call to the bank, and what its answer leads to. */
export type PreCheckRule = Read<typeof preCheckRule>

export const readPreCheck = readRecord({
  enabled: readFlag,
  initialRuleIndex: readText,
  rules: readList(readRecord(preCheckRule)),
})
