import { useEffect, useState } from 'react'
import { joinAppSession, leaveAppSession } from '@/banking/steps/appSession'
import { fetchAppToken } from '@/banking/steps/fetchAppToken'
import { useAsked } from '@/navigation/loading/useAsked'
import type { StepRow } from './stepRow'

/** Logs the app itself in, if the flow needs it. */
export function useAppLogin(needed: StepRow['needsAppToken']) {
  const [holder] = useState(() => ({}))
  useEffect(() => () => leaveAppSession(holder), [holder])
  return useAsked(needed && (needed === 'shared' ? () => joinAppSession(holder) : fetchAppToken))
}
