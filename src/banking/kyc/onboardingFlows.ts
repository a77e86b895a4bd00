import { UseForOnBoard } from '@/core/constants'
import { isRecord, overlay, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { TranslationKey } from '@/localisation/strings'
import { ApiEndpoints } from '@/network/endpoints'
import { createAccountObject } from './accountObject'
import type { OnBoardFieldDetails } from './fieldDetails'
import type { Values } from './sectionValues'

type OnboardingForm = Readonly<{
  details: OnBoardFieldDetails
  /** The values of all sections, including hidden ones. */
  myAccountInfo: Values
  /** The values of the first form, which has opened this one. */
  requestObj: Values
  /** The number of the person whom the form is about. For a customer's KYC, that of the agent who sends it. */
  mobile: string
  /** Replaces the one that the flow sends, unless it is "". */
  userIdentifier: string
  /** Whether the bank's values were filled into the form when it opened. */
  isKnown: boolean
}>

type Flow = Readonly<{
  matches(type: string): boolean
  /** The address to which the form is sent. */
  url(details: OnBoardFieldDetails): string
  /** The values that are sent with the sections. */
  extraValues(given: OnboardingForm, type: string): Values
  /** The user sees all values again before they are sent, and a page shows the result. */
  hasReview?: true
  /** The bank may send an OTP to the new customer's phone, which is typed next. */
  mayNeedOtp?: true
  /** The form is about the user's own profile. */
  isOwn?: true
  /** The user edits the profile, and then returns to the previous screen. */
  isEdit?: true
  done: TranslationKey
}>

const { SelfOnBoard, Profile, KYC } = UseForOnBoard

/** The record of a new customer's account, in which the values of the first form take precedence. */
const newCustomer = ({ details, myAccountInfo, requestObj }: OnboardingForm, type: string): Values => ({
  accountDetail: [],
  ...overlay(createAccountObject(details.accountDetailConfiguration, myAccountInfo, type), requestObj),
  userType: details.operatingEntityID,
})

/** The flows for the codes of `UseForOnBoard`. The first that matches is used. */
const flows: readonly Flow[] = [
  {
    matches: (type) => type.includes(Profile) && type.includes(KYC),
    url: () => ApiEndpoints.updateProfile,
    extraValues: () => ({ userIdentifier: '', accountStatus: 2 }),
    isOwn: true,
    done: 'kyc.kycmsg',
  },
  {
    matches: (type) => type.includes(Profile),
    url: () => ApiEndpoints.updateProfile,
    extraValues: () => ({ userIdentifier: '' }),
    isOwn: true,
    isEdit: true,
    done: 'kyc.updateProfileMessage',
  },
  {
    matches: (type) => type === KYC,
    url: () => ApiEndpoints.updatecustomerkyc,
    extraValues: ({ mobile }) => ({ userIdentifier: mobile, accountStatus: 1, accountDetail: [], userType: '' }),
    done: 'kyc.kycmsg',
  },
  {
    matches: (type) => type.includes(SelfOnBoard),
    url: () => ApiEndpoints.selfonboarding,
    extraValues: newCustomer,
    hasReview: true,
    done: 'kyc.onBoardSuccessMessage',
  },
]

/** The flow in which an agent or the staff registers another person. */
const byOthers: Flow = {
  matches: () => true,
  url: ({ formSubmitURL }) => formSubmitURL ?? ApiEndpoints.userOnboarding,
  extraValues: newCustomer,
  hasReview: true,
  mayNeedOtp: true,
  done: 'kyc.onBoardSuccessMessage',
}

export const flowOf = (type: string): Flow => flows.find(({ matches }) => matches(type)) ?? byOthers

const withoutEmpty = (values: Values): Values =>
  Object.fromEntries(
    Object.entries(values)
      .filter(([, value]) => !isEmpty(value))
      .map(([name, value]) => [name, isRecord(value) ? withoutEmpty(value) : value]),
  )

/**
 * Builds the whole request of a form. If the bank's values weren't filled into it, empty fields aren't sent: the user
 * hasn't seen the bank's values, and can't want to delete them.
 */
export function onBoardRequest(type: string, given: OnboardingForm): Values {
  const { extraValues, hasReview } = flowOf(type)
  const { myAccountInfo, isKnown, userIdentifier } = given
  return {
    myAccountInfo: isKnown || hasReview ? myAccountInfo : withoutEmpty(myAccountInfo),
    ...extraValues(given, type),
    ...(userIdentifier && { userIdentifier }),
  }
}

type Outcome = Readonly<{
  /** What opens next: the home screen, the previous one, a page with the result, or one for the new customer's OTP. */
  to: 'home' | 'back' | 'result' | 'code'
  /** The bank's staff still has to approve it. */
  isWaiting: boolean
  says: TranslationKey
}>

/** Decides what happens after the bank has accepted the form. */
export function outcomeOf(type: string, data: unknown): Outcome {
  const { hasReview, mayNeedOtp, isEdit, done } = flowOf(type)
  const isWaiting = String(readOwn(data, 'makerCheckerEnable')) === 'true'
  const needsOtp = mayNeedOtp && readOwn(data, 'twoFactorEnable') === '1'
  return {
    to: needsOtp ? 'code' : hasReview ? 'result' : isEdit ? 'back' : 'home',
    isWaiting,
    says: isWaiting ? 'kyc.onBoardMakerCheckerMessage' : done,
  }
}
