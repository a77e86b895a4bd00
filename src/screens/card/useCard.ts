import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { validateResponse } from '@/navigation/session'
import { errorText } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { AppCache } from '@/store/preferences'
import { useRun } from '@/store/run'
import { cardBalance, cardView, readCard, readCardLayout } from './cardLayout'
import type { Card, CardLayout } from './cardLayout'

type Known = Readonly<{ layout?: CardLayout; card?: Card; failure?: string }>
type Balance = Readonly<{ amount?: string; isLoading?: boolean; hasFailed?: boolean }>
type Run = ReturnType<typeof useRun>['run']

const requestOf = (product: string) => ({
  userIdentifier: AppCache.get('LOGINUSERNAME'),
  serviceId: product,
  productId: product,
})

const isAccepted = (answer: ApiResponse) => validateResponse(answer, { isList: true })

/** The page says where the bank has the card. */
async function findCard(run: Run, page_id: string): Promise<Known | undefined> {
  const page = await run('GET_TAVCARD_DASHBOARD_CONFIGURATION', page_id)
  if (!page) return undefined
  if (!isAccepted(page)) return { failure: errorText(page) }
  const layout = readCardLayout(getValueUsingKey('data.layout_data', page))
  const { URL, method } = layout.cardFetchUrl ?? {}
  const fields = { methodType: method, methodName: URL }
  const answer = await run('GET_TAVCARD_DASHBOARD_RESPONSE', requestOf('TAVCARDLIST'), fields)
  if (!answer) return undefined
  return isAccepted(answer) ? { layout, card: readCard(answer.data) } : { failure: errorText(answer) }
}

const hasCard = ({ layout, card }: Known) => layout !== undefined && cardView(layout, card) === 'card'

/**
 * The user's card, the page that describes it, and its balance. They are asked for anew whenever that page comes to the
 * front, where a card may just have been added. What is known stays in sight meanwhile.
 */
export function useCard(page_id: string) {
  const { run } = useRun()
  const isFront = useIsFocused()
  const [known, setKnown] = useState<Known>({})
  const [balance, setBalance] = useState<Balance>({})

  async function loadBalance({ viewBalance: { enabled, balanceFetchUrl: { URL, method } = {} } = {} }: CardLayout) {
    if (!enabled) return
    setBalance(({ amount }) => ({ amount, isLoading: true }))
    const fields = { methodType: method, methodName: URL }
    const answer = await run('GET_TAVCARD_WALLETS', requestOf('CARD_BALANCE'), fields)
    if (!answer) return
    const found = isAccepted(answer) && { amount: cardBalance(answer.data) }
    setBalance(({ amount }) => found || { amount, hasFailed: true })
  }
  function take(found: Known | undefined) {
    // A card that is in sight outlives a refusal.
    if (!found || (found.failure !== undefined && hasCard(known))) return
    setKnown(found)
    if (found.layout && hasCard(found)) void loadBalance(found.layout)
  }
  const takeNow = useEffectEvent(take)
  useEffect(() => {
    if (isFront) void findCard(run, page_id).then((found) => takeNow(found))
  }, [isFront, run, page_id])

  return {
    ...known,
    retry() {
      setKnown({})
      void findCard(run, page_id).then(take)
    },
    balance,
    loadBalance,
  }
}
