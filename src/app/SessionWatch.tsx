import { useCallback, useEffect, useRef } from 'react'
import type { ReactNode } from 'react'
import { AppState } from 'react-native'
import { useSelector } from 'react-redux'
import { watchIdleness } from '@/core/time/idleness'
import { quietly } from '@/core/log/quietly'
import { refreshPermissions } from '@/navigation/phone/permissions'
import { expireSession } from '@/navigation/session'
import { askServerTime, trueTime } from '@/network/serverTime'
import { ActivityView } from '@/platform/screen/activity'
import { BuildOptions } from '@/platform/app/build'
import { clearBadge } from '@/platform/device/push'
import { usePreference } from '@/store/preferences'
import { sessionTimeout } from '@/store/session'
import type { RootState } from '@/store/state'

/** Ends the session if the user does nothing for too long, also while the app is in the background. */
export function SessionWatch({ children }: { children: ReactNode }) {
  const isInside = usePreference('KEY_IsLogin')
  // Users who have to activate their account first aren't logged in, but the app has their data already.
  const isKnown = useSelector((state: RootState) => state.LoginConfigurationReducer.getUserAccountData !== null)
  const isWatched = isInside || isKnown
  const seconds = usePreference('KEY_Session_Timeout')
  const watch = useRef<ReturnType<typeof watchIdleness>>(undefined)

  useEffect(() => {
    if (!isWatched || !BuildOptions.withSession) return
    const started = watchIdleness(sessionTimeout(), () => void expireSession(), trueTime)
    watch.current = started
    return () => {
      started.stop()
      watch.current = undefined
    }
  }, [isWatched, seconds])

  useEffect(() => {
    const wake = () => {
      watch.current?.check()
      quietly('The badge stays', clearBadge())
      quietly('Permissions stay unknown', refreshPermissions())
    }
    wake()
    const comeBack = () => {
      wake()
      // A thief may have set the phone's clock back, to keep the session open.
      void askServerTime().then(() => watch.current?.check())
    }
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && comeBack())
    return () => subscription.remove()
  }, [])

  return <ActivityView onActivity={useCallback(() => watch.current?.touch(), [])}>{children}</ActivityView>
}
