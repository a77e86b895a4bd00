import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { ApiResponse } from '@/network/types'
import { showAlert } from '@/navigation/overlays/alerts'
import { openRoute } from '@/navigation/navigator'
import { leavesApp, openOutside } from '@/platform/views/pageLinks'
import { useAccount } from '@/store/account'
import { AppCache } from '@/store/preferences'
import { findAdvice } from './statusAdvice'

async function showAdvice(answer: ApiResponse) {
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

/** Shows the bank's advice for the state of the account, once after each time that the account has loaded. */
export function useStatusAdvice() {
  const { answer } = useAccount()
  const isFront = useIsFocused()
  const last = useRef<ApiResponse>(null)
  useEffect(() => {
    if (!isFront || !answer || answer === last.current) return
    last.current = answer
    void showAdvice(answer)
  }, [isFront, answer])
}
