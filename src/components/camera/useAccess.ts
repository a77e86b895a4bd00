import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { text } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { ensurePermission } from '@/navigation/phone/permissions'
import { getEnv } from '@/platform/app/build'
import { readPermission } from '@/platform/device/permissions'
import { InSightContext } from '../layout/ViewFrame'

/** Whether the camera may be used, by who wants to know. */
const ways = {
  /** The phone asks once. Whoever has refused for good isn't sent to the settings unasked. */
  opening: async () => (await readPermission('Camera')) !== 'blocked' && ensurePermission('Camera'),
  /** Asks nothing: on Android each question brings the app back to the front, too. */
  comingBack: async () => (await readPermission('Camera')) === 'granted',
  button: () => ensurePermission('Camera'),
}

type Access = 'unknown' | 'granted' | 'refused' | 'missing' | 'drawn'

/**
 * Whether there is a camera for what is in front. It looks again when the app comes back to the front. `canBeDrawn` if a
 * drawing may stand in for it.
 */
export function useAccess(canBeDrawn: boolean) {
  const isInSight = use(InSightContext)
  const isInFront = useIsFocused() && isInSight
  const [access, setAccess] = useState<Access>('unknown')
  const looks = useRef(0)
  const isByButton = useRef(false)

  async function look(way: keyof typeof ways) {
    const own = ++looks.current
    isByButton.current = way === 'button'
    const isGranted = await ways[way]()
    if (own === looks.current) setAccess(isGranted ? 'granted' : 'refused')
  }
  const open = useEffectEvent(() => void look('opening'))
  const comeBack = useEffectEvent(() => {
    if (access === 'refused' || access === 'missing') void look('comingBack')
  })

  useEffect(() => {
    if (!isInFront) return
    open()
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && comeBack())
    return () => {
      subscription.remove()
      looks.current += 1
      setAccess('unknown')
    }
  }, [isInFront])

  return {
    access: isInFront ? access : 'unknown',
    retry: () => void look('button'),
    /** What shows only once the camera is started. */
    fail(why: 'refused' | 'missing') {
      // A browser refuses so late, and asks no second time.
      if (why === 'refused' && isByButton.current) showToast(text('permissions.reject.message'))
      // Whoever tries the app on a machine without a camera can go on. No real bank gets a drawing.
      setAccess(why === 'missing' && canBeDrawn && getEnv() === 'sandbox' ? 'drawn' : why)
    },
  }
}
