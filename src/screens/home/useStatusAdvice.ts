import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { ApiResponse } from '@/network/types'
import { showAlert } from '@/navigation/overlays/alerts'
import { openRoute } from '@/navigation/navigator'
import { leavesApp, openOutside } from '@/platform/views/pageLinks'
import { useAccount } from '@/store/account'
import { AppCache } from '@/store/preferences'
import { findAdvice } from './statusAdvice'

async function advise(answer: ApiResponse) {
  const rules = [AppCache.get('KEY_UPDATE_KYC_DIALOG'), AppCache.get('KEY_TEMP_ACCOUNT_DIALOG')]
  const { screens, dialog } = findAdvice(answer, rules)
  screens.forEach((screen) => openRoute(screen))
  if (!dialog) return
  const { message, positive, negative } = dialog
  const pressed = await showAlert({
    description: message,
    positiveText: positive.label,
    negativeText: negative.label,
  })
  const target = pressed && dialog[pressed].screenName
  if (!target) return
  if (leavesApp(target, false)) openOutside(target)
  else openRoute(target)
}

/** Tells the user what the state of the account asks for, once for each answer of the bank's about it. */
export function useStatusAdvice() {
  const { answer } = useAccount()
  const isFront = useIsFocused()
  const last = useRef<ApiResponse>(null)
  useEffect(() => {
    if (!isFront || !answer || answer === last.current) return
    last.current = answer
    void advise(answer)
  }, [isFront, answer])
}
