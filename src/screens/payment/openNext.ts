import { readData } from '@/core/values/readers'
import type { Outcome } from '@/banking/payment/outcome'
import { RESULT_SCREEN } from '@/banking/payment/redirection'
import { valuesForTexts } from '@/banking/receipt/receiptRows'
import { resultOf } from '@/banking/receipt/resultOf'
import type { PaymentPage, PaymentStatus, Transaction } from '@/banking/payment/types'
import { readReceipt } from '@/forms/options/receiptOptions'
import type { SavedData } from '@/forms/page/types'
import { text } from '@/localisation/strings'
import { showAlert } from '@/navigation/overlays/alerts'
import { goHome, navigate, openRoute } from '@/navigation/navigator'
import { DialogTypes } from '@/navigation/overlays/overlayKinds'
import type { PaymentKind } from './kind'
import type { PaymentParams } from './params'

/** The page on which the user redeems what they have bought. */
const REDEEM_PAGE = 'RDMOQ'

type Payment = Readonly<{
  kind: PaymentKind
  params: PaymentParams
  page: PaymentPage
  transaction: Transaction
  /** Whether the payment's screen is still open. */
  isOpen(): boolean
}>

/** `configured` are parameters of the bank. Their texts are for a successful payment, and are replaced otherwise. */
function openResult({ page, transaction, params }: Payment, status: PaymentStatus, configured: SavedData = {}) {
  const { answer, isDelete } = transaction
  const request = valuesForTexts(transaction)
  const isDeleted = isDelete && status === 'success'
  const header = readReceipt(page.receipt_configuration)?.header
  // The message is created here, so that the next screen doesn't need the request.
  const result = resultOf(header, { status, serviceName: page.page_title, errCode: answer?.errCode, request })
  navigate('SuccessFailureScreen', {
    ...(isDeleted ? { message: text('bankAccount.delete.success') } : result),
    redirectScreen: 'DashboardScreen',
    fromScreen: params.fromScreen,
    onRefresh: params.onRefresh,
    ...configured,
    ...(status === 'success' ? { status } : result),
  })
}

/** Opens the screen that follows an answered payment. */
export async function openNext(outcome: Outcome, payment: Payment) {
  const openRedeem = () =>
    navigate(payment.kind.route, { page_id: REDEEM_PAGE, details: readData(payment.transaction.answer?.data) })

  if (outcome.to === 'result') openResult(payment, outcome.status)
  else if (outcome.to === 'redeem') openRedeem()
  else if (outcome.to === 'screen') {
    const { screenName, params } = outcome.next
    if (screenName === RESULT_SCREEN) openResult(payment, outcome.status, params)
    else openRoute(screenName, params)
  } else if (outcome.to === 'message') {
    const dialogType = outcome.status === 'success' ? DialogTypes.Success : DialogTypes.Info
    const pressed = await showAlert({ dialogType, description: outcome.message }, 'waits')
    // The login may have ended meanwhile, which closes the payment.
    if (!pressed || !payment.isOpen()) return
    if (outcome.leadsTo === 'redeem') openRedeem()
    else goHome()
  }
}
