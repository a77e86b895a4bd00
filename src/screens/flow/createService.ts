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
import { runRules } from '@/banking/flow/runRules'
import type { RuleResult, RuleState } from '@/banking/flow/runRules'
import { createForm } from '@/forms/open/createForm'
import { requestKey } from '@/forms/page/requestKey'
import type { FormSubmitPayload, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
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

/** A step whose form is kept: its page, with what was known when the user last came to it. */
type KeptStep = Readonly<{
  known: SavedData
  page: PageConfiguration
  /** The numbers of that visit, and of the one that the form was opened for. */
  visit: number
  form: number
}>

type State = Readonly<{
  flow: FlowProgress
  kept: Readonly<Record<number, KeptStep>>
  /** How many calls have used up the PINs that stood in the steps by then: they have served, or were wrong. */
  spent: number
}>

const hasBack = ({ isModalScreen, hideHeader, hideBackButton }: FlowStep) =>
  isModalScreen || !(hideHeader || hideBackButton)

/** What a step sends, and its fields, which a question after it hides. */
type Submitted = Pick<FormSubmitPayload, 'request'> & Partial<Pick<FormSubmitPayload, 'fields' | 'own'>>

/** One service of several steps: what it shows, and all that the user can do there. */
export function createService(firstLayout: FlowLayout, params: FlowParams, geoLocation: string) {
  const userIdentifier = userOf(params)
  /** What a message says of a payment that somebody asks for: all of it only until the bank has been asked. */
  let notice = params.notificationData
  const previousData = (): SavedData => ({ ...params.savedData, ...notice })
  const owner = AppCache.get('LOGINUSERNAME')
  const needsLogin = isInside()
  const orders = createOrders(createIdempotencyKey)
  const login = createLogin()
  /** Nothing is kept until the bank has said what the flow asks for when it opens. */
  const state = createValue<State>({ flow: beginFlow(positionOf(params.step)), kept: {}, spent: 0 })
  let layout = firstLayout
  let loadResponse: ApiResponse | undefined
  let isOpen = false
  let visits = 0
  /** The forms that were ever sent. One that is left before that starts afresh. */
  const sent = new Set<number | undefined>()
  /** The call that says how the payment went: one of the shown step's, or one of an earlier step that is still in doubt. */
  let payment: FlowPayment | undefined
  /** Payments of which nobody knows how they went, by the order and the step. The user may try again there. */
  const doubts = new Map<string, FlowPayment>()
  /** The bank has refused the PIN, and nobody has typed another one. */
  let isPinWrong = false
  /** While the bank is asked, keys and Back do nothing. */
  const { alone, isBusy } = createTurn()

  const flow = () => state.get().flow
  const step = () => layout.steps[currentStep(flow())]
  /** Whether the shown step has paid by it. Without a PIN, it may have been a check. */
  const isOrdering = (call?: FlowPayment): call is FlowPayment =>
    call?.evidence === 'pin' && call.position === currentStep(flow())
  /** Whether an earlier step has paid, and nobody knows yet how that went. */
  const isAwaited = (call: FlowPayment) =>
    isInDoubt(call) && call.position !== currentStep(flow()) && isOnBackStack(flow(), call.position)
  const shownForm = () => state.get().kept[currentStep(flow())]?.form

  const context = (): FlowContext => ({
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    serviceName: layout.page_title,
    previousData: previousData(),
    loadResponse,
  })
  const names = () =>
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

  /** What the fields of a step are bound to when the user comes to it. */
  const knownIn = (next: FlowProgress, position = currentStep(next)): SavedData => ({
    ...savedDataOf(next, context(), position),
    requestTransactionId: orders.currentKey(),
  })

  function bind(position: number, known: SavedData, visit = (visits += 1), form = visit): KeptStep {
    const page = fillVisible(bindStep(layout, position, known, userIdentifier), params.notificationData)
    return { known, visit, form, page: { ...page, page_title: params.custom_title ?? page.page_title } }
  }

  /**
   * Whoever goes forward finds what is known by now; whoever goes back finds the step as they left it. An edit may have led
   * over steps that lie behind the user again.
   */
  function show(next: FlowProgress, { kept, spent }: Omit<State, 'flow'> = state.get()) {
    const steps = Object.keys(kept).map(Number)
    const left = steps.filter((one) => isOnBackStack(next, one) || sent.has(kept[one]?.form))
    const shown = [...new Set([...left, currentStep(next)])].map((one) => {
      const last = kept[one]
      const isAsLeft = last && (isOnBackStack(flow(), one) || !isOnBackStack(next, one))
      return [one, isAsLeft ? last : bind(one, knownIn(next, one), undefined, last?.form)] as const
    })
    state.set({ flow: next, kept: Object.fromEntries(shown), spent })
  }

  /** How the flow goes on from the step that shows. If the order is over, nothing is left of its forms. */
  function settle(ending: RuleResult): State {
    const { flow: present, kept, spent } = state.get()
    if (!completesOrder(present, layout.steps, ending)) return { flow: present, kept, spent }
    orders.close(ending.payment !== undefined)
    return { flow: closeOrder(present, layout.steps), kept: {}, spent }
  }

  function goTo(position: number, ending: RuleResult) {
    if (!layout.steps[position]) return alertMisconfigured()
    const settled = settle(ending)
    show(goToStep(settled.flow, position), settled)
  }

  async function call(rule: PreCheckRule) {
    // Nobody pays any more once the screen has gone.
    if (!isOpen) return UNWANTED
    const { ruleIndex = '' } = rule
    const findEvidence = (texts: string) => paymentEvidence(texts, flow(), layout, orders.currentKey())
    const takeLogin = login.expect(flow().requests)
    const { call: sent, answer, evidence, lacksAmount } = await callRule(rule, names(), findEvidence, login.ask)
    if (lacksAmount) void showAlert({ description: text('error.message.noAmount') }, 'waits')
    if (answer === UNWANTED) return answer
    if (evidence) {
      payment = decisivePayment(payment, { position: currentStep(flow()), evidence, answer })
      const status = paymentStatusOf(answer)
      if (status !== 'failed') orders.recordCall(flow(), layout.steps, ruleIndex, status === 'pending')
    }
    takeLogin(sent, answer)
    if (isWrongSecret(answer)) isPinWrong = true
    const { kept, spent } = state.get()
    state.set({
      kept,
      flow: saveAnswer(flow(), ruleIndex, answer),
      spent: spent + Number(isSuccess(answer) || isWrongSecret(answer)),
    })
    return answer
  }

  /** Goes through the rules, and adds what the bank has said of the payment. */
  async function run(rules: readonly PreCheckRule[], start: RuleState): Promise<RuleResult> {
    const place = `${orders.currentKey()} ${currentStep(flow())}`
    const firstTry = doubts.get(place)
    const ended = await runRules(rules, start, names, call)
    if (!ended.answer) return { ...ended, payment: payment?.answer }
    const isRetry = firstTry !== undefined && !(isOrdering(payment) && isSuccess(payment.answer))
    // The bank may refuse it because it has done it at the first try.
    if (isRetry) payment = firstTry
    const ending = { ...ended, payment: payment?.answer, isRetry }
    if (isOrdering(payment) && doubtOf(ending)) doubts.set(place, payment)
    else doubts.delete(place)
    return ending
  }

  /** The step in which the user has typed the PIN. Later ones may hand it on. */
  const pinStep = () =>
    layout.steps.findLastIndex(
      ({ pins }, position) =>
        isOnBackStack(flow(), position) && pins.some((name) => flow().own[position + 1]?.includes(requestKey(name))),
    )

  /** A wrong PIN of an earlier step would go out with the next press, and soon be blocked. It is typed anew there. */
  function returnToPin() {
    const position = pinStep()
    if (position >= 0 && position !== currentStep(flow())) show(jumpToStep(flow(), position))
  }

  /** Does what the rules have left to do. */
  async function follow(ending: RuleResult) {
    if (!isOpen) return
    const { action, answer } = ending
    const { type = '' } = action ?? {}
    const doubt = doubtOf(ending)
    const leadsOn = type === '1' || type === '3'
    const isSilent = doubt === 'unknown' || (ending.payment && !leadsToResult(flow(), action))
    if (action && type === '1') goTo(Number(action.actionStep) - 1, ending)
    else if (action && Object.hasOwn(ruleActions, type) && (leadsOn || !doubt)) {
      const settled = settle(ending)
      // The step stays, and may be sent once more.
      show(goToStep(settled.flow, currentStep(settled.flow)), settled)
      await ruleActions[type]!(action, ending, savedDataOf(settled.flow, context()))
    } else if (answer && (!doubt || judge(answer).endsLogin)) login.validateResponse(answer)
    if (isOpen && !leadsOn && answer && isWrongSecret(answer)) returnToPin()
    // What the rules lead to may speak as if all were done.
    if (doubt && !leadsOn) await alertFlowInDoubt(ending)
    else if (doubt && isSilent) void alertFlowInDoubt(ending)
  }

  async function send({ request, fields = [], own = Object.keys(request) }: Submitted) {
    if (payment && !isAwaited(payment)) payment = undefined
    sent.add(shownForm())
    state.set({ ...state.get(), flow: orders.submit(flow(), { request, own }, layout.steps) })
    if (pinStep() === currentStep(flow())) isPinWrong = false
    // The rules may have led the user elsewhere, and back.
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
      // Its button is the only way out.
      else if (!hasBack(step()!)) leaveForHome()
      return
    }
    const chain = run(rules, { next: { rule: rules[positionOf(initialRuleIndex)] } })
    const ending = await withProgress(chain, progressDialog?.enabled ? progressDialog.message : undefined)
    const isOver = completesOrder(flow(), layout.steps, ending)
    const tellOwner = () => {
      // Whoever has logged in since must not hear of it.
      if (AppCache.get('LOGINUSERNAME') === owner) alertLateFlow(ending, layout, isOver)
    }
    if (!isOpen) return tellOwner()
    if (needsLogin) void tellIfUnseen(tellOwner)
    await follow(ending)
  }

  return {
    state,
    names,
    userIdentifier,
    login,
    savedDataOf: (position: number) => savedDataOf(flow(), context(), position),
    /** What the flow's own call may send: all that is known, and what stands in the first step. */
    firstData(): SavedData {
      const known = knownIn(flow())
      const { page } = bind(currentStep(flow()), known)
      return { ...known, ...createForm(page, { userIdentifier }).getSubmitRequest() }
    },
    /** The same flow in another language. */
    give(next: FlowLayout) {
      if (next === layout) return
      layout = next
      const { kept } = state.get()
      const steps = Object.entries(kept).map(([position, { known, visit, form }]) => [
        position,
        bind(Number(position), known, visit, form),
      ])
      state.set({ ...state.get(), kept: Object.fromEntries(steps) })
    },
    /** Gives the function that closes the flow. What is under way then still ends. */
    open() {
      isOpen = true
      const closeLogin = login.open()
      return () => {
        isOpen = false
        closeLogin()
      }
    },
    /** Shows the first step, or what the answer to the flow's own call leads to. */
    begin: (answer?: ApiResponse) =>
      alone(async () => {
        loadResponse = answer
        notice &&= keepLookupKeys(notice, layout)
        const conditions = answer ? layout.onLoadConditions : []
        // Somebody else has opened what a message leads to: no rule runs there before the user has sent something.
        const rules = params.notificationData ? [] : (step()?.preCheckValidate?.rules ?? [])
        const start = { next: { condition: 0 }, conditions, answer }
        const ending = conditions.length > 0 ? await run(rules, start) : undefined
        show(flow())
        if (ending) await follow(ending)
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
      if (step()?.backToClear) sent.delete(shownForm())
      if (typeof next === 'object') show(next)
      else if (next === 'home' || params.previousRoute === 'OnBoardScreen') leaveForHome()
      else leaveFlow()
    },
  }
}

export type Service = ReturnType<typeof createService>
