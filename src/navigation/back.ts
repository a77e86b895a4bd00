import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { text } from '@/localisation/strings'
import { closeApp } from '@/platform/app/backButton'
import { closeSession, isInside } from '@/store/session'
import { confirm } from './overlays/alerts'
import { goBack, navigateReset } from './navigator'
import { DialogTypes } from './overlays/overlayKinds'
import { backOverOverlays } from './overlays/overlayStack'

/** Those of the screen in front, by the order in which their components were first drawn. */
const handlers = new Map<number, () => void>()
let drawn = 0

/**
 * Takes the phone's back button while the screen is in front and there is a handler. Of several, the innermost takes it.
 */
export function useBackPress(handler: (() => void) | undefined) {
  const isTaken = useIsFocused() && handler !== undefined
  const [place] = useState(() => ++drawn)
  const newest = useEffectEvent(() => handler?.())
  useEffect(() => {
    if (!isTaken) return
    handlers.set(place, () => newest())
    return () => void handlers.delete(place)
  }, [isTaken, place])
}

/** What the back button does on a screen that doesn't take it itself: one screen back, or the end of the app. */
export type BackRule = 'exit' | 'askToExit' | undefined

export async function pressBack(rule: BackRule) {
  if (backOverOverlays()) return
  const innermost = handlers.get(Math.max(...handlers.keys()))
  if (innermost) return innermost()
  if (!rule) return goBack()
  if (rule === 'exit') return closeApp()
  if (await askToExit()) closeOrRestartApp()
}

/**
 * Ends the login and closes the app. Only Android allows that, and may keep the app in the background. So the app also
 * goes back to its first screen: a user who is still here, or returns, must not be stuck on the last one.
 */
export function closeOrRestartApp() {
  if (isInside()) void closeSession()
  closeApp()
  navigateReset('SplashScreen')
}

const askToExit = () =>
  confirm({
    dialogType: DialogTypes.Logout,
    title: `${text('common.exit')}!`,
    description: text('common.exitMessage'),
    negativeText: text('common.cancel'),
  })
