import { POINTS } from '@/core/money/amounts'
import { getValueUsingKey } from '@/core/values/paths'
import { readFlag, readList, readRecord, readText } from '@/core/values/readers'
import type { Read } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { isRecord } from '@/core/values/objects'
import { readFilter } from '@/forms/options/choiceOptions'
import { dynamicFilter } from '@/forms/page/dynamicFilter'
import { findText } from '@/localisation/strings'
import type { ApiResponse } from '@/network/types'
import { balanceOf } from '@/widgets/wallet/balance'

const filterRule = {
  enabled: readFlag,
  /** The path of a list in the answer that describes the wallets. */
  responseParam: readText,
  /** The path of a value in the wallet. That value is the key of the wallet's description. */
  checkKeyValueWith: readText,
  /** The wallet is visible if its description meets one of these conditions. */
  filter: readFilter,
}

const configuration = {
  /** Always "wallets". */
  component_type: readText,
  apiUrlNew: readText,
  /** The key of the balance in a wallet's record. */
  balanceParam: readText,
  currencySymbol: readText,
  showTotal: readRecord({ enabled: readFlag, label: readText }),
  filterBalanceData: readRecord(filterRule),
}
export type WalletConfiguration = Read<typeof configuration>
export const readWalletConfiguration = readRecord(configuration)

type Wallet = Readonly<Record<string, unknown>>

function isVisible(wallet: Wallet, answer: ApiResponse, { filterBalanceData }: WalletConfiguration) {
  const { enabled, responseParam, checkKeyValueWith, filter } = filterBalanceData ?? {}
  if (!enabled || !responseParam || !checkKeyValueWith) return true
  const name = readText(getValueUsingKey(checkKeyValueWith, wallet))
  const listed = getValueUsingKey(responseParam, answer)
  const descriptions = name && Array.isArray(listed) ? listed.map((one) => getValueUsingKey(name, one)) : []
  return dynamicFilter([descriptions.find((one) => !isEmpty(one)) ?? {}], filter).length > 0
}

type WalletRow = Readonly<{
  name: string
  /** Without the currency; undefined if it can't be read. */
  amount: string | undefined
  currency: string | undefined
  isTotal?: true
}>

/** The user's wallets as the bank has configured them, and their total if the bank has enabled it. */
export function walletRows(answer: ApiResponse, configuration: WalletConfiguration): readonly WalletRow[] {
  const { balanceParam = '', currencySymbol: currency, showTotal } = configuration
  const wallets = readList(readWallet)(getValueUsingKey('data.balanceData', answer)) ?? []
  const visible = wallets.filter((wallet) => isVisible(wallet, answer, configuration))
  const amountOf = (balanceData: readonly Wallet[], id?: string) =>
    balanceOf({ ...answer, data: { balanceData } }, id, balanceParam)

  const rows = visible.map((wallet) => {
    const id = readText(wallet.pouchExternalId)
    return {
      name: findText(`wallet.${id}`) ?? '',
      amount: amountOf([wallet], id),
      currency: id === POINTS ? undefined : currency,
    }
  })
  if (!showTotal?.enabled || wallets.length === 0) return rows
  const { label = '' } = showTotal
  return [...rows, { name: findText(label) ?? label, amount: amountOf(visible), currency, isTotal: true }]
}

const readWallet = (value: unknown): Wallet | undefined => (isRecord(value) ? value : undefined)
