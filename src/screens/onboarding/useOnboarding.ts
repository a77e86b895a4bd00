import { useRef, useState } from 'react'
import type { OnboardSection } from '@/banking/kyc/buildOnboardFieldConfiguration'
import { createOnBoardRequest, mergeHiddenRequest } from '@/banking/kyc/createOnBoardRequest'
import { checkOfStep } from '@/banking/kyc/fieldDetails'
import type { OnBoardFieldDetails } from '@/banking/kyc/fieldDetails'
import { flowOf, onBoardRequest, outcomeOf } from '@/banking/kyc/onboardingFlows'
import type { Values } from '@/banking/kyc/sectionValues'
import { Configuration } from '@/core/constants'
import { overlay } from '@/core/values/objects'
import type { OpenField } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { agree } from '@/navigation/consent'
import { goBack, goHome, navigate } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { validateResponse } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { isRefused } from '@/network/judge'
import { ActivitySocket } from '@/network/socket'
import type { ApiCallOptions } from '@/network/callAPI'
import type { ApiResponse } from '@/network/types'
import { useAccount } from '@/store/account'
import { useRun } from '@/store/run'
import { isInside } from '@/store/session'
import { customerList, openOutcomeScreen } from '@/widgets/steps/openOutcomeScreen'
import { alertInDoubt, alertFirstTry, alertSuccess } from '@/widgets/steps/outcomeAlerts'
import type { OnboardingStart } from './opening'

export type Onboarding = Readonly<{
  opening: OnboardingStart
  details: OnBoardFieldDetails
  steps: readonly OnboardSection[]
  hidden: readonly OnboardSection[]
}>

/** The fields of each step as the user has last submitted them, by the section's id. */
export type SubmittedFields = Readonly<Record<string, readonly OpenField[]>>

/** The state of an onboarding form, and what the user can do in it. */
export function useOnboarding({ opening, details, steps, hidden }: Onboarding) {
  const { type } = opening
  const { callAPI } = useRun()
  const { reload } = useAccount()
  /** The position after the last step is that of the review. */
  const [position, setPosition] = useState(0)
  const [submitted, setSubmitted] = useState<SubmittedFields>({})
  const [finalMessage, setFinalMessage] = useState<TranslationKey>()
  /** Whether the form was sent before, and the answer was lost. */
  const inDoubt = useRef(false)
  /** For each step that the bank validates, the last request that it has accepted. */
  const [accepted] = useState(() => new Map<number, string>())

  const nameOf = (step: number) => steps[step]?.page.page_title ?? 'ConfirmationScreen'
  const logMove = (to: string) => ActivitySocket.validateRoute(nameOf(position), to)

  /** Without a login, requests must not contain the number of the phone's last user. */
  const callBank = (call: ApiCallOptions) => withProgress(callAPI({ ...call, replaceLoggedInUser: !isInside() }))

  async function isAccepted(request: Values) {
    const check = checkOfStep(details, { type, place: position, request })
    const content = JSON.stringify(check?.request)
    if (!check || accepted.get(position) === content) return true
    const answer = await callBank(check)
    if (!answer || !validateResponse(answer)) return false
    accepted.set(position, content)
    return true
  }

  async function end(answer: ApiResponse) {
    const { to, says, isWaiting } = outcomeOf(type, answer.data)
    if (to === 'result') {
      logMove('SuccessScreen')
      setFinalMessage(says)
    } else if (to === 'code') {
      logMove('OTPScreen')
      navigate('SignUpScreenV2', {
        page_id: Configuration.CustomerOnboardStep2,
        client_credentials: 'false',
        buttonLabel: details.label,
        makerCheckerEnable: isWaiting,
        responseBindFromObject: answer,
        firstForm: opening.firstForm,
      })
    } else {
      await alertSuccess(text(says))
      if (to === 'back') goBack()
      else goHome()
    }
  }

  async function send(all: SubmittedFields) {
    const requests = steps.map(({ externalID }) => createOnBoardRequest(externalID, all[externalID] ?? []))
    const myAccountInfo = mergeHiddenRequest(overlay(...requests), hidden)
    const data = onBoardRequest(type, { ...opening, details, myAccountInfo })
    const flow = flowOf(type)
    const answer = await callBank({ url: flow.url(details), method: 'POST', request: { data } })
    if (!answer) return
    // The user's own record may have changed, even if the answer was lost.
    if (!flow.hasReview) void reload()
    if (isPending(answer)) {
      inDoubt.current = true
      if (!(await alertInDoubt())) return
      if (flow.isOwn) goBack()
      else openOutcomeScreen({ seenAt: customerList })
    } else if (inDoubt.current && isRefused(answer)) void alertFirstTry(answer)
    else if (validateResponse(answer)) await end(answer)
  }

  return {
    position,
    submitted,
    /** The text of the last page, once the person is registered. */
    finalMessage,
    async submit(externalID: string, fields: readonly OpenField[]) {
      if (!(await isAccepted(createOnBoardRequest(externalID, fields)))) return
      const all = { ...submitted, [externalID]: fields }
      setSubmitted(all)
      if (position === steps.length - 1 && !flowOf(type).hasReview) {
        logMove('ConfirmationScreen')
        return send(all)
      }
      logMove(nameOf(position + 1))
      setPosition(position + 1)
    },
    confirm() {
      agree()
      return send(submitted)
    },
    back() {
      if (finalMessage) return goHome()
      if (position === 0) return goBack()
      logMove(nameOf(position - 1))
      setPosition(position - 1)
    },
  }
}
