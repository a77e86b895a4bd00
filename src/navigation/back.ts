import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { text } from '@/localisation/strings'
import { closeApp } from '@/platform/app/backButton'
import { closeSession, isInside } from '@/store/session'
import { confirm } from './overlays/alerts'
import { goBack, navigateReset } from './navigator'
import { DialogTypes } from './overlays/overlayKinds'
import { backOverOverlays } from './overlays/overlayStack'

/** The back handlers of the screen in front, by the order in which their components were first rendered. */
const handlers = new Map<number, () => void>()
let count = 0

/** Handles the phone's back button while the screen is in front. Of several handlers, the innermost one is called. */
export function useBackPress(handler: (() => void) | undefined) {
  const isTaken = useIsFocused() && handler !== undefined
  const [order] = useState(() => ++count)
  const newest = useEffectEvent(() => handler?.())
  useEffect(() => {
    if (!isTaken) return
    handlers.set(order, () => newest())
    return () => void handlers.delete(order)
  }, [isTaken, order])
}

/** What the back button does on a screen without a handler. Without a rule, it closes the screen. */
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
