import { createTurn } from '@/core/values/createTurn'
import { confirmedLines } from '@/banking/receipt/confirmedLines'
import { decideGateway, readGatewayMessage } from '@/banking/payment/gateway'
import { decideOutcome } from '@/banking/payment/decideOutcome'
import { statusAfter } from '@/banking/payment/outcome'
import type { Outcome, Refused } from '@/banking/payment/outcome'
import { hasConfirmPage, paysNothing, startsAutomatically } from '@/banking/payment/paymentSteps'
import { startTransaction } from '@/banking/payment/startTransaction'
import { resendOtp } from '@/banking/payment/steps/otp'
import { recordAnswer } from '@/banking/payment/steps/recordAnswer'
import type { PaymentHost } from '@/banking/payment/steps/step'
import { forDeletion } from '@/banking/payment/toPaymentPage'
import type { PaymentPage, Transaction } from '@/banking/payment/types'
import { runSteps } from '@/banking/payment/runSteps'
import type { StepsResult } from '@/banking/payment/runSteps'
import type { FormRequest, FormSubmitPayload } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { agree, confirmChange } from '@/navigation/consent'
import { showAlert } from '@/navigation/overlays/alerts'
import { getCurrentRoute, openRoute } from '@/navigation/navigator'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import { withProgress } from '@/navigation/overlays/progress'
import { tellIfUnseen } from '@/navigation/phone/tellIfUnseen'
import { showVerdict } from '@/navigation/session'
import { createValue } from '@/navigation/value'
import { isLost } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { moneyMoved } from '@/store/refreshCounters'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import type { PaymentKeys } from './createPaymentKeys'
import { createRegistration } from './createRegistration'
import { createScanning, hasPassedCode } from './createScanning'
import type { FormState } from './createScanning'
import type { PaymentKind } from './kind'
import { leavePayment } from './leavePayment'
import { openNext } from './openNext'
import { payerOf } from './params'
import type { PaymentParams } from './params'
import { alertLatePayment } from './alertLatePayment'
import type { ScannedCode } from './usePaymentPage'
import { belowForm, FORM, SCANNER } from './views'
import type { View } from './views'

/** The state of one payment, and what the user can do in it. */
export function createPayment(
  firstPage: PaymentPage,
  params: PaymentParams,
  kind: PaymentKind,
  setCode: (code?: ScannedCode) => void,
  keys: PaymentKeys,
) {
  const isDirect = startsAutomatically(firstPage)
  /** The views lie on each other, and Back closes the top one. */
  const below = belowForm(firstPage, params, kind)
  const withForm = [...below, FORM]
  const views = createValue(isDirect || hasPassedCode(params) ? [] : withForm.slice(0, 1))
  const userIdentifier = payerOf(params)
  const owner = AppCache.get('LOGINUSERNAME')
  let state: FormState = { page: firstPage, savedData: {} }
  let isOpen = false
  /** While a request is running, taps, buttons and Back do nothing. */
  const { alone, isBusy } = createTurn()
  let hasStarted = false
  let isSent = false
  let lastResult: StepsResult | undefined

  const top = () => views.get().at(-1)
  const add = (view: View) => views.set([...views.get(), view])
  const pageFor = ({ isDelete }: Transaction) =>
    isDelete ? forDeletion(state.page, params.bankObject?.delete) : state.page

  const showForm = () => views.set(withForm)
  const scanning = createScanning({
    kind,
    params,
    alone,
    showForm,
    setCode,
    state: () => state,
    isOpen: () => isOpen,
    ensureRegistered: createRegistration({
      userIdentifier,
      isOpen: () => isOpen,
      showTerms: (agreed) => add({ name: 'terms', agree: agreed }),
    }),
  })

  function canResend() {
    const view = top()
    return view?.name === 'otp' && pageFor(view.transaction).otpCalls.resend_url !== undefined
  }

  /** When the user comes back to the form, they have to type the PIN again. */
  const clearPins = () => state.form?.clearSecrets()

  const leave = () =>
    leavePayment({ isOver: top()?.name === 'receipt', isDirectReceipt: state.page.flow.isDirectReceipt, params })

  /** Continues the payment at a step, with what the user has submitted on the step's page. */
  const continueAt = (transaction: Transaction, position = 0, pageRequest?: FormRequest) =>
    alone(async () => {
      const current = pageFor(transaction)
      let later: Promise<ApiResponse> | undefined
      const host: PaymentHost = {
        userIdentifier,
        confirm: (question) => confirmChange(question, state.form?.spokenLines()),
        isOpen: () => isOpen,
        async withPaymentProgress(answer, url) {
          const waited = await kind.withPaymentProgress(answer, url, current)
          later = waited.later
          return waited.answer
        },
        refuse: kind.refuse,
      }
      const result = await withProgress(runSteps({ page: current, transaction, pageRequest, host }, position))
      void later?.then((answer) => applyLateAnswer(result, answer, current))
      if (!isOpen) return alertOwner(result, current)
      alertOnReturn(result, current)
      await follow(result)
    })

  /** Another user who has logged in since must not see the result. */
  const alertOwner = (result: StepsResult, current: PaymentPage) => {
    if (AppCache.get('LOGINUSERNAME') === owner) alertLatePayment(result, current)
  }

  /**
   * If the login ends while the app is in the background, the user reads the last result when they return. For the payment
   * gateway, see `open`.
   */
  function alertOnReturn(result: StepsResult, current: PaymentPage) {
    lastResult = result
    void tellIfUnseen(() => lastResult === result && result.nextAction.to !== 'gateway' && alertOwner(result, current))
  }

  /** Applies an answer that comes after the countdown, when the user already sees another view or screen. */
  function applyLateAnswer(result: StepsResult, answer: ApiResponse, current: PaymentPage) {
    const transaction = recordAnswer(result.transaction, answer)
    const outcome = decideOutcome(answer, current, transaction, kind.refuse)
    const all = views.get()
    const index = all.findIndex((view) => 'transaction' in view && view.transaction === result.transaction)
    const view = isOpen ? all[index] : undefined
    const replace = (...next: readonly View[]) => views.set([...all.slice(0, index), ...next])

    // The payment isn't made before the user has typed the OTP or used the gateway.
    if (outcome.to === 'otp') return view?.name === 'otp' && replace({ ...view, transaction })
    if (outcome.to === 'gateway' && view) return replace({ name: 'gateway', address: outcome.address, transaction })
    if (outcome.to === 'refused' && view?.name === 'otp') {
      replace()
      return follow({ ...result, nextAction: outcome, transaction })
    }
    const status = statusAfter(outcome)
    if (view) replace({ name: 'receipt', status, transaction })
    if (status === 'pending') return
    const end: StepsResult = { ...result, nextAction: { to: 'receipt', status }, transaction }
    // Another screen may cover the receipt.
    if (!view || getCurrentRoute() !== kind.route) alertOwner(end, current)
    // The end of the login closes a receipt that the user may not have seen yet.
    if (isInside()) alertOnReturn(end, current)
  }

  async function follow({ nextAction, position, transaction }: StepsResult) {
    if (nextAction.to === 'ask') add({ name: nextAction.view, position, transaction })
    else if (nextAction.to === 'refused') refuse(transaction, nextAction)
    else if (nextAction.to === 'forward')
      openRoute(nextAction.next.screenName, { ...nextAction.next.params, fromScreen: kind.route })
    else await finish(nextAction, transaction)
    keys.record(transaction, nextAction, top())
  }

  /** The user may try again in the current view or the one before it. They type a new PIN in the form. */
  function refuse(transaction: Transaction, { verdict, backTo, isPinWrong }: Refused) {
    const all = views.get()
    const otpAt = all.findIndex(({ name }) => name === 'otp')
    const kept = { previous: all.length - 1, otp: otpAt + 1, beforeOtp: otpAt }
    // The user can correct the values in the form, so the payment never goes back further than that.
    if (backTo && top() !== FORM) views.set(all.slice(0, kept[backTo]))
    if (isPinWrong) {
      clearPins()
      if (views.get().includes(FORM)) showForm()
    }
    if (verdict?.endsLogin || top()) {
      if (verdict) showVerdict(verdict)
    } else if (!verdict) leave()
    // Without an answer from the bank, there is no receipt.
    else if (transaction.answer && !isLost(transaction.answer))
      views.set([{ name: 'receipt', status: 'failed', transaction }])
    else add({ name: 'refusal', reason: verdict.alert?.message })
  }

  async function finish(outcome: Outcome, transaction: Transaction) {
    if (outcome.to === 'gateway') return add({ name: 'gateway', address: outcome.address, transaction })
    await openNext(outcome, { kind, params, page: state.page, transaction, isOpen: () => isOpen })
    // A user who comes back from the next screen can correct a lookup in the form. After a payment, they see a receipt, and
    // can't pay again by mistake.
    if (top() === FORM && paysNothing(state.page, transaction)) return
    views.set([{ name: 'receipt', status: statusAfter(outcome), transaction }])
  }

  const transactionOf = (payload?: FormSubmitPayload, requestTransactionId = keys.next.get()) =>
    startTransaction(payload, state.page, { ...params, userIdentifier, requestTransactionId })

  function start(payload?: FormSubmitPayload) {
    const key = keys.keyOf(transactionOf(payload))
    return continueAt(transactionOf(payload, key))
  }

  async function begin() {
    const { page, form } = state
    views.set([])
    if (page.page_field_configuration.length === 0) return start()
    isSent = false
    await form?.submit({ customCall: page.flow.isDirectOtpScreen, isAutomatic: true })
    // The user has to fill in a missing value.
    if (!isSent) showForm()
  }

  function back() {
    if (isBusy()) return
    let left = views.get().slice(0, -1)
    if (top()?.name === 'gateway') {
      // The gateway may have charged the card without a message to the app.
      moneyMoved()
      clearPins()
      void showAlert({ description: text('common.noAnswerYet') })
      // The confirmation and the OTP belong to that order, and have its id and its PIN. The next one begins in the form.
      left = left.includes(FORM) ? withForm : []
    }
    if (left.length === 0) return leave()
    views.set(left)
    if (top() === SCANNER) scanning.reset()
    // After a change in the form, one press is enough to go on.
    else if (top() === FORM) state.form?.cancelSubmit()
  }

  return {
    views,
    isBusy,
    back,
    scanning,
    agreeToTerms: () =>
      alone(async () => {
        const view = top()
        if (view?.name !== 'terms') return
        agree()
        views.set(views.get().slice(0, -1))
        await view.agree()
      }),
    /** Opens the scanner again. The last QR code counts until the user has scanned another one. */
    openScanner() {
      state.form?.cancelSubmit()
      scanning.keepChoices()
      add(SCANNER)
    },
    /** Takes the current page, its form, and the data for its paths. */
    setState(next: FormState) {
      state = next
    },
    /** Returns the function that closes the payment. A request that is running then is still answered. */
    open() {
      isOpen = true
      if (!hasStarted && isDirect) void begin()
      else if (!hasStarted && hasPassedCode(params)) void scanning.handlePassedCode()
      hasStarted = true
      return () => {
        isOpen = false
        const view = top()
        // The login has ended while the gateway was open, which may have charged the card.
        if (view?.name !== 'gateway' || isInside()) return
        const { transaction } = view
        alertOwner({ nextAction: { to: 'receipt', status: 'pending' }, position: 0, transaction }, pageFor(transaction))
      }
    },
    /** The lines of the form that the user will see in the confirmation. Gives nothing if the page doesn't pay. */
    confirmationLines(payload: FormSubmitPayload) {
      const transaction = transactionOf(payload)
      if (paysNothing(state.page, transaction)) return undefined
      return hasConfirmPage(state.page) ? confirmedLines(state.page, transaction) : []
    },
    submit(payload: FormSubmitPayload) {
      isSent = true
      return start(payload)
    },
    /** Continues after the confirmation or the OTP. */
    async send(pageRequest: FormRequest = {}) {
      agree()
      const view = top()
      if (view?.name === 'confirm' || view?.name === 'otp')
        await continueAt(view.transaction, view.position, pageRequest)
    },
    /** Whether the bank has an address that sends another OTP. */
    canResend,
    resend: () =>
      alone(async () => {
        const view = top()
        if (view?.name !== 'otp' || !canResend()) return
        const result = await withProgress(resendOtp(pageFor(view.transaction), view.transaction))
        if (!isOpen) return
        if ('to' in result) return refuse(view.transaction, result)
        views.set([...views.get().slice(0, -1), { ...view, transaction: result }])
        void showAlert({ dialogType: DialogTypes.Success, description: text('otp.successMsg') })
      }),
    /** Handles a message from the gateway's web page. */
    handleMessage(content: string, origin: string) {
      const view = top()
      const message = readGatewayMessage(content)
      if (view?.name !== 'gateway' || !message) return
      moneyMoved()
      const { address, transaction } = view
      const outcome = decideGateway({ message, origin, address }, state.page, transaction)
      alertOnReturn({ nextAction: outcome, position: 0, transaction }, state.page)
      void finish(outcome, transaction)
    },
    tryAgain() {
      clearPins()
      if (isDirect) void begin()
      else showForm()
    },
  }
}

export type PaymentScreenState = ReturnType<typeof createPayment>
