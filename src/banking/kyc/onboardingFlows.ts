import { UseForOnBoard } from '@/core/constants'
import { isRecord, overlay, readOwn } from '@/core/values/objects'
import { isEmpty } from '@/core/values/validators'
import type { TranslationKey } from '@/localisation/strings'
import { ApiEndpoints } from '@/network/endpoints'
import { createAccountObject } from './accountObject'
import type { OnBoardFieldDetails } from './fieldDetails'
import type { Values } from './places'

type Given = Readonly<{
  details: OnBoardFieldDetails
  /** All sections, hidden ones included. */
  myAccountInfo: Values
  /** What somebody has sent to get here. */
  requestObj: Values
  /** The number of the person whom the form is about. */
  mobile: string
  /** In place of the one that the flow names. */
  userIdentifier: string
  /** The form began with what the bank knows of the person. */
  isKnown: boolean
}>

type Flow = Readonly<{
  fits(type: string): boolean
  /** Where the form goes. */
  url(details: OnBoardFieldDetails): string
  /** What goes with the sections. */
  adds(given: Given, type: string): Values
  /** The user looks at everything once more, and the end is told by a page. */
  hasReview?: true
  /** The person's own phone has a code already. */
  mayNeedCode?: true
  /** It is about the user's own profile. */
  isOwn?: true
  /** The user only edits, and goes back to where they came from. */
  isEdit?: true
  done: TranslationKey
}>

const { SelfOnBoard, Profile, KYC } = UseForOnBoard

/** A new customer: the account as the bank opens it, over which lies what the first form has sent. */
const newCustomer = ({ details, myAccountInfo, requestObj }: Given, type: string): Values => ({
  accountDetail: [],
  ...overlay(createAccountObject(details.accountDetailConfiguration, myAccountInfo, type), requestObj),
  userType: details.operatingEntityID,
})

/** By the codes of the flow. The first that fits counts. */
const flows: readonly Flow[] = [
  {
    fits: (type) => type.includes(Profile) && type.includes(KYC),
    url: () => ApiEndpoints.updateProfile,
    adds: () => ({ userIdentifier: '', accountStatus: 2 }),
    isOwn: true,
    done: 'kyc.kycmsg',
  },
  {
    fits: (type) => type.includes(Profile),
    url: () => ApiEndpoints.updateProfile,
    adds: () => ({ userIdentifier: '' }),
    isOwn: true,
    isEdit: true,
    done: 'kyc.updateProfileMessage',
  },
  {
    fits: (type) => type === KYC,
    url: () => ApiEndpoints.updatecustomerkyc,
    adds: ({ mobile }) => ({ userIdentifier: mobile, accountStatus: 1, accountDetail: [], userType: '' }),
    done: 'kyc.kycmsg',
  },
  {
    fits: (type) => type.includes(SelfOnBoard),
    url: () => ApiEndpoints.selfonboarding,
    adds: newCustomer,
    hasReview: true,
    done: 'kyc.onBoardSuccessMessage',
  },
]

const byOthers: Flow = {
  fits: () => true,
  url: ({ formSubmitURL }) => formSubmitURL ?? ApiEndpoints.userOnboarding,
  adds: newCustomer,
  hasReview: true,
  mayNeedCode: true,
  done: 'kyc.onBoardSuccessMessage',
}

export const flowOf = (type: string): Flow => flows.find(({ fits }) => fits(type)) ?? byOthers

const withoutEmpty = (values: Values): Values =>
  Object.fromEntries(
    Object.entries(values)
      .filter(([, value]) => !isEmpty(value))
      .map(([name, value]) => [name, isRecord(value) ? withoutEmpty(value) : value]),
  )

/**
 * All that the bank gets of a form. One that began empty sends no empty fields: whoever hasn't seen what the bank keeps
 * can't mean to delete it.
 */
export function onBoardRequest(type: string, given: Given): Values {
  const { adds, hasReview } = flowOf(type)
  const { myAccountInfo, isKnown, userIdentifier } = given
  return {
    myAccountInfo: isKnown || hasReview ? myAccountInfo : withoutEmpty(myAccountInfo),
    ...adds(given, type),
    ...(userIdentifier && { userIdentifier }),
  }
}

type Outcome = Readonly<{
  /**
   * The screens that follow: the first one, the one before, a page that tells the end, or one for the person's code.
   */
  to: 'home' | 'back' | 'result' | 'code'
  /** Somebody at the bank has still to agree. */
  isWaiting: boolean
  says: TranslationKey
}>

/** What follows once the bank has taken the form. */
export function outcomeOf(type: string, data: unknown): Outcome {
  const { hasReview, mayNeedCode, isEdit, done } = flowOf(type)
  const isWaiting = String(readOwn(data, 'makerCheckerEnable')) === 'true'
  const needsCode = mayNeedCode && readOwn(data, 'twoFactorEnable') === '1'
  return {
    to: needsCode ? 'code' : hasReview ? 'result' : isEdit ? 'back' : 'home',
    isWaiting,
    says: isWaiting ? 'kyc.onBoardMakerCheckerMessage' : done,
  }
}
