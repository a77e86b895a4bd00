import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { isObjectEmpty } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { validateResponse } from '@/navigation/session'
import { errorText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { cardBalance, cardView, readCard, readCardLayout } from './cardLayout'
import type { Card, CardLayout } from './cardLayout'

type CardState = Readonly<{ layout?: CardLayout; card?: Card; failure?: string }>
type Balance = Readonly<{ amount?: string; isLoading?: boolean; hasFailed?: boolean }>
type Run = ReturnType<typeof useRun>['run']

const requestOf = (product: string) => ({
  userIdentifier: AppCache.get('LOGINUSERNAME'),
  serviceId: product,
  productId: product,
})

const isAccepted = (answer: ApiResponse) => validateResponse(answer, { isList: true })

/** Loads the page's layout, which names the request for the card, and then the card. */
async function loadCard(run: Run, page_id: string): Promise<CardState | undefined> {
  const page = await run('GET_TAVCARD_DASHBOARD_CONFIGURATION', page_id)
  if (!page) return undefined
  if (!isAccepted(page)) return { failure: errorText(page) }
  const layout = readCardLayout(getValueUsingKey('data.layout_data', page))
  const { URL, method } = layout.cardFetchUrl ?? {}
  const fields = { methodType: method, methodName: URL }
  const answer = await run('GET_TAVCARD_DASHBOARD_RESPONSE', requestOf('TAVCARDLIST'), fields)
  if (!answer) return undefined
  return isAccepted(answer) ? { layout, card: readCard(answer.data) } : { layout, failure: errorText(answer) }
}

const hasCard = ({ layout, card }: CardState) => layout !== undefined && cardView(layout, card) === 'card'

/**
 * The user's card, the layout of its page, and its balance. They load again whenever the user returns to the page, since
 * a card may have been added. Meanwhile the old ones stay visible.
 */
export function useCard(page_id: string) {
  const { run } = useRun()
  const isFront = useIsFocused()
  const [loaded, setLoaded] = useState<CardState>({})
  const [balance, setBalance] = useState<Balance>({})

  async function loadBalance({ viewBalance: { enabled, balanceFetchUrl: { URL, method } = {} } = {} }: CardLayout) {
    if (!enabled) return
    setBalance(({ amount }) => ({ amount, isLoading: true }))
    const fields = { methodType: method, methodName: URL }
    const answer = await run('GET_TAVCARD_WALLETS', requestOf('CARD_BALANCE'), fields)
    if (!answer) return
    const found = isAccepted(answer) && { amount: cardBalance(answer.data) }
    // The answer is empty if the page configures no request for the balance.
    setBalance(({ amount }) => found || { amount, hasFailed: !isObjectEmpty(answer) })
  }
  function apply(found: CardState | undefined) {
    // A visible card stays if the bank refuses to send it again.
    if (!found || (found.failure !== undefined && hasCard(loaded))) return
    setLoaded(found)
    if (found.layout && hasCard(found)) void loadBalance(found.layout)
  }
  const applyLatest = useEffectEvent(apply)
  useEffect(() => {
    if (isFront) void loadCard(run, page_id).then((found) => applyLatest(found))
  }, [isFront, run, page_id])

  return {
    ...loaded,
    retry() {
      setLoaded({})
      void loadCard(run, page_id).then(apply)
    },
    balance,
    loadBalance,
  }
}
