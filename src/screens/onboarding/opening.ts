import { UseForOnBoard } from '@/core/constants'
import type { Values } from '@/banking/kyc/sectionValues'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import type { RouteParams } from '@/navigation/routes'

/** The data with which an onboarding form opens. */
export type OnboardingStart = Readonly<{
  type: string
  /** The kind of person for whom the bank describes the form; "" if it isn't known. */
  entity: string
  /** The number of the person whom the form is about. For a customer's KYC, that of the agent who sends it. */
  mobile: string
  /** The number that the form shows. */
  userAccountIdentifier: string
  /** Replaces the one that the flow sends. */
  userIdentifier: string
  /** Values of the steps before, which are sent with the form. */
  requestObj: Values
  /** Whether the form is filled with the bank's record of the person. */
  isKnown: boolean
  firstForm: string
}>

/** Most values may also be in `responseBindFromObject`, from the screen before. `key` is that of this screen's route. */
export function readOpening(params: RouteParams['OnBoardScreen'], key: string): OnboardingStart {
  const { type = UseForOnBoard.OnBoard, responseBindFromObject, requestObj = {}, page_id, firstForm = key } = params
  const passed = (name: string) => readText(readOwn(responseBindFromObject, name))
  const entity = params.operatingEntityID ?? page_id ?? passed('operatingEntityID')
  const mobile = params.mobile ?? passed('mobile') ?? ''
  return {
    type,
    entity: entity ?? readText(requestObj.operatingEntityID) ?? '',
    mobile,
    userAccountIdentifier: params.UserAccountIdentifier ?? mobile,
    userIdentifier: params.userIdentifier ?? passed('userIdentifier') ?? '',
    // If only `requestObj` contains the entity, it comes from a sign-up, with other values that the new account needs.
    requestObj: entity === undefined ? requestObj : {},
    isKnown: !isObjectEmpty(params.userDetails),
    firstForm,
  }
}
