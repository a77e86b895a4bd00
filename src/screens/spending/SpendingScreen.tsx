import { useMemo } from 'react'
import { SafeView } from '@/components/layout/SafeView'
import { CouldNotLoad } from '@/components/states/CouldNotLoad'
import { ListLoader } from '@/components/states/ListLoader'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { getTitle } from '@/localisation/localised'
import { useLoaded } from '@/navigation/loading/useLoaded'
import { readSpending } from './configuration'
import { Spendings } from './Spendings'

/** How much the user has spent on which services. */
export function SpendingScreen() {
  const { status, answer, reason, reload } = useLoaded('GET_SPENDING_CONFIGURATION')
  const page = useMemo(() => (status === 'ready' ? readSpending(answer?.data) : undefined), [status, answer])
  return (
    <SafeView>
      <CustomToolbar title={getTitle(page?.title)} showsKnownTitle isBack />
      {page ? (
        <Spendings page={page} />
      ) : status === 'loading' ? (
        <ListLoader />
      ) : (
        <CouldNotLoad reason={reason} onRetry={reload} />
      )}
    </SafeView>
  )
}
