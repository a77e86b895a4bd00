import { isWallet } from '@/core/money/amounts'
import { asText } from '@/core/values/convert'
import { getValueUsingKey } from '@/core/values/paths'
import { isEmpty } from '@/core/values/validators'
import { ApiEndpoints } from '@/network/endpoints'
import type { ApiResponse } from '@/network/types'
import { extractBalance, money, readAmount } from '@/store/bindings'
import type { Engine } from './engine'
import type { Field } from './field'
import { ownCall } from '../request/listCalls'
import { sides, writeList } from './listOwner'
import { loadList } from './lists'
import { isChosen } from '../page/choices'
import { parseListResponse } from '../page/parseListResponse'
import { lookupValueOf } from './requestValues'
import type { SideName, WalletSide } from '../page/types'

/** The same call as that of wallet fields, so that they share one cached answer. */
const balances = { URL: ApiEndpoints.getBalance, method: 'POST' }

/** Suggests the balance of a wallet as the amount, if the field is empty. */
export function suggestBalance(engine: Engine, field: Field) {
  const findID = field.options.isGetFromBalanceReducer
  if (findID === undefined || field.values.user || !isEmpty(field.options.updatedValue)) return
  void engine.queryCached(
    ownCall(balances, (name) => lookupValueOf(engine.fields, name)),
    ({ answer, isAccepted }) => {
      const wallets = getValueUsingKey('data.balanceData', answer)
      const hasWallet = Array.isArray(wallets) && wallets.some((wallet) => isWallet(wallet, findID))
      if (!isAccepted || !hasWallet) return
      engine.fields.setValue(field, 'suggestion', {
        value: extractBalance({ walletResponse: answer, findID, currencySymbol: '' }),
      })
    },
  )
}

const isSelector = ({ type }: WalletSide) => type === '1'

/** The line under a wallet: its balance, or "-" if the bank hasn't sent it, or the wallet has still to be chosen. */
function balanceOf(side: WalletSide, walletResponse: Pick<ApiResponse, 'data'> | undefined) {
  const { extrernalId: findID, isCurrency = true, balanceValue: balanceKey = '' } = side
  if (findID === undefined && !isSelector(side)) return undefined
  if (!isCurrency) return balanceKey
  if (findID === undefined) return '-'
  const amount = readAmount(extractBalance({ walletResponse, findID, balanceKey, currencySymbol: '' }))
  return amount ? money(amount, { grouped: true, code: 'before' }) : '-'
}

/** The balance of the chosen wallet, or else of the one that the page names. */
export function shownBalance(side: WalletSide = {}) {
  const { selectedValue: wallet = {}, balance } = side
  if (isEmpty(wallet.pouchExternalId)) return balance
  return balanceOf({ ...side, extrernalId: asText(wallet.pouchExternalId) }, { data: { balanceData: [wallet] } })
}

/** Loads the lists of wallets to choose from, and the balances of those that the page names. */
export function loadWallets(engine: Engine, field: Field) {
  const sideOf = (side: SideName) => field.options[side] ?? {}
  const show = (side: SideName, answer: ApiResponse | undefined) =>
    writeList(engine, { field, side }, { balance: balanceOf(sideOf(side), answer) })

  const named = sides.filter((name) => !isSelector(sideOf(name)))
  async function loadNamed() {
    if (named.length === 0) return
    function refresh() {
      named.forEach((side) => writeList(engine, { field, side }, { balance: undefined }))
      engine.holdSubmit(loadNamed())
    }
    const { isNewest, valueOf } = engine.lookups.start(field, 'values', { refresh })
    await engine.queryCached(ownCall(field.options.externalURL ?? {}, valueOf), ({ answer, isAccepted }) => {
      if (isNewest()) named.forEach((side) => show(side, isAccepted ? answer : undefined))
    })
  }
  void loadNamed()
  for (const side of sides.filter((name) => isSelector(sideOf(name)))) {
    const { externalURL: source, selectedValue: chosen } = sideOf(side)
    if (source?.URL === undefined) continue
    const listKey = source.listkey ?? source.listKey
    const list = loadList(
      engine,
      { field, side },
      {
        call: (valueOf) => ownCall(source, valueOf),
        parse: (answer) => (listKey === undefined ? [] : parseListResponse(answer, { ...source, listKey })),
        use(answer) {
          show(side, answer)
          // "Try Again" on one side also loads the other one.
          if (answer) void loadNamed()
        },
      },
    )
    if (isChosen(chosen)) engine.holdSubmit(list)
  }
}
