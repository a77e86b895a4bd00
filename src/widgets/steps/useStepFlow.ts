import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { asText } from '@/core/values/convert'
import type { Id } from '@/core/values/readers'
import { afterAnswer } from '@/banking/steps/afterAnswer'
import type { Next } from '@/banking/steps/afterAnswer'
import type { Sent } from '@/banking/steps/rules'
import { forgetAnswers, postStep, sendStep } from '@/banking/steps/sendStep'
import { stepRequest } from '@/banking/steps/stepRequest'
import type { Form } from '@/forms/open/createForm'
import type { FormRequest, FormSubmitPayload, PageConfiguration } from '@/forms/page/types'
import { leaveTo } from '@/navigation/leaveTo'
import { goBack, goHome, navigate, openRoute } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { showFailure } from '@/navigation/overlays/showFailure'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { validateResponse } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { isRefused, isWrongSecret } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { openOutcomeScreen } from './openOutcomeScreen'
import { resendStepOtp } from './resendStepOtp'
import type { Flow, StepRow } from './stepRow'
import {
  alertInDoubt,
  alertFirstTry,
  alertLateAnswer,
  alertStopped,
  alertSuccess,
  alertUsedCode,
} from './outcomeAlerts'
import { useNeeds } from './useNeeds'

/** What was loaded from the bank before the flow opens. */
export type LoadedFlow = Readonly<{ steps: readonly PageConfiguration[]; accessToken: string; layout: unknown }>

const atStart: Flow = { position: 0, from: 0, sent: [] }

/** The state of a loaded flow, and the user's actions in it. */
export function useStepFlow(row: StepRow, { steps, accessToken, layout }: LoadedFlow) {
  const [flow, setFlow] = useState(atStart)
  const [ended, setEnded] = useState<Extract<Next, { to: 'inside' | 'registered' }>>()
  const [timesDone, setTimesDone] = useState(0)
  // True from the start, since the user may press a button before the effects have run.
  const isOpen = useRef(true)
  const close = useEffectEvent(() => forgetAnswers(row))
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
      close()
    }
  }, [])
  const { position, sent } = flow
  /** The position of the step whose answer was lost. */
  const inDoubt = useRef<number>(undefined)
  /** The newest ids of OTPs that were sent again, by their first id. */
  const newestIds = useRef(new Map<string, Id>())
  const loadNeeded = useNeeds(row, steps, position)
  const validate = (answer: ApiResponse) => validateResponse(answer, { isOthers: accessToken !== '' })

  const goToNextStep = (passed: Sent) =>
    setFlow({
      position: position + 1,
      from: position,
      sent: [...sent.slice(0, position), passed, ...sent.slice(position + 1)],
    })

  async function followNext(next: Next, passed: Sent) {
    if (!isOpen.current) return
    const stop = row.stops?.(position, passed.data)
    if (stop) {
      await alertStopped(stop.message)
      if (stop.closes && isOpen.current) goBack()
    } else if (next.to === 'next') goToNextStep(passed)
    else if (next.to === 'open') openRoute(next.route, next.params)
    else if (next.to === 'leave') leaveTo(next.route, next.params)
    else if (next.to === 'result') {
      navigate('SuccessFailureScreen', { message: next.message, redirectScreen: next.route })
    } else if (next.to === 'inside' || next.to === 'registered') setEnded(next)
  }

  function back() {
    if (ended?.to === 'registered') goHome()
    else if (ended) goBack()
    else if (position > 0) setFlow({ position: position - 1, from: position, sent })
    else (row.leave ?? goBack)()
  }

  /** Handles a lost answer: the bank may have carried out this step. */
  async function handleLostAnswer(isEnd: boolean, hasOtp: boolean) {
    if (isEnd || !hasOtp) {
      inDoubt.current = position
      if ((await alertInDoubt()) && isOpen.current && isEnd) openOutcomeScreen(row)
    } else {
      // Back to the step that asks the bank for a new OTP.
      back()
      alertUsedCode()
    }
  }

  async function submit(page: PageConfiguration, { request, fields }: FormSubmitPayload, form: Form) {
    const needs = loadNeeded()
    const needed = needs && (await withProgress(needs))
    if (!isOpen.current || (needed && !validateResponse(needed))) return
    const isLast = position === steps.length - 1 || (row.isEnd?.(page.page_submit_configuration) ?? false)
    const before = sent.slice(0, position)
    const step = { page, request, isLast, before, needed: needed?.data, fields }
    const next = (answer: Partial<ApiResponse>, passed: Sent) =>
      afterAnswer(row, step, answer, { sent: [...before, passed], accessToken, layout })
    const call = stepRequest(row, step)
    if (!call) return followNext(next({}, { request }), { request })
    if (!call.url) return showFailure('common.pleaseTryAfterSometime')
    const user = AppCache.get('LOGINUSERNAME')
    const transactionId = newestIds.current.get(asText(call.data.transactionId))
    const data = { ...call.data, ...(transactionId && { transactionId }) }
    const answer = await withProgress(sendStep(row, step, { ...call, data, accessToken }))
    const passed = { request, data: answer.data }
    const after = next(answer, passed)
    const isRefusedAgain = inDoubt.current === position && isRefused(answer)
    const alertUser = () => {
      // If another user has logged in since, they must not see it.
      if (!isLast || AppCache.get('LOGINUSERNAME') !== user) return
      if (isRefusedAgain) void alertFirstTry(answer)
      else alertLateAnswer(answer, after.message)
    }
    if (!isOpen.current) {
      forgetAnswers(row)
      return alertUser()
    }
    if (isInside()) void tellIfUnseen(alertUser)
    if (isWrongSecret(answer)) form.clearSecrets({ keepsNew: true })
    const isEnd = isLast && after.to !== 'open'
    // In the first step, these fields usually hold a PIN, and no step lies before it that could ask for a new OTP.
    const hasOtp = position > 0 && fields.some(({ input_type, isVisible }) => input_type === 'otp' && isVisible)
    if (isPending(answer) && (isEnd || hasOtp || (position === 0 && row.opensAtOnce)))
      await handleLostAnswer(isEnd, hasOtp)
    else if (isRefusedAgain) void alertFirstTry(answer)
    else if (validate(answer)) {
      inDoubt.current = undefined
      const pressed = after.say === undefined ? undefined : await alertSuccess(after.say, row.canStay)
      if (pressed === 'negative') return
      await followNext(after, passed)
      if (after.to !== 'stay' && after.to !== 'result') return
      setTimesDone((times) => times + 1)
      setFlow(atStart)
    }
  }

  /** Posts the request of a link. It completes no step, and opens another screen only if the page names a route. */
  async function callLink(page: PageConfiguration, url: string, data: FormRequest) {
    if (!url) return showFailure('common.pleaseTryAfterSometime')
    const answer = await withProgress(postStep(row, { url, data, accessToken }))
    if (!isOpen.current || !validate(answer)) return
    const { say } = afterAnswer(row, { page, isLast: false }, answer)
    if (say !== undefined) await alertSuccess(say)
    const { page_submit_on_mobile_success_url: route } = page.page_submit_configuration
    if (isOpen.current && route) leaveTo(route)
  }

  async function resend(call: Readonly<{ url: string; method: string }>, firstId: Id = '') {
    const key = asText(firstId)
    const transactionId = await resendStepOtp(call, newestIds.current.get(key) ?? firstId, accessToken)
    if (transactionId) newestIds.current.set(key, transactionId)
  }

  return {
    flow,
    /** How the flow ended, if its result is shown in place of the form. */
    ended,
    /** How often the user has completed the flow and stayed. It is part of the forms' keys, which clears them. */
    timesDone,
    submit,
    callLink,
    resend,
    back,
  }
}
