import { createTurn } from '@/core/values/createTurn'
import { getValueUsingKey } from '@/core/values/paths'
import { paymentStatusOf } from '@/core/money/statuses'
import { bindStep } from '@/banking/flow/bindStep'
import { callRule } from '@/banking/flow/callRule'
import {
  doubtOf,
  completesOrder,
  isInDoubt,
  leadsToResult,
  paymentEvidence,
  decisivePayment,
} from '@/banking/flow/flowStatus'
import type { FlowPayment } from '@/banking/flow/flowStatus'
import {
  beginFlow,
  jumpToStep,
  closeOrder,
  isOnBackStack,
  saveAnswer,
  goToStep,
  currentStep,
  stepBack,
} from '@/banking/flow/flow'
import type { FlowProgress } from '@/banking/flow/flow'
import type { FlowLayout, FlowStep } from '@/banking/flow/layout'
import { flowPathContext } from '@/banking/flow/pathContext'
import { fillVisible, keepLookupKeys } from '@/banking/flow/notification'
import { createOrders } from '@/banking/flow/orders'
import type { PreCheckRule, RuleAction } from '@/banking/flow/rules'
import { savedDataOf } from '@/banking/flow/savedData'
import type { FlowContext } from '@/banking/flow/savedData'
import { createIdempotencyKey } from '@/banking/payment/idempotencyKey'
import { withUnknownAmount } from '@/banking/payment/unknownAmount'
import { runRules } from '@/banking/flow/runRules'
import type { RuleResult, RuleState } from '@/banking/flow/runRules'
import { createForm } from '@/forms/open/createForm'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { fieldsToSend } from '@/forms/request/fieldsToSend'
import { spokenFields } from '@/forms/request/spokenFields'
import { text } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { withProgress } from '@/navigation/overlays/progress'
import { showAlert } from '@/navigation/overlays/alerts'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { createValue } from '@/navigation/value'
import { isSuccess, UNWANTED } from '@/network/answer'
import { isWrongSecret, judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { createLogin } from './createLogin'
import { ruleActions, leaveFlow, leaveForHome, alertFlowInDoubt, alertMisconfigured } from './ruleActions'
import { pageIdOf, positionOf, userOf } from './params'
import type { FlowParams } from './params'
import { alertLateFlow } from './alertLateFlow'

/** A step whose form is kept: its page, and the data that has filled it at the user's last visit. */
type KeptStep = Readonly<{
  data: SavedData
  page: PageConfiguration
  /** The number of that visit, and of the visit for which the form was created. */
  visit: number
  form: number
}>

type State = Readonly<{
  flow: FlowProgress
  kept: Readonly<Record<number, KeptStep>>
  /** How many calls were accepted, or refused for a wrong PIN. After each of them, the PINs are cleared. */
  pinUses: number
}>

const hasBack = ({ isModalScreen, hideHeader, hideBackButton }: FlowStep) =>
  isModalScreen || !(hideHeader || hideBackButton)

/** What a step sends, and its fields, which a screen reader reads aloud when the user has to confirm them. */
type Submitted = Pick<FormSubmitPayload, 'request'> & Partial<Pick<FormSubmitPayload, 'fields' | 'enteredNames'>>

/** The state of one service with several steps, and what the user can do in it. */
export function createService(firstLayout: FlowLayout, params: FlowParams, geoLocation: string) {
  const userIdentifier = userOf(params)
  /** The data of a message that requests money. After the first call, only what that call has sent is kept. */
  let notice = params.notificationData
  const previousData = (): SavedData => ({ ...params.savedData, ...notice })
  const owner = AppCache.get('LOGINUSERNAME')
  const needsLogin = isInside()
  const orders = createOrders(createIdempotencyKey)
  const login = createLogin()
  /** Has no forms until the flow's first call is answered. */
  const state = createValue<State>({ flow: beginFlow(positionOf(params.step)), kept: {}, pinUses: 0 })
  let layout = firstLayout
  let loadResponse: ApiResponse | undefined
  let isOpen = false
  let visits = 0
  /** The forms that the user has submitted at least once. Any other form is removed when the user leaves it. */
  const submittedForms = new Set<number | undefined>()
  /** The call that decides the payment's status: the current step's, or an earlier step's that is still in doubt. */
  let payment: FlowPayment | undefined
  /** Payments in doubt, by order and step. The user may send them again from there. */
  const paymentsInDoubt = new Map<string, FlowPayment>()
  /** The bank has refused the PIN, and the user hasn't typed another one yet. */
  let isPinWrong = false
  /** While a request is running, buttons and Back do nothing. */
  const { alone, isBusy } = createTurn()

  const flow = () => state.get().flow
  const step = () => layout.steps[currentStep(flow())]
  /** Whether the call is the current step's payment. Without a PIN, it may have been only a check. */
  const isOrdering = (call?: FlowPayment): call is FlowPayment =>
    call?.evidence === 'pin' && call.position === currentStep(flow())
  /** Whether the call is an earlier step's payment that is still in doubt. */
  const isAwaited = (call: FlowPayment) =>
    isInDoubt(call) && call.position !== currentStep(flow()) && isOnBackStack(flow(), call.position)
  const currentForm = () => state.get().kept[currentStep(flow())]?.form

  const context = (): FlowContext => ({
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    serviceName: layout.page_title,
    previousData: previousData(),
    loadResponse,
  })
  const pathContext = () =>
    flowPathContext(flow(), {
      params: { ...params, notificationData: notice },
      geoLocation,
      page_id: pageIdOf(params),
      userIdentifier,
      previousData: previousData(),
      page_title: layout.page_title,
      stepLength: layout.steps.length,
      requestTransactionId: orders.currentKey(),
      onLoadAPICallResponse: loadResponse,
    })

  /** The data that fills a step when the user comes to it. */
  const dataForStep = (next: FlowProgress, position = currentStep(next)): SavedData => ({
    ...savedDataOf(next, context(), position),
    requestTransactionId: orders.currentKey(),
  })

  function bind(position: number, data: SavedData, hasLoaded = true, visit = (visits += 1), form = visit): KeptStep {
    const page = fillVisible(bindStep(layout, position, data, userIdentifier, hasLoaded), params.notificationData)
    return { data, visit, form, page: { ...page, page_title: params.custom_title ?? page.page_title } }
  }

  /**
   * A step that the user comes to by going forward is filled with the latest data. When they go back, it is as they left
   * it. After an edit, rules may skip steps to which Back leads again: those are filled, too.
   */
  function show(next: FlowProgress, { kept, pinUses }: Omit<State, 'flow'> = state.get()) {
    const positions = Object.keys(kept).map(Number)
    const left = positions.filter((one) => isOnBackStack(next, one) || submittedForms.has(kept[one]?.form))
    const steps = [...new Set([...left, currentStep(next)])].map((one) => {
      const last = kept[one]
      const isAsLeft = last && (isOnBackStack(flow(), one) || !isOnBackStack(next, one))
      return [one, isAsLeft ? last : bind(one, dataForStep(next, one), true, undefined, last?.form)] as const
    })
    state.set({ flow: next, kept: Object.fromEntries(steps), pinUses })
  }

  const isComplete = (result: RuleResult) =>
    completesOrder(flow(), layout.steps, result, { isAccepted: orders.isAccepted(), pinStep: pinStep() })

  /** Closes the order if this result completes it, and removes its forms. Returns the state from which the flow goes on. */
  function closeIfComplete(result: RuleResult): State {
    const { flow: progress, kept, pinUses } = state.get()
    if (!isComplete(result)) return { flow: progress, kept, pinUses }
    orders.close(result.payment !== undefined)
    return { flow: closeOrder(progress, layout.steps), kept: {}, pinUses }
  }

  function goTo(position: number, result: RuleResult) {
    if (!layout.steps[position]) return alertMisconfigured()
    const next = closeIfComplete(result)
    show(goToStep(next.flow, position), next)
  }

  async function call(rule: PreCheckRule) {
    // After the screen has closed, no call is sent: it could be a payment.
    if (!isOpen) return UNWANTED
    const { ruleIndex = '' } = rule
    const findEvidence = (texts: string) => paymentEvidence(texts, flow(), layout, orders.currentKey())
    const applyLogin = login.beforeCall(flow().requests)
    const {
      call: sent,
      answer,
      evidence,
      hasAmount,
      lacksAmount,
    } = await callRule(rule, pathContext(), findEvidence, login.callAPI)
    if (lacksAmount) {
      // The calls before the payment have only checked the order. Without a PIN, one with an amount may have paid.
      const isPayment = evidence === 'pin' || !payment?.hasAmount
      if (isPayment && payment?.evidence === 'key' && isSuccess(payment.answer)) payment = undefined
      if (!payment) void showAlert({ description: text('error.message.noAmount') }, 'waits')
    }
    if (answer === UNWANTED) return answer
    if (evidence) {
      payment = decisivePayment(payment, { position: currentStep(flow()), evidence, answer, hasAmount })
      const status = paymentStatusOf(answer)
      const recorded = { rule: ruleIndex, isLost: status === 'pending', hasPin: evidence === 'pin' }
      if (status !== 'failed') orders.recordCall(flow(), layout.steps, recorded)
    }
    applyLogin(sent, answer)
    if (isWrongSecret(answer)) isPinWrong = true
    const { kept, pinUses } = state.get()
    state.set({
      kept,
      flow: saveAnswer(flow(), ruleIndex, answer),
      pinUses: pinUses + Number(isSuccess(answer) || isWrongSecret(answer)),
    })
    return answer
  }

  /** Runs the rules, and adds the bank's answer to the payment. */
  async function run(rules: readonly PreCheckRule[], start: RuleState): Promise<RuleResult> {
    const key = `${orders.currentKey()} ${currentStep(flow())}`
    const firstTry = paymentsInDoubt.get(key)
    const ruleResult = await runRules(rules, start, pathContext, call)
    if (!ruleResult.answer) return { ...ruleResult, payment: payment?.answer }
    const isRetry = firstTry !== undefined && !(isOrdering(payment) && isSuccess(payment.answer))
    // The bank may refuse the second try because the first one has succeeded.
    if (isRetry) payment = firstTry
    const result = { ...ruleResult, payment: payment?.answer, isRetry }
    if (isOrdering(payment) && doubtOf(result)) paymentsInDoubt.set(key, payment)
    else paymentsInDoubt.delete(key)
    return result
  }

  /** The step in which the user has typed the PIN. Later steps may send it. */
  const pinStep = () =>
    layout.steps.findLastIndex(
      ({ pins }, position) =>
        isOnBackStack(flow(), position) &&
        pins.some((name) => flow().enteredNames[position + 1]?.includes(requestKey(name))),
    )

  /**
   * Goes back to the step of a wrong PIN, where the user types it again. If a later step sent it again with each press, the
   * bank would soon block it.
   */
  function returnToPin() {
    const position = pinStep()
    if (position >= 0 && position !== currentStep(flow())) show(jumpToStep(flow(), position))
  }

  /** Runs the action with which the rules have ended, and warns the user if the payment is in doubt. */
  async function follow(result: RuleResult) {
    if (!isOpen) return
    const { action, answer } = result
    const { type = '' } = action ?? {}
    const doubt = doubtOf(result)
    const leadsOn = type === '1' || type === '3'
    const isSilent = doubt === 'unknown' || (result.payment && !leadsToResult(flow(), action))
    if (action && type === '1') goTo(Number(action.actionStep) - 1, result)
    else if (action && Object.hasOwn(ruleActions, type) && (leadsOn || !doubt)) {
      const next = closeIfComplete(result)
      // The step stays open, and the user may submit it again.
      show(goToStep(next.flow, currentStep(next.flow)), next)
      await ruleActions[type]!(action, result, savedDataOf(next.flow, context()))
    } else if (answer && (!doubt || judge(answer).endsLogin)) login.validateResponse(answer)
    if (isOpen && !leadsOn && answer && isWrongSecret(answer)) returnToPin()
    // The page that the rules lead to may look like a success.
    if (doubt && !leadsOn) await alertFlowInDoubt(result)
    else if (doubt && isSilent) void alertFlowInDoubt(result)
  }

  async function send({ request, fields = [], enteredNames = Object.keys(request) }: Submitted) {
    if (payment && !isAwaited(payment)) payment = undefined
    submittedForms.add(currentForm())
    const sent = { request: withUnknownAmount(request, fieldsToSend(fields)), enteredNames }
    state.set({ ...state.get(), flow: orders.submit(flow(), sent, layout.steps) })
    if (pinStep() === currentStep(flow())) isPinWrong = false
    // The user may have come back to a later step without typing the PIN again.
    if (isPinWrong && pinStep() >= 0) return returnToPin()
    const { page, preCheckValidate: { enabled, rules = [], initialRuleIndex } = {} } = step()!
    const { confirmDialog, progressDialog } = page.page_submit_configuration
    const question = {
      description: confirmDialog?.message,
      positiveText: text('common.yes'),
      negativeText: text('common.no'),
    }
    if (confirmDialog?.enabled && !(await confirmChange(question, spokenFields(fields)))) return
    if (!enabled || rules.length === 0) {
      const next = currentStep(flow()) + 1
      const action = { type: '1', actionStep: String(next + 1) }
      if (layout.steps[next]) await follow({ action, payment: payment?.answer })
      // Without a Back button, only the step's own button can close the service.
      else if (!hasBack(step()!)) leaveForHome()
      return
    }
    const chain = run(rules, { next: { rule: rules[positionOf(initialRuleIndex)] } })
    const result = await withProgress(chain, progressDialog?.enabled ? progressDialog.message : undefined)
    const isOver = isComplete(result)
    const alertOwner = () => {
      // Another user who has logged in since must not see the result.
      if (AppCache.get('LOGINUSERNAME') === owner) alertLateFlow(result, layout, isOver)
    }
    if (!isOpen) return alertOwner()
    if (needsLogin) void tellIfUnseen(alertOwner)
    await follow(result)
  }

  return {
    state,
    pathContext,
    userIdentifier,
    login,
    savedDataOf: (position: number) => savedDataOf(flow(), context(), position),
    /** The data for the flow's first call, with the values of the first step. */
    firstData(): SavedData {
      const data = dataForStep(flow())
      const { page } = bind(currentStep(flow()), data, false)
      return { ...data, ...createForm(page, { userIdentifier }).getSubmitRequest() }
    },
    /** Replaces the layout after a change of language. */
    setLayout(next: FlowLayout) {
      if (next === layout) return
      layout = next
      const { kept } = state.get()
      const steps = Object.entries(kept).map(([position, { data, visit, form }]) => [
        position,
        bind(Number(position), data, true, visit, form),
      ])
      state.set({ ...state.get(), kept: Object.fromEntries(steps) })
    },
    /** Returns the function that closes the flow. A request that is running then is still answered. */
    open() {
      isOpen = true
      const closeLogin = login.open()
      return () => {
        isOpen = false
        closeLogin()
      }
    },
    /** Shows the first step, or the one to which the answer to the flow's first call leads. */
    begin: (answer?: ApiResponse) =>
      alone(async () => {
        loadResponse = answer
        notice &&= keepLookupKeys(notice, layout)
        const conditions = answer ? layout.onLoadConditions : []
        // A message from another person may have opened this flow, so no rule runs before the user submits a step.
        const rules = params.notificationData ? [] : (step()?.preCheckValidate?.rules ?? [])
        const start = { next: { condition: 0 }, conditions, answer }
        const result = conditions.length > 0 ? await run(rules, start) : undefined
        show(flow())
        if (result) await follow(result)
      }),
    submit: (payload: Submitted) => alone(() => send(payload)),
    press: (action: RuleAction) => void alone(() => follow({ action })),
    changeStep(number: unknown) {
      if (isBusy()) return
      const position = positionOf(number)
      if (layout.steps[position]) show(jumpToStep(flow(), position))
      else alertMisconfigured()
    },
    back() {
      if (isBusy()) return
      const next = params.selectedBottomMenuIndex === undefined ? stepBack(flow(), layout) : 'home'
      if (step()?.backToClear) submittedForms.delete(currentForm())
      if (typeof next === 'object') show(next)
      else if (next === 'home' || params.previousRoute === 'OnBoardScreen') leaveForHome()
      else leaveFlow()
    },
  }
}

export type Service = ReturnType<typeof createService>
