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
import { customerList, leadToProof } from '@/widgets/steps/leadToProof'
import { alertInDoubt, alertFirstTry, alertSuccess } from '@/widgets/steps/outcomeAlerts'
import type { OnboardingStart } from './opening'

export type Onboarding = Readonly<{
  opening: OnboardingStart
  details: OnBoardFieldDetails
  steps: readonly OnboardSection[]
  hidden: readonly OnboardSection[]
}>

/** By the names of the sections: the fields of each step as they were last sent on. */
export type PassedStep = Readonly<Record<string, readonly OpenField[]>>

/** Where an onboarding form stands, and all that the user can do there. */
export function useOnboarding({ opening, details, steps, hidden }: Onboarding) {
  const { type } = opening
  const { callAPI } = useRun()
  const { reload } = useAccount()
  /** Behind the last step lies the review. */
  const [place, setPlace] = useState(0)
  const [passed, setPassed] = useState<PassedStep>({})
  const [ended, setEnded] = useState<TranslationKey>()
  /** All was sent once without an answer. */
  const inDoubt = useRef(false)
  /** What the bank has accepted in each step that it checks. */
  const [accepted] = useState(() => new Map<number, string>())

  const nameOf = (step: number) => steps[step]?.page.page_title ?? 'ConfirmationScreen'
  const logMove = (to: string) => ActivitySocket.validateRoute(nameOf(place), to)

  /** Before a login, no request names whoever used the phone last. */
  const ask = (call: ApiCallOptions) => withProgress(callAPI({ ...call, replaceLoggedInUser: !isInside() }))

  async function isAccepted(request: Values) {
    const check = checkOfStep(details, { type, place, request })
    const asked = JSON.stringify(check?.request)
    if (!check || accepted.get(place) === asked) return true
    const answer = await ask(check)
    if (!answer || !validateResponse(answer)) return false
    accepted.set(place, asked)
    return true
  }

  async function end(answer: ApiResponse) {
    const { to, says, isWaiting } = outcomeOf(type, answer.data)
    if (to === 'result') {
      logMove('SuccessScreen')
      setEnded(says)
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

  async function send(all: PassedStep) {
    const asked = steps.map(({ externalID }) => createOnBoardRequest(externalID, all[externalID] ?? []))
    const myAccountInfo = mergeHiddenRequest(overlay(...asked), hidden)
    const data = onBoardRequest(type, { ...opening, details, myAccountInfo })
    const flow = flowOf(type)
    const answer = await ask({ url: flow.url(details), method: 'POST', request: { data } })
    if (!answer) return
    // It may be the user's own record, also if the answer is lost.
    if (!flow.hasReview) void reload()
    if (isPending(answer)) {
      inDoubt.current = true
      if (!(await alertInDoubt())) return
      if (flow.isOwn) goBack()
      else leadToProof({ seenAt: customerList })
    } else if (inDoubt.current && isRefused(answer)) void alertFirstTry(answer)
    else if (validateResponse(answer)) await end(answer)
  }

  return {
    place,
    passed,
    /** What the user reads in the end. */
    ended,
    async submit(externalID: string, fields: readonly OpenField[]) {
      if (!(await isAccepted(createOnBoardRequest(externalID, fields)))) return
      const all = { ...passed, [externalID]: fields }
      setPassed(all)
      if (place === steps.length - 1 && !flowOf(type).hasReview) {
        logMove('ConfirmationScreen')
        return send(all)
      }
      logMove(nameOf(place + 1))
      setPlace(place + 1)
    },
    confirm() {
      agree()
      return send(passed)
    },
    back() {
      if (ended) return goHome()
      if (place === 0) return goBack()
      logMove(nameOf(place - 1))
      setPlace(place - 1)
    },
  }
}
