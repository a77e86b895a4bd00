import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { showAlert } from '@/navigation/overlays/alerts'
import { openRoute } from '@/navigation/navigator'
import { leavesApp, openOutside } from '@/platform/views/pageLinks'
import { useAccount } from '@/store/account'
import { AppCache } from '@/store/preferences'
import { findAdvice, findMet } from './statusAdvice'

async function showAdvice({ screens, dialog }: ReturnType<typeof findAdvice>) {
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

/**
 * Shows the bank's advice for the state of the account: once in a login, and again only if it has changed. The page that
 * it opens may load the account, too, and Back must lead home from there.
 */
export function useStatusAdvice() {
  const { answer } = useAccount()
  const isFront = useIsFocused()
  useEffect(() => {
    if (!isFront || !answer) return
    const rules = findMet(answer, [AppCache.get('KEY_UPDATE_KYC_DIALOG'), AppCache.get('KEY_TEMP_ACCOUNT_DIALOG')])
    const shown = JSON.stringify(rules)
    if (shown === AppCache.get('KEY_SHOWN_ADVICE')) return
    AppCache.set({ KEY_SHOWN_ADVICE: shown })
    void showAdvice(findAdvice(answer, rules))
  }, [isFront, answer])
}
