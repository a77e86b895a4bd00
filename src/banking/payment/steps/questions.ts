import { text } from '@/localisation/strings'
import { refused } from '../outcome'
import { confirmsInDialog } from '../roadOf'
import type { Step } from './step'

export const deletion: Step = async ({ transaction, host }) => {
  const isMeant = await host.confirm({
    title: text('common.delete'),
    description: text('common.deleteItemConfirmationMessage'),
    positiveText: text('common.confirm'),
    negativeText: text('common.cancel'),
  })
  return isMeant ? transaction : refused()
}

/** On a page of its own or in a dialog. */
export const confirm: Step = async ({ page, transaction, host, typed }) => {
  if (typed) return transaction
  if (!confirmsInDialog(page)) return { to: 'ask', view: 'confirm', transaction }
  const isMeant = await host.confirm({
    title: text('common.confirm'),
    description: text('common.confirmRecord'),
    positiveText: text('common.confirm'),
    negativeText: text('common.cancel'),
  })
  return isMeant ? transaction : refused()
}

/** The page's own question, right before the submit. */
export const question: Step = async ({ page, transaction, host }) => {
  const isMeant = await host.confirm({
    description: page.flow.confirmDialog.message ?? '',
    positiveText: text('common.yes'),
    negativeText: text('common.no'),
  })
  return isMeant ? transaction : refused()
}
