import { useEffect, useState } from 'react'
import { joinAppSession, leaveAppSession } from '@/banking/steps/appSession'
import { fetchAppToken } from '@/banking/steps/fetchAppToken'
import { useAsked } from '@/navigation/loading/useAsked'
import type { StepRow } from './stepRow'

/** The app's own login, as far as a flow needs it. */
export function useAppLogin(needed: StepRow['needsAppToken']) {
  const [holder] = useState(() => ({}))
  useEffect(() => () => leaveAppSession(holder), [holder])
  return useAsked(needed && (needed === 'shared' ? () => joinAppSession(holder) : fetchAppToken))
}
