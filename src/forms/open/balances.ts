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

/** Asked for just as wallet fields do, so that one answer serves all. */
const balances = { URL: ApiEndpoints.getBalance, method: 'POST' }

/** Offers the balance of a wallet as the amount, where nobody has given one. */
export function suggestBalance(engine: Engine, field: Field) {
  const findID = field.options.isGetFromBalanceReducer
  if (findID === undefined || field.values.user || !isEmpty(field.options.updatedValue)) return
  void engine.queryCached(
    ownCall(balances, (name) => lookupValueOf(engine.fields, name)),
    ({ answer, isAccepted }) => {
      const pouches = getValueUsingKey('data.balanceData', answer)
      const hasWallet = Array.isArray(pouches) && pouches.some((pouch) => isWallet(pouch, findID))
      if (!isAccepted || !hasWallet) return
      engine.fields.setValue(field, 'suggestion', {
        value: extractBalance({ walletResponse: answer, findID, currencySymbol: '' }),
      })
    },
  )
}

const isSelector = ({ type }: WalletSide) => type === '1'

/** The line under a wallet; "-" if the bank didn't say. */
function balanceOf(side: WalletSide, walletResponse: Pick<ApiResponse, 'data'> | undefined) {
  const { extrernalId: findID, isCurrency = true, balanceValue: balanceKey = '' } = side
  if (findID === undefined && !isSelector(side)) return undefined
  if (!isCurrency) return balanceKey
  const amount = readAmount(extractBalance({ walletResponse, findID, balanceKey, currencySymbol: '' }))
  return amount ? money(amount, { grouped: true, code: 'before' }) : '-'
}

/** Under a chosen wallet stands its own balance, whichever one the page names. */
export function shownBalance(side: WalletSide = {}) {
  const { selectedValue: wallet = {}, balance } = side
  if (isEmpty(wallet.pouchExternalId)) return balance
  return balanceOf({ ...side, extrernalId: asText(wallet.pouchExternalId) }, { data: { balanceData: [wallet] } })
}

/** Loads the lists of the selectors, and one answer with the balances of the other wallets. */
export function loadWallets(engine: Engine, field: Field) {
  const sideOf = (side: SideName) => field.options[side] ?? {}
  const show = (side: SideName, answer: ApiResponse | undefined) =>
    writeList(engine, { field, side }, { balance: balanceOf(sideOf(side), answer) })

  const named = sides.filter((name) => !isSelector(sideOf(name)))
  async function askForNamed() {
    if (named.length === 0) return
    function refresh() {
      named.forEach((side) => writeList(engine, { field, side }, { balance: undefined }))
      engine.holdSubmit(askForNamed())
    }
    const { isNewest, valueOf } = engine.lookups.start(field, 'values', { refresh })
    await engine.queryCached(ownCall(field.options.externalURL ?? {}, valueOf), ({ answer, isAccepted }) => {
      if (isNewest()) named.forEach((side) => show(side, isAccepted ? answer : undefined))
    })
  }
  void askForNamed()
  for (const side of sides.filter((name) => isSelector(sideOf(name)))) {
    const { externalURL: source, selectedValue: chosen } = sideOf(side)
    if (source?.URL === undefined) continue
    const listKey = source.listkey ?? source.listKey
    const holder = { field, side }
    const list = loadList(engine, holder, {
      call: (valueOf) => ownCall(source, valueOf),
      parse: (answer) => (listKey === undefined ? [] : parseListResponse(answer, { ...source, listKey })),
      use(answer) {
        show(side, answer)
        // It may have come by "Try Again", which is meant for both sides.
        if (answer) void askForNamed()
      },
    })
    if (isChosen(chosen)) engine.holdSubmit(list)
  }
}
