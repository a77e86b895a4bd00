import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { afterAnswer } from '@/banking/steps/afterAnswer'
import type { Next } from '@/banking/steps/afterAnswer'
import type { Sent } from '@/banking/steps/rules'
import { forgetAnswers, postStep, sendStep } from '@/banking/steps/sendStep'
import { stepRequest } from '@/banking/steps/stepRequest'
import type { FormRequest, FormSubmitPayload, PageConfiguration } from '@/forms/page/types'
import { leaveTo } from '@/navigation/leaveTo'
import { goBack, goHome, navigate, openRoute } from '@/navigation/navigator'
import { withProgress } from '@/navigation/overlays/progress'
import { showFailure } from '@/navigation/overlays/showFailure'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { validateResponse } from '@/navigation/session'
import { isPending } from '@/network/answer'
import { isRefused } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { leadToProof } from './leadToProof'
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

/** What the bank has said of a flow before it opens. */
export type LoadedFlow = Readonly<{ steps: readonly PageConfiguration[]; accessToken: string; layout: unknown }>

const atStart: Flow = { place: 0, from: 0, sent: [] }

/** A flow whose steps are known: where it stands, and all that the user can do there. */
export function useStepFlow(row: StepRow, { steps, accessToken, layout }: LoadedFlow) {
  const [flow, setFlow] = useState(atStart)
  const [ended, setEnded] = useState<Extract<Next, { to: 'inside' | 'registered' }>>()
  const [timesDone, setTimesDone] = useState(0)
  // From the start: somebody may press before the effects have run.
  const isOpen = useRef(true)
  const close = useEffectEvent(() => forgetAnswers(row))
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
      close()
    }
  }, [])
  const { place, sent } = flow
  /** The step that was sent without an answer. */
  const inDoubt = useRef<number>(undefined)
  const need = useNeeds(row, steps, place)
  const validate = (answer: ApiResponse) => validateResponse(answer, { isOthers: accessToken !== '' })

  const goOn = (passed: Sent) =>
    setFlow({ place: place + 1, from: place, sent: [...sent.slice(0, place), passed, ...sent.slice(place + 1)] })

  async function lead(next: Next, passed: Sent) {
    if (next.say !== undefined) await alertSuccess(next.say)
    if (!isOpen.current) return
    const stop = row.stops?.(place, passed.data)
    if (stop) {
      await alertStopped(stop.message)
      if (stop.closes && isOpen.current) goBack()
    } else if (next.to === 'next') goOn(passed)
    else if (next.to === 'open') openRoute(next.route, next.params)
    else if (next.to === 'leave') leaveTo(next.route, next.params)
    else if (next.to === 'result') {
      navigate('SuccessFailureScreen', { message: next.message, redirectScreen: next.route })
    } else if (next.to === 'inside' || next.to === 'registered') setEnded(next)
  }

  function back() {
    if (ended?.to === 'registered') goHome()
    else if (ended) goBack()
    else if (place > 0) setFlow({ place: place - 1, from: place, sent })
    else (row.leave ?? goBack)()
  }

  /** Nobody knows whether the bank has done this step. */
  async function doubt(isEnd: boolean, hasCode: boolean) {
    if (isEnd || !hasCode) {
      inDoubt.current = place
      if ((await alertInDoubt()) && isOpen.current && isEnd) leadToProof(row)
    } else {
      // To the step that has had the code sent.
      back()
      alertUsedCode()
    }
  }

  async function submit(page: PageConfiguration, { request, fields }: FormSubmitPayload) {
    const asked = need()
    const needed = asked && (await withProgress(asked))
    if (!isOpen.current || (needed && !validateResponse(needed))) return
    const isLast = place === steps.length - 1 || (row.isEnd?.(page.page_submit_configuration) ?? false)
    const before = sent.slice(0, place)
    const step = { page, request, isLast, before, needed: needed?.data, fields }
    const next = (answer: Partial<ApiResponse>, passed: Sent) =>
      afterAnswer(row, step, answer, { sent: [...before, passed], accessToken, layout })
    const call = stepRequest(row, step)
    if (!call) return lead({ ...next({}, { request }), say: undefined }, { request })
    if (!call.url) return showFailure('common.pleaseTryAfterSometime')
    const user = AppCache.get('LOGINUSERNAME')
    const answer = await withProgress(sendStep(row, step, { ...call, accessToken }))
    const passed = { request, data: answer.data }
    const after = next(answer, passed)
    const isRefusedAgain = inDoubt.current === place && isRefused(answer)
    const tellOwner = () => {
      // Whoever has logged in since must not hear of it.
      if (!isLast || AppCache.get('LOGINUSERNAME') !== user) return
      if (isRefusedAgain) void alertFirstTry(answer)
      else alertLateAnswer(answer, after.message)
    }
    if (!isOpen.current) {
      forgetAnswers(row)
      return tellOwner()
    }
    if (isInside()) void tellIfUnseen(tellOwner)
    const isEnd = isLast && after.to !== 'open'
    const hasCode = fields.some(({ input_type, isVisible }) => input_type === 'otp' && isVisible)
    if (isPending(answer) && (isEnd || hasCode || (place === 0 && row.opensAtOnce))) await doubt(isEnd, hasCode)
    else if (isRefusedAgain) void alertFirstTry(answer)
    else if (validate(answer)) {
      inDoubt.current = undefined
      await lead(after, passed)
      if (after.to !== 'stay' && after.to !== 'result') return
      setTimesDone((times) => times + 1)
      setFlow(atStart)
    }
  }

  /** What a link asks for is no step: its answer says so, and leads away only if the page names a route. */
  async function callLink(page: PageConfiguration, url: string, data: FormRequest) {
    if (!url) return showFailure('common.pleaseTryAfterSometime')
    const answer = await withProgress(postStep(row, { url, data, accessToken }))
    if (!isOpen.current || !validate(answer)) return
    const { say } = afterAnswer(row, { page, isLast: false }, answer)
    if (say !== undefined) await alertSuccess(say)
    const { page_submit_on_mobile_success_url: route } = page.page_submit_configuration
    if (isOpen.current && route) leaveTo(route)
  }

  return {
    flow,
    /** How it ended, for a flow that says so itself. */
    ended,
    /** How often all was done and the user has stayed. Nothing that was typed before stays with them. */
    timesDone,
    submit,
    callLink,
    back,
  }
}
