import { text } from '@/localisation/strings'
import { money, readCharge } from '@/store/bindings'
import { refused } from '../outcome'
import { confirmsInDialog, hasConfirmPage } from '../paymentSteps'
import type { PaymentStep, StepContext } from './step'

/** Asks the user to confirm that a record will be deleted. */
export const deletion: PaymentStep = async ({ transaction, host }) => {
  const isConfirmed = await host.confirm({
    title: text('common.delete'),
    description: text('common.deleteItemConfirmationMessage'),
    positiveText: text('common.confirm'),
    negativeText: text('common.cancel'),
  })
  return isConfirmed ? transaction : refused()
}

/** Adds the fees to a question, unless a confirmation page shows them. */
function withFees(question: string, { page, transaction: { charges } }: StepContext) {
  const fees = readCharge(charges.fees)
  if (hasConfirmPage(page) || fees?.eq(0)) return question
  return `${question}\n${text('passbook.fees')}: ${fees ? money(fees, { grouped: true, code: 'before' }) : charges.fees}`
}

/** Asks the user to confirm the payment, on a page or in a dialog. */
export const confirmation: PaymentStep = async (context) => {
  const { page, transaction, host, pageRequest } = context
  if (pageRequest) return transaction
  if (!confirmsInDialog(page)) return { to: 'ask', view: 'confirm', transaction }
  const isConfirmed = await host.confirm({
    title: text('common.confirm'),
    description: withFees(text('common.confirmRecord'), context),
    positiveText: text('common.confirm'),
    negativeText: text('common.cancel'),
  })
  return isConfirmed ? transaction : refused()
}

/** Asks the question that the page has configured, right before the submit. */
export const question: PaymentStep = async (context) => {
  const { page, transaction, host } = context
  const isConfirmed = await host.confirm({
    description: withFees(page.flow.confirmDialog.message ?? text('common.confirmRecord'), context),
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })
  return isConfirmed ? transaction : refused()
}
