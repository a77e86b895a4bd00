import type { ReactNode } from 'react'
import { CouldNotLoad } from './CouldNotLoad'
import { ListEmptyComponent } from './ListEmptyComponent'
import { ListLoader } from './ListLoader'

type Props = {
  status: 'loading' | 'ready' | 'failed'
  /** Why it failed, in the user's language. */
  reason?: string
  reload: () => void
  /** The bank has answered, but with nothing to show. */
  isEmpty: boolean
  children: ReactNode
}

/** Shows the bank's answer, or that it is loading, has failed or is empty. Its props are the result of `useLoaded`. */
export function LoadedView({ status, reason, reload, isEmpty, children }: Props) {
  if (status === 'loading') return <ListLoader />
  if (status === 'failed') return <CouldNotLoad reason={reason} onRetry={reload} />
  return isEmpty ? <ListEmptyComponent descriptions="" /> : children
}
