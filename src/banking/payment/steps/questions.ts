import { text } from '@/localisation/strings'
import { money, readCharge } from '@/store/bindings'
import { refused } from '../outcome'
import { confirmsInDialog, hasConfirmPage } from '../paymentSteps'
import type { PaymentStep, StepContext } from './step'

export const deletion: PaymentStep = async ({ transaction, host }) => {
  const isConfirmed = await host.confirm({
    title: text('common.delete'),
    description: text('common.deleteItemConfirmationMessage'),
    positiveText: text('common.confirm'),
    negativeText: text('common.cancel'),
  })
  return isConfirmed ? transaction : refused()
}

/** Where no page shows the payment once more, the question says what the bank charges for it. */
function withFees(question: string, { page, transaction: { charges } }: StepContext) {
  const fees = readCharge(charges.fees)
  if (hasConfirmPage(page) || fees?.eq(0)) return question
  return `${question}\n${text('passbook.fees')}: ${fees ? money(fees, { grouped: true, code: 'before' }) : charges.fees}`
}

/** On a page of its own or in a dialog. */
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

/** The page's own question, right before the submit. */
export const question: PaymentStep = async (context) => {
  const { page, transaction, host } = context
  const isConfirmed = await host.confirm({
    description: withFees(page.flow.confirmDialog.message ?? '', context),
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })
  return isConfirmed ? transaction : refused()
}
