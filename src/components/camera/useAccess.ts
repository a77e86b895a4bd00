import { useIsFocused } from '@react-navigation/native'
import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { text } from '@/localisation/strings'
import { showToast } from '@/navigation/overlays/toast'
import { ensurePermission } from '@/navigation/phone/permissions'
import { getEnv } from '@/platform/app/build'
import { readPermission } from '@/platform/device/permissions'
import { VisibleContext } from '../layout/ViewFrame'

/** Whether the app may use the camera. The way to check it depends on the reason. */
const ways = {
  /** The phone asks the user once. After a final refusal, this doesn't open the phone's settings by itself. */
  opening: async () => (await readPermission('Camera')) !== 'blocked' && ensurePermission('Camera'),
  /** Doesn't ask, since on Android, the permission dialog also brings the app back to the front. */
  comingBack: async () => (await readPermission('Camera')) === 'granted',
  button: () => ensurePermission('Camera'),
}

type Access = 'unknown' | 'granted' | 'refused' | 'missing' | 'drawn'

/**
 * Whether the visible view can use the camera. Checks again when the app comes back to the front. With `canBeDrawn`, a
 * drawing may replace a missing camera.
 */
export function useAccess(canBeDrawn: boolean) {
  const isVisible = use(VisibleContext)
  const isInFront = useIsFocused() && isVisible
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
    /** For errors that appear only when the camera starts. */
    fail(why: 'refused' | 'missing') {
      // Browsers refuse only now, and don't ask the user a second time.
      if (why === 'refused' && isByButton.current) showToast(text('permissions.reject.message'))
      // In the sandbox, users without a camera can go on with a drawing. A real bank never gets one.
      setAccess(why === 'missing' && canBeDrawn && getEnv() === 'sandbox' ? 'drawn' : why)
    },
  }
}
