import { useCallback, useEffect, useRef } from 'react'
import type { ReactNode } from 'react'
import { AppState } from 'react-native'
import { watchIdleness } from '@/core/time/idleness'
import { quietly } from '@/core/log/quietly'
import { refreshPermissions } from '@/navigation/phone/permissions'
import { expireSession } from '@/navigation/session'
import { ActivityView } from '@/platform/screen/activity'
import { BuildOptions } from '@/platform/app/build'
import { clearBadge } from '@/platform/device/push'
import { usePreference } from '@/store/preferences'
import { sessionTimeout } from '@/store/session'

/** Ends a session that nobody has touched for too long, also while the app was not in front. */
export function SessionWatch({ children }: { children: ReactNode }) {
  const isInside = usePreference('KEY_IsLogin')
  const seconds = usePreference('KEY_Session_Timeout')
  const watch = useRef<ReturnType<typeof watchIdleness>>(undefined)

  useEffect(() => {
    if (!isInside || !BuildOptions.withSession) return
    const started = watchIdleness(sessionTimeout(), () => void expireSession())
    watch.current = started
    return () => {
      started.stop()
      watch.current = undefined
    }
  }, [isInside, seconds])

  useEffect(() => {
    const wake = () => {
      watch.current?.check()
      quietly('The badge stays', clearBadge())
      quietly('Permissions stay unknown', refreshPermissions())
    }
    wake()
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && wake())
    return () => subscription.remove()
  }, [])

  return <ActivityView onActivity={useCallback(() => watch.current?.touch(), [])}>{children}</ActivityView>
}
