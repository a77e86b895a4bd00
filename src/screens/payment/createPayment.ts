import { createTurn } from '@/core/values/createTurn'
import { confirmedLines } from '@/banking/receipt/confirmedLines'
import { decideGateway, readGatewayMessage } from '@/banking/payment/gateway'
import { decideOutcome } from '@/banking/payment/decideOutcome'
import { statusAfter } from '@/banking/payment/outcome'
import type { Outcome, Refused } from '@/banking/payment/outcome'
import { hasConfirmPage, startsAutomatically } from '@/banking/payment/paymentSteps'
import { startTransaction } from '@/banking/payment/startTransaction'
import { secretFieldNames } from '@/banking/payment/markWrongPin'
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
import { tellVerdict } from '@/navigation/session'
import { createValue } from '@/navigation/value'
import { isLost } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { moneyMoved } from '@/store/moneyMoved'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'
import { createAdmission } from './createAdmission'
import { createScanning, isGivenCode } from './createScanning'
import type { ScannerState } from './createScanning'
import type { PaymentKind } from './kind'
import { leavePayment } from './leavePayment'
import { openNext } from './openNext'
import { payerOf } from './params'
import type { PaymentParams } from './params'
import { alertLatePayment } from './alertLatePayment'
import type { ScannedCode } from './usePaymentPage'
import { belowForm, FORM, SCANNER } from './views'
import type { View } from './views'

/** One payment: what it shows, and all that the user can do there. */
export function createPayment(
  firstPage: PaymentPage,
  params: PaymentParams,
  kind: PaymentKind,
  setCode: (code?: ScannedCode) => void,
  renewId: () => void,
) {
  const isDirect = startsAutomatically(firstPage)
  /** They lie on each other. Back takes the upper one away. */
  const below = belowForm(firstPage, params, kind)
  const withForm = [...below, FORM]
  const views = createValue(isDirect || isGivenCode(params) ? [] : withForm.slice(0, 1))
  const userIdentifier = payerOf(params)
  const owner = AppCache.get('LOGINUSERNAME')
  let scene: ScannerState = { page: firstPage, savedData: {} }
  let isOpen = false
  /** While the bank is asked, taps, keys and Back do nothing. */
  const { alone, isBusy } = createTurn()
  let hasStarted = false
  let isSent = false
  let news: StepsResult | undefined

  const top = () => views.get().at(-1)
  const add = (view: View) => views.set([...views.get(), view])
  const pageFor = ({ isDelete }: Transaction) =>
    isDelete ? forDeletion(scene.page, params.bankObject?.delete) : scene.page

  const showForm = () => views.set(withForm)
  const scanning = createScanning({
    kind,
    params,
    alone,
    showForm,
    setCode,
    scene: () => scene,
    isOpen: () => isOpen,
    admit: createAdmission({
      userIdentifier,
      isOpen: () => isOpen,
      showTerms: (agreed) => add({ name: 'terms', agree: agreed }),
    }),
  })

  /** Whoever comes back to the form agrees anew. What else they have typed stays. */
  function forgetPins() {
    for (const pin of secretFieldNames(scene.page).map((name) => scene.form?.find(name))) {
      // The page may not call it required, and one press would go out without it.
      if (pin?.isUserValue()) pin.patch({ required: true })
      pin?.set('')
    }
  }

  const leave = () =>
    leavePayment({ isOver: top()?.name === 'receipt', isDirectReceipt: scene.page.flow.isDirectReceipt, params })

  /** Walks on from a step, which gets what the user has sent on its page. */
  const go = (transaction: Transaction, place = 0, pageRequest?: FormRequest) =>
    alone(async () => {
      const current = pageFor(transaction)
      let later: Promise<ApiResponse> | undefined
      const host: PaymentHost = {
        userIdentifier,
        confirm: (question) => confirmChange(question, scene.form?.spokenLines()),
        isOpen: () => isOpen,
        async withPaymentProgress(answer, url) {
          const waited = await kind.withPaymentProgress(answer, url, current)
          later = waited.later
          return waited.answer
        },
        refuse: kind.refuse,
      }
      const stop = await withProgress(runSteps({ page: current, transaction, pageRequest, host }, place))
      void later?.then((answer) => correct(stop, answer, current))
      if (!isOpen) return tellOwner(stop, current)
      tellAway(stop, current)
      await follow(stop)
    })

  /** Whoever has logged in since must not hear of it. */
  const tellOwner = (stop: StepsResult, current: PaymentPage) => {
    if (AppCache.get('LOGINUSERNAME') === owner) alertLatePayment(stop, current)
  }

  /** Who has put the phone away hears the last news of the payment. For the page of a card, see `open`. */
  function tellAway(stop: StepsResult, current: PaymentPage) {
    news = stop
    void tellIfUnseen(() => news === stop && stop.nextAction.to !== 'gateway' && tellOwner(stop, current))
  }

  /** The bank has answered after the countdown, when the user had something else before them. */
  function correct(stop: StepsResult, answer: ApiResponse, current: PaymentPage) {
    const transaction = recordAnswer(stop.transaction, answer)
    const outcome = decideOutcome(answer, current, transaction, kind.refuse)
    const shown = views.get()
    const place = shown.findIndex((view) => 'transaction' in view && view.transaction === stop.transaction)
    const view = isOpen ? shown[place] : undefined
    const replace = (...next: readonly View[]) => views.set([...shown.slice(0, place), ...next])

    // Without what the bank asks for, nobody has paid.
    if (outcome.to === 'otp') return view?.name === 'otp' && replace({ ...view, transaction })
    if (outcome.to === 'gateway' && view) return replace({ name: 'gateway', address: outcome.address, transaction })
    if (outcome.to === 'refused' && view?.name === 'otp') {
      replace()
      return refuse(transaction, outcome)
    }
    const status = statusAfter(outcome)
    if (view) replace({ name: 'receipt', status, transaction })
    if (status === 'pending') return
    const end: StepsResult = { ...stop, nextAction: { to: 'receipt', status }, transaction }
    // Another screen may lie over the receipt.
    if (!view || getCurrentRoute() !== kind.route) tellOwner(end, current)
    // The end of the login takes away what nobody has read yet.
    if (isInside()) tellAway(end, current)
  }

  async function follow({ nextAction, position, transaction }: StepsResult) {
    if (nextAction.to === 'ask') add({ name: nextAction.view, position, transaction })
    else if (nextAction.to === 'refused') refuse(transaction, nextAction)
    else if (nextAction.to === 'forward')
      openRoute(nextAction.next.screenName, { ...nextAction.next.params, fromScreen: kind.route })
    else await finish(nextAction, transaction)
  }

  /** What shows stays, for another try, or the step before it. A PIN is typed anew in the form. */
  function refuse(transaction: Transaction, { verdict, isStepBack, isPinWrong }: Refused) {
    // The bank may know the order by now, and would take a changed one for it.
    if (transaction.answer && isLost(transaction.answer)) renewId()
    // The form is where the user can mend it, so nothing leads further back.
    if (isStepBack && top() !== FORM) views.set(views.get().slice(0, -1))
    if (isPinWrong) {
      forgetPins()
      if (views.get().includes(FORM)) showForm()
    }
    if (verdict?.endsLogin || top()) {
      if (verdict) tellVerdict(verdict)
    } else if (!verdict) leave()
    // What the bank hasn't said makes no receipt.
    else if (transaction.answer && !isLost(transaction.answer))
      views.set([{ name: 'receipt', status: 'failed', transaction }])
    else add({ name: 'refusal', reason: verdict.alert?.message })
  }

  async function finish(outcome: Outcome, transaction: Transaction) {
    if (outcome.to === 'gateway') return add({ name: 'gateway', address: outcome.address, transaction })
    await openNext(outcome, { kind, params, page: scene.page, transaction, isOpen: () => isOpen })
    // Whoever comes back from the next screen must not find a way to pay again.
    views.set([{ name: 'receipt', status: 'status' in outcome ? outcome.status : 'success', transaction }])
  }

  function transactionOf(payload?: FormSubmitPayload) {
    const { page, requestTransactionId } = scene
    return startTransaction(payload, page, { ...params, userIdentifier, requestTransactionId })
  }
  const start = (payload?: FormSubmitPayload) => go(transactionOf(payload))

  async function begin() {
    const { page, form } = scene
    views.set([])
    if (page.page_field_configuration.length === 0) return start()
    isSent = false
    await form?.submit({ customCall: page.flow.isDirectOtpScreen, isAutomatic: true })
    // Something is missing that only the user knows.
    if (!isSent) showForm()
  }

  function back() {
    if (isBusy()) return
    if (top()?.name === 'gateway') {
      // The card may have been charged without a word to the app.
      moneyMoved()
      forgetPins()
      void showAlert({ description: text('common.noAnswerYet') })
    }
    if (views.get().length < 2) return leave()
    views.set(views.get().slice(0, -1))
    if (top() === SCANNER) scanning.startOver()
    // Whoever mends something there goes on at once.
    else if (top() === FORM) scene.form?.cancelSubmit()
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
    /** The user looks for another code. The last one stands until there is one, also if they go back without. */
    openScanner() {
      scene.form?.cancelSubmit()
      add(SCANNER)
    },
    /** The page as it is now, its form, and what its paths are read in. */
    give(next: ScannerState) {
      scene = next
    },
    /** Gives the function that closes the payment. What is under way then still ends. */
    open() {
      isOpen = true
      if (!hasStarted && isDirect) void begin()
      else if (!hasStarted && isGivenCode(params)) void scanning.takeGiven()
      hasStarted = true
      return () => {
        isOpen = false
        const view = top()
        // The login has ended behind the page of the card, which may have been charged by then.
        if (view?.name !== 'gateway' || isInside()) return
        const { transaction } = view
        tellOwner({ nextAction: { to: 'receipt', status: 'pending' }, position: 0, transaction }, pageFor(transaction))
      }
    },
    /** What the user will read of the form before they pay. */
    readAgain: (payload: FormSubmitPayload) =>
      hasConfirmPage(scene.page) ? confirmedLines(scene.page, transactionOf(payload)) : [],
    submit(payload: FormSubmitPayload) {
      isSent = true
      return start(payload)
    },
    /** Goes on from the page that a step had asked for. */
    async send(typed: FormRequest = {}) {
      agree()
      const view = top()
      if (view?.name === 'confirm' || view?.name === 'otp') await go(view.transaction, view.position, typed)
    },
    resend: () =>
      alone(async () => {
        const view = top()
        if (view?.name !== 'otp' || !pageFor(view.transaction).otpCalls.resend_url) return
        const { verdict, transaction } = await withProgress(resendOtp(pageFor(view.transaction), view.transaction))
        if (!isOpen) return
        if (!verdict.accepted) return tellVerdict(verdict)
        views.set([...views.get().slice(0, -1), { ...view, transaction }])
        void showAlert({ dialogType: DialogTypes.Success, description: text('otp.successMsg') })
      }),
    /** Takes what the page of another company says. */
    hear(said: string, origin: string) {
      const view = top()
      const message = readGatewayMessage(said)
      if (view?.name !== 'gateway' || !message) return
      moneyMoved()
      const { address, transaction } = view
      const outcome = decideGateway({ message, origin, address }, scene.page, transaction)
      tellAway({ nextAction: outcome, position: 0, transaction }, scene.page)
      void finish(outcome, transaction)
    },
    tryAgain() {
      forgetPins()
      if (isDirect) void begin()
      else showForm()
    },
  }
}

export type PaymentScreenState = ReturnType<typeof createPayment>
