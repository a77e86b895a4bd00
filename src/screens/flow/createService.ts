import { createTurn } from '@/core/values/createTurn'
import { paymentStatusOf } from '@/core/money/statuses'
import { getValueUsingKey } from '@/core/values/paths'
import { bindStep } from '@/banking/flow/bindStep'
import { callRule } from '@/banking/flow/callRule'
import {
  awaitedId,
  beginFlow,
  jumpToStep,
  proofStep,
  isOnBackStack,
  renewAwaitedId,
  saveAnswer,
  saveRequest,
  goToStep,
  goAfterRefusal,
  currentStep,
  skipOnBack,
  startNextOrder,
  stepBack,
  validStepsOf,
} from '@/banking/flow/flow'
import type { FlowProgress } from '@/banking/flow/flow'
import type { FlowLayout, FlowStep } from '@/banking/flow/layout'
import { flowPathContext } from '@/banking/flow/pathContext'
import { fillVisible, keepLookupKeys } from '@/banking/flow/notification'
import { createOrders } from '@/banking/flow/orders'
import { ActionKinds } from '@/banking/flow/rules'
import type { PreCheckRule, RuleAction } from '@/banking/flow/rules'
import { savedDataOf } from '@/banking/flow/savedData'
import type { FlowContext } from '@/banking/flow/savedData'
import { createIdempotencyKey } from '@/banking/payment/idempotencyKey'
import { withUnknownAmount } from '@/banking/payment/unknownAmount'
import { runRules } from '@/banking/flow/runRules'
import type { RuleResult, RuleState } from '@/banking/flow/runRules'
import { createForm } from '@/forms/open/createForm'
import type { FormSubmitPayload, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { spokenFields } from '@/forms/request/spokenFields'
import { text } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { withProgress } from '@/navigation/overlays/progress'
import { goHome } from '@/navigation/navigator'
import { showAlert } from '@/navigation/overlays/alerts'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { createValue } from '@/navigation/value'
import { isLost, isSuccess, UNWANTED } from '@/network/answer'
import { isWrongSecret } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { resendStepOtp } from '@/widgets/steps/resendStepOtp'
import { createLogin } from './createLogin'
import {
  ruleActions,
  leaveFlow,
  alertMessage,
  alertNoAnswer,
  alertMisconfigured,
  needsReason,
  needsWarning,
} from './ruleActions'
import { isUnconfirmed, pageIdOf, positionOf, userOf } from './params'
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
  /** How often the PINs were cleared: after a call that was accepted, or refused for a wrong PIN, and after a failure's receipt. */
  pinUses: number
}>

const hasBack = ({ isModalScreen, hideHeader, hideBackButton }: FlowStep) =>
  isModalScreen || !(hideHeader || hideBackButton)

/** What a step sends, and its fields, which a screen reader reads aloud when the user has to confirm them. */
type Submitted = Pick<FormSubmitPayload, 'request' | 'fields' | 'enteredNames'>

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
  /** What the last call has sent, before encryption. */
  let lastCall = ''
  /** The visible receipt shows a refusal, so the user may correct the order. */
  let isRefused = false
  /** The forms that the user has submitted at least once. Any other form is removed when the user leaves it. */
  const submittedForms = new Set<number | undefined>()
  /** While a request is running, buttons and Back do nothing. */
  const { alone, isBusy } = createTurn()

  const flow = () => state.get().flow
  const step = () => layout.steps[currentStep(flow())]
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

  /** Fills a step with this data. By default, this is a new visit with a new form. */
  function bind(
    position: number,
    data: SavedData,
    { visit = (visits += 1), form = visit }: Partial<Pick<KeptStep, 'visit' | 'form'>> = {},
    hasLoaded = true,
  ): KeptStep {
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
      return [one, isAsLeft ? last : bind(one, dataForStep(next, one), { form: last?.form })] as const
    })
    state.set({ flow: next, kept: Object.fromEntries(steps), pinUses })
  }

  /** Shows another step. After a receipt, the next order begins there, with empty forms. */
  function goTo(position: number, move = goToStep) {
    if (!layout.steps[position]) return alertMisconfigured()
    const isNextOrder = step()?.isReceipt && validStepsOf(flow()).includes(position)
    const { kept, pinUses } = state.get()
    if (!isNextOrder) show(move(flow(), position))
    else if (isRefused) show(move(flow(), position), { kept, pinUses: pinUses + 1 })
    else show(startNextOrder(flow(), position, layout.steps), { kept: {}, pinUses })
  }

  async function call(rule: PreCheckRule) {
    // After the screen has closed, no call is sent: it could be a payment.
    if (!isOpen) return UNWANTED
    const { ruleIndex = '' } = rule
    const applyLogin = login.beforeCall(flow().requests)
    const { call: sent, answer, lacksAmount } = await callRule(rule, pathContext(), login.callAPI)
    if (lacksAmount) void showAlert({ description: text('error.message.noAmount') }, 'waits')
    if (answer === UNWANTED) return answer
    applyLogin(sent, answer)
    lastCall = JSON.stringify(sent)
    if (paymentStatusOf(answer) !== 'failed') orders.accept(lastCall)
    const { kept, pinUses } = state.get()
    state.set({
      kept,
      flow: saveAnswer(flow(), ruleIndex, answer),
      pinUses: pinUses + Number(isSuccess(answer) || isWrongSecret(answer)),
    })
    return answer
  }

  async function run(rules: readonly PreCheckRule[], start: RuleState) {
    const ended = await runRules(rules, start, pathContext, call)
    // If the bank refuses the first call that names the order, what it has accepted before was only a check.
    const isUnpaid = orders.isFirst(lastCall)
    const result = isUnpaid ? { ...ended, mayHavePaid: false } : ended
    // The answer to the flow's own call belongs to no order.
    if (result.rule) orders.record(flow(), layout.steps, result, lastCall)
    // An earlier step that has sent a PIN or an OTP may have paid. This one may only fetch the ticket.
    const typed = proofStep(flow(), layout.steps)
    const isAfterPin = typed < currentStep(flow()) && flow().answers[typed + 1] !== undefined
    // Before the login, such as in a sign-up, nobody pays.
    const mayHavePaid = result.mayHavePaid || isAfterPin || orders.isInDoubt()
    return { ...result, mayHavePaid: needsLogin && !isUnpaid && mayHavePaid }
  }

  /** The earlier step whose PIN the bank has just refused, or -1. If it were sent again, the bank would soon block it. */
  function wrongPinStep(answer?: ApiResponse) {
    // Some PINs are typed like an OTP.
    const pinStep = proofStep(flow(), layout.steps, 'pins')
    const typed = pinStep < 0 ? proofStep(flow(), layout.steps) : pinStep
    const isSent = layout.steps[typed]?.proofs.some((name) =>
      lastCall.includes(JSON.stringify(flow().requests[typed + 1]?.[name])),
    )
    return answer && isWrongSecret(answer) && isSent && typed < currentStep(flow()) ? typed : -1
  }

  /** Runs the action with which the rules have ended, or says why the bank hasn't answered. */
  async function follow(result: RuleResult) {
    if (!isOpen) return
    const { action, answer } = result
    const position = currentStep(flow())
    const next = action?.type === ActionKinds.goToStep ? Number(action.actionStep) - 1 : position
    // A step that the user knows doesn't say what has happened.
    const isKnown = isOnBackStack(flow(), next)
    const pinStep = wrongPinStep(answer)
    const hasFailed = answer !== undefined && paymentStatusOf(answer) === 'failed'
    if (next !== position) {
      goTo(next, hasFailed || (!answer && isRefused) ? goAfterRefusal : goToStep)
      // The bank's own page may say how many tries are left. From there, Back leads to the PIN. A page that the user knows would
      // only send the wrong PIN again.
      if (isOnBackStack(flow(), pinStep)) show((isKnown ? jumpToStep : skipOnBack)(flow(), pinStep))
    } else if (action) await ruleActions[action.type ?? '']?.(action, result, savedDataOf(flow(), context()))
    else if (answer && isLost(answer)) void alertNoAnswer()
    else if (answer && !isSuccess(answer)) login.validateResponse(answer)
    const hasReason = needsReason(result, step(), isKnown)
    if (next !== position) isRefused = hasFailed && hasReason
    const goesOn = !isKnown && step()?.hasCalls
    if (hasReason || needsWarning(result, goesOn)) alertMessage({ showMessage: { isFromResponse: true } }, result)
    if (isOpen && next === position && pinStep >= 0) show(jumpToStep(flow(), pinStep))
  }

  async function send({ request, fields, enteredNames }: Submitted) {
    submittedForms.add(currentForm())
    const sent = { request: withUnknownAmount(request, fields), enteredNames }
    state.set({ ...state.get(), flow: orders.submit(saveRequest(flow(), sent, layout.steps), layout.steps) })
    const { page, hasRules, preCheckValidate: { rules = [], initialRuleIndex } = {} } = step()!
    const { confirmDialog, progressDialog } = page.page_submit_configuration
    const question = {
      description: confirmDialog?.message ?? text('common.confirmRecord'),
      positiveText: text('common.yes'),
      negativeText: text('common.no'),
    }
    if (confirmDialog?.enabled && !(await confirmChange(question, spokenFields(fields)))) return
    if (!hasRules) {
      const next = currentStep(flow()) + 1
      const action = { type: ActionKinds.goToStep, actionStep: String(next + 1) }
      if (layout.steps[next]) await follow({ action })
      // Without a Back button, only the step's own button can close the service.
      else if (!hasBack(step()!)) goHome()
      return
    }
    const chain = run(rules, { next: { rule: rules[positionOf(initialRuleIndex)] } })
    const result = await withProgress(chain, progressDialog?.enabled ? progressDialog.message : undefined)
    const alertOwner = () => {
      // Another user who has logged in since must not see the result.
      if (AppCache.get('LOGINUSERNAME') === owner) alertLateFlow(result, layout)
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
      const { page } = bind(currentStep(flow()), data, {}, false)
      return { ...data, ...createForm(page, { userIdentifier }).getSubmitRequest() }
    },
    /** Replaces the layout after a change of language. */
    setLayout(next: FlowLayout) {
      if (next === layout) return
      layout = next
      const { kept } = state.get()
      const steps = Object.entries(kept).map(([position, { data, visit, form }]) => [
        position,
        bind(Number(position), data, { visit, form }),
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
        const { type, actionStep } = result?.action ?? {}
        if (!isUnconfirmed(params, answer)) show(flow())
        else if (type === ActionKinds.goToStep) {
          // The bank doesn't confirm the request for money, so its condition may only lead to pages that can't pay it.
          const next = Number(actionStep) - 1
          if (layout.steps.slice(next).some(({ hasRules }) => hasRules)) return
          show(beginFlow(next))
        }
        if (result) await follow(result)
      }),
    /** Has the bank send the OTP again that the user waits for. */
    async resend(url: string, method: string) {
      const id = await resendStepOtp({ url, method }, awaitedId(flow()), login.getAccessToken())
      const position = currentStep(flow())
      const { kept, pinUses } = state.get()
      const { visit, form } = kept[position]!
      if (id === undefined) return
      // A hidden field of the step may hold the old id.
      const next = renewAwaitedId(flow(), id)
      state.set({
        flow: next,
        pinUses,
        kept: { ...kept, [position]: bind(position, dataForStep(next), { visit, form }) },
      })
    },
    submit: (payload: Submitted) => alone(() => send(payload)),
    press: (action: RuleAction) => void alone(() => follow({ action })),
    changeStep(number: unknown) {
      if (!isBusy()) goTo(positionOf(number), jumpToStep)
    },
    back() {
      if (isBusy()) return
      const next = params.selectedBottomMenuIndex === undefined ? stepBack(flow(), layout) : 'home'
      if (step()?.backToClear) submittedForms.delete(currentForm())
      if (typeof next === 'object') show(next)
      else if (next === 'home' || params.previousRoute === 'OnBoardScreen') goHome()
      else leaveFlow()
    },
  }
}

export type Service = ReturnType<typeof createService>
