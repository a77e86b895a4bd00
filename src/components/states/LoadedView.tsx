import type { ReactNode } from 'react'
import { judge } from '@/network/judge'
import type { ApiResponse } from '@/network/types'
import { CouldNotLoad } from './CouldNotLoad'
import { ListEmptyComponent } from './ListEmptyComponent'
import { ListLoader } from './ListLoader'

type Props = {
  status: 'loading' | 'ready' | 'failed'
  answer: ApiResponse | undefined
  onRetry: () => void
  /** The bank has answered, but with nothing to show. */
  isEmpty: boolean
  children: ReactNode
}

/** What the bank has answered, or what stands in its place: nobody is left with an empty page and no word. */
export function LoadedView({ status, answer, onRetry, isEmpty, children }: Props) {
  if (status === 'loading') return <ListLoader />
  if (status === 'failed') return <CouldNotLoad reason={judge(answer).alert?.message} onRetry={onRetry} />
  return isEmpty ? <ListEmptyComponent descriptions="" /> : children
}
