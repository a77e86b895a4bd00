import { createTurn } from '@/core/values/createTurn'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { ulid } from '@/core/values/ulid'
import { bindStep } from '@/banking/flow/bindStep'
import { callRule } from '@/banking/flow/callRule'
import { closeOrder, endsOrder, isTold } from '@/banking/flow/closeOrder'
import {
  beginFlow,
  changeStep,
  keepAnswer,
  keptSteps,
  savedDataOf,
  showStep,
  shownStep,
  stepBack,
  submitStep,
} from '@/banking/flow/flow'
import type { Flow, FlowContext } from '@/banking/flow/flow'
import type { FlowLayout } from '@/banking/flow/layout'
import { namesOf } from '@/banking/flow/namesOf'
import { fillSeen, lookedUp } from '@/banking/flow/notice'
import { createOrderIds } from '@/banking/flow/orderIds'
import type { PreCheckRule, RuleAction } from '@/banking/flow/rules'
import { runRules } from '@/banking/flow/runRules'
import type { Ending } from '@/banking/flow/runRules'
import { createForm } from '@/forms/open/createForm'
import type { FormSubmitPayload, PageConfiguration, SavedData } from '@/forms/page/types'
import { userAccount } from '@/forms/page/userAccount'
import { readLines } from '@/forms/request/readLines'
import { text } from '@/localisation/strings'
import { confirmChange } from '@/navigation/consent'
import { showAlert } from '@/navigation/overlays/alerts'
import { withProgress } from '@/navigation/overlays/progress'
import { createValue } from '@/navigation/value'
import { tellVerdict } from '@/navigation/session'
import { isLost, isPending, isSuccess, UNWANTED } from '@/network/answer'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { randomBytes } from '@/platform/storage/random'
import { AppCache } from '@/store/preferences'
import { lendToken, returnToken } from '@/store/userToken'
import { deeds, leave, leaveForHome, tellMisconfigured } from './deeds'
import { pageOf, positionOf, userOf } from './params'
import type { FlowParams } from './params'
import { tellLate } from './tellLate'

/** A step whose form is kept: its page, with what was known when the user last came to it. */
type KeptStep = Readonly<{
  known: SavedData
  page: PageConfiguration
  /** The numbers of that visit, and of the one that the form was opened for. */
  visit: number
  form: number
}>

type State = Readonly<{
  flow: Flow
  kept: Readonly<Record<number, KeptStep>>
  /** How many steps the bank has accepted, each with the PINs that stood in it. */
  accepted: number
}>

/** What a step sends, and its fields, which a question after it hides. */
type Submitted = Pick<FormSubmitPayload, 'request'> & Partial<Pick<FormSubmitPayload, 'fields'>>

/** One service of several steps: what it shows, and all that the user can do there. */
export function createService(firstLayout: FlowLayout, params: FlowParams, geoLocation: string) {
  const userIdentifier = userOf(params)
  /** What a message says of a payment that somebody asks for: all of it only until the bank has been asked. */
  let notice = params.notificationData
  const previousData = (): SavedData => ({ ...params.savedData, ...notice })
  const owner = AppCache.get('LOGINUSERNAME')
  const ids = createOrderIds(() => ulid(Date.now(), randomBytes()))
  /** Nothing is kept until the bank has said what the flow asks for when it opens. */
  const state = createValue<State>({ flow: beginFlow(positionOf(params.step)), kept: {}, accepted: 0 })
  let layout = firstLayout
  let loadResponse: ApiResponse | undefined
  let isOpen = false
  let visits = 0
  /** Whether what the user has sent last went out as an order, and the bank has taken it. */
  let isOrdered = false
  /** Whether anything has, since the last order was closed. */
  let hasOrdered = false
  /** While the bank is asked, keys and Back do nothing. */
  const { alone, isBusy } = createTurn()

  const flow = () => state.get().flow
  const step = () => layout.steps[shownStep(flow())]

  const context = (): FlowContext => ({
    geoLocation,
    UserAccount: getValueUsingKey('data.UserAccount', userAccount()),
    serviceName: layout.page_title,
    previousData: previousData(),
    loadResponse,
  })
  const names = () =>
    namesOf(flow(), {
      params: { ...params, notificationData: notice },
      geoLocation,
      page_id: pageOf(params),
      userIdentifier,
      previousData: previousData(),
      page_title: layout.page_title,
      stepLength: layout.steps.length,
      requestTransactionId: ids.present(),
      onLoadAPICallResponse: loadResponse,
    })

  /** What the fields of a step are bound to when the user comes to it. */
  const knownIn = (next: Flow): SavedData => ({
    ...savedDataOf(next, context()),
    requestTransactionId: ids.present(),
  })

  function bind(position: number, known: SavedData, visit = (visits += 1), form = visit): KeptStep {
    const page = fillSeen(bindStep(layout, position, known, userIdentifier), params.notificationData)
    return { known, visit, form, page: { ...page, page_title: params.custom_title ?? page.page_title } }
  }

  /** Whoever goes forward finds what is known by now; whoever goes back finds the step as they left it. */
  function show(next: Flow, { kept, accepted }: Omit<State, 'flow'> = state.get()) {
    const position = shownStep(next)
    const isForward = !flow().trail.includes(position)
    const steps = keptSteps(next).map((one) => {
      const known = one === position && isForward ? undefined : kept[one]
      return [one, known ?? bind(one, knownIn(next), undefined, kept[one]?.form)] as const
    })
    state.set({ flow: next, kept: Object.fromEntries(steps), accepted })
  }

  /** How the flow goes on from the step that shows. If the bank has taken an order there, nothing is left of its forms. */
  function settle({ action = {}, answer }: Ending): State {
    const { flow: present, kept, accepted } = state.get()
    if (!answer || !isSuccess(answer) || !isTold(action)) return state.get()
    const isPlaced = hasOrdered || !layout.namesOrders
    const isOver = endsOrder(present, layout.steps, action, { isOrdered, isPlaced })
    if (isOver || (isPlaced && (action.type === '2' || action.type === '6'))) {
      ids.close()
      hasOrdered = false
    } else ids.leadOn()
    if (isOver) return { flow: closeOrder(present, layout.steps), kept: {}, accepted }
    return { flow: present, kept, accepted: accepted + 1 }
  }

  function goTo(position: number, ending: Ending = {}) {
    if (!layout.steps[position]) return tellMisconfigured()
    const settled = settle(ending)
    show(showStep(settled.flow, position), settled)
  }

  async function call(rule: PreCheckRule) {
    // Nobody pays any more once the screen has gone.
    if (!isOpen) return UNWANTED
    const { answer, ...asked } = await callRule(rule, names(), ids.present())
    if (asked.lacksAmount) void showAlert({ description: text('error.message.noAmount') }, 'waits')
    if (answer === UNWANTED) return answer
    const isOrder = asked.isOrdered || !layout.namesOrders
    if (isPending(answer) || (isOrder && isSuccess(answer))) ids.take(flow(), layout.steps, isPending(answer))
    isOrdered ||= asked.isOrdered && isSuccess(answer)
    hasOrdered ||= isOrdered
    const token = readText(getValueUsingKey('data.access_token', answer))
    // Somebody else may have logged in since.
    if (token && isOpen) lendToken(ids, `Bearer ${token}`)
    state.set({ ...state.get(), flow: keepAnswer(flow(), rule.ruleIndex ?? '', answer) })
    return answer
  }

  /** Does what the rules have left to do. */
  async function follow(ending: Ending) {
    const { action, answer } = ending
    const { type = '' } = action ?? {}
    const leadsOn = type === '1' || type === '3'
    if (!isOpen) return
    if (isPending(answer) && !leadsOn) await showAlert({ description: text('common.noAnswerYet') }, 'waits')
    else if (action && type === '1') {
      goTo(Number(action.actionStep) - 1, ending)
      // The step may speak as if all were done.
      if (answer && isLost(answer)) void showAlert({ description: text('common.noAnswerYet') }, 'waits')
    } else if (action && Object.hasOwn(deeds, type)) {
      const settled = settle(ending)
      // The step stays, and may be sent once more.
      show(showStep(settled.flow, shownStep(settled.flow)), settled)
      await deeds[type]!(action, ending, savedDataOf(settled.flow, context()))
    } else if (answer) tellVerdict(judge(answer))
  }

  async function send({ request, fields = [] }: Submitted) {
    isOrdered = false
    state.set({ ...state.get(), flow: ids.name(submitStep(flow(), request), layout.steps) })
    const { page, preCheckValidate: { enabled, rules = [], initialRuleIndex } = {} } = step()!
    const { confirmDialog, progressDialog } = page.page_submit_configuration
    const question = {
      description: confirmDialog?.message,
      positiveText: text('common.yes'),
      negativeText: text('common.no'),
    }
    if (confirmDialog?.enabled && !(await confirmChange(question, readLines(fields)))) return
    if (!enabled || rules.length === 0) {
      if (layout.steps[shownStep(flow()) + 1]) goTo(shownStep(flow()) + 1)
      return
    }
    const chain = runRules(rules, { next: { rule: rules[positionOf(initialRuleIndex)] } }, names, call)
    const ending = await withProgress(chain, progressDialog?.enabled ? progressDialog.message : undefined)
    if (isOpen) await follow(ending)
    // Whoever has logged in since must not hear of it.
    else if (AppCache.get('LOGINUSERNAME') === owner) tellLate(ending, layout)
  }

  return {
    state,
    names,
    userIdentifier,
    savedDataOf: (position: number) => savedDataOf(flow(), context(), position),
    /** What the flow's own call may send: all that is known, and what stands in the first step. */
    firstData(): SavedData {
      const known = knownIn(flow())
      const { page } = bind(shownStep(flow()), known)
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
      return () => {
        isOpen = false
        returnToken(ids)
      }
    },
    /** Shows the first step, or what the answer to the flow's own call leads to. */
    begin: (answer?: ApiResponse) =>
      alone(async () => {
        loadResponse = answer
        notice &&= lookedUp(notice, layout)
        const conditions = answer ? layout.onLoadConditions : []
        // Somebody else has opened what a message leads to: no rule runs there before the user has sent something.
        const rules = params.notificationData ? [] : (step()?.preCheckValidate?.rules ?? [])
        const start = { next: { condition: 0 }, conditions, answer }
        const ending = conditions.length > 0 ? await runRules(rules, start, names, call) : undefined
        show(flow())
        if (ending) await follow(ending)
      }),
    submit: (payload: Submitted) => alone(() => send(payload)),
    press: (action: RuleAction) => void alone(() => follow({ action })),
    changeStep(number: unknown) {
      if (isBusy()) return
      const position = positionOf(number)
      if (layout.steps[position]) show(changeStep(flow(), position))
      else tellMisconfigured()
    },
    back() {
      if (isBusy()) return
      const next = params.selectedBottomMenuIndex === undefined ? stepBack(flow(), layout) : 'home'
      if (typeof next === 'object') show(next)
      else if (next === 'home' || params.previousRoute === 'OnBoardScreen') leaveForHome()
      else leave()
    },
  }
}

export type Service = ReturnType<typeof createService>
