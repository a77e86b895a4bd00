import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { wordsOf } from '@/localisation/localised'
import { text } from '@/localisation/strings'
import type { TranslationKey } from '@/localisation/strings'
import { moneyText } from '@/store/bindings'

type Line = Readonly<{
  label: TranslationKey
  /** Leads to the value in the `data` of the bank's answer to a new payment, and in the record of a past one. */
  path: string
  isAmount?: true
  /** The bank's page lists it on the receipt of a new payment. */
  isPastOnly?: true
}>

/** To add a line to the receipts of new and past payments, add a row here. Without a value, the line is left out. */
const lines: readonly Line[] = [{ label: 'service.cashback', path: 'cashback', isAmount: true, isPastOnly: true }]

/** The lines that the app itself adds to a receipt, after those of the bank's page. */
export const appLines = (payment: unknown, kind: 'new' | 'past') =>
  lines.flatMap(({ label, path, isAmount, isPastOnly }) => {
    const value = getValueUsingKey(path, payment)
    if (isEmpty(value) || (isPastOnly && kind === 'new')) return []
    return {
      label: text(label),
      value: isAmount ? moneyText(value, { grouped: true, code: 'before' }) : wordsOf(value),
    }
  })
