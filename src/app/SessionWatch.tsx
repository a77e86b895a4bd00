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

/** Ends a session that nobody has touched for too long, also while the app was not in front. */
export function SessionWatch({ children }: { children: ReactNode }) {
  const isInside = usePreference('KEY_IsLogin')
  // Whoever has to activate their account first is known by then, too.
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
      // Whoever has found the phone may have set its clock back.
      void askServerTime().then(() => watch.current?.check())
    }
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && comeBack())
    return () => subscription.remove()
  }, [])

  return <ActivityView onActivity={useCallback(() => watch.current?.touch(), [])}>{children}</ActivityView>
}
