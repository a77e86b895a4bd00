import { UseForOnBoard } from '@/core/constants'
import type { Values } from '@/banking/kyc/sectionValues'
import { isObjectEmpty, readOwn } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import type { RouteParams } from '@/navigation/routes'

/** What an onboarding form is opened with. */
export type OnboardingStart = Readonly<{
  type: string
  /** For whom the bank describes the form; "" if nobody has said it. */
  entity: string
  /** The number of the person whom the form is about, and the one that it fills in. */
  mobile: string
  userAccountIdentifier: string
  /** In place of the one that the flow names. */
  userIdentifier: string
  /** What was sent to get here, and goes with the form. */
  requestObj: Values
  /** The form begins with what the bank knows of the person. */
  isKnown: boolean
  firstForm: string
}>

/** Most of it may also stand among what the screen before hands on. `key` is that of the screen's own route. */
export function readOpening(given: RouteParams['OnBoardScreen'], key: string): OnboardingStart {
  const { type = UseForOnBoard.OnBoard, responseBindFromObject, requestObj = {}, page_id, firstForm = key } = given
  const handed = (name: string) => readText(readOwn(responseBindFromObject, name))
  const entity = given.operatingEntityID ?? page_id ?? handed('operatingEntityID')
  const mobile = given.mobile ?? handed('mobile') ?? ''
  return {
    type,
    entity: entity ?? readText(requestObj.operatingEntityID) ?? '',
    mobile,
    userAccountIdentifier: given.UserAccountIdentifier ?? mobile,
    userIdentifier: given.userIdentifier ?? handed('userIdentifier') ?? '',
    // A sign-up that names the entity has asked for what an account needs.
    requestObj: entity === undefined ? requestObj : {},
    isKnown: !isObjectEmpty(given.userDetails),
    firstForm,
  }
}
