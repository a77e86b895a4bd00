import type { SvgKey } from '@/assets/svgs'
import { Configuration, flavourRow, UserCategoryType } from '@/core/constants'
import type { TranslationKey } from '@/localisation/strings'

export type MoneyWay = Readonly<{
  label: TranslationKey
  icon: SvgKey
  /** Without a page, the user reads that this isn't available yet. */
  page_id?: string
}>

const cashIn: MoneyWay = {
  label: 'service.cashInThroughBank',
  icon: 'moon-bank-cash-in-compound-path',
  page_id: Configuration.CashInThroughAgent,
}
const cashOut: MoneyWay = { label: 'service.cashOutBank', icon: 'moon-bank-cash-out-compound-path' }
const toAgent: MoneyWay = {
  label: 'service.agentToAgentTrn',
  icon: 'moon-bank-cash-out-compound-path',
  page_id: Configuration.A2ATransfer,
}
const toUser: MoneyWay = {
  label: 'service.P2PTrnsfer',
  icon: 'moon-p2nr-transfer',
  page_id: Configuration.P2PTransfer,
}
const toUnregistered: MoneyWay = {
  label: 'service.P2PUnregisterTransfer',
  icon: 'moon-p2nr-transfer',
  page_id: Configuration.P2PUnRegisterTransfer,
}

const { SA_CATEGORY, CHAINSTORE_SA_CATEGORY, MINIFARLO_SA_CATEGORY } = UserCategoryType
const superAgents: readonly string[] = [SA_CATEGORY, CHAINSTORE_SA_CATEGORY, MINIFARLO_SA_CATEGORY]

/** How money can be sent in an app of this flavour. Agents differ by their category, and the staff's app sends none. */
export function waysToSend(flavour: string, category: string): readonly MoneyWay[] {
  const { family } = flavourRow(flavour)
  if (family === 'Customer') return [toUser, toUnregistered]
  if (family !== 'Agent') return []
  return superAgents.includes(category) ? [toAgent, cashIn] : [cashIn, cashOut]
}

export const waysToLoad: readonly MoneyWay[] = [
  { label: 'loadMoney.linkedbankaccounts', icon: 'moon-bank-compound-path' },
  { label: 'loadMoney.otherwallet', icon: 'moon-wallet-compound-path' },
]
