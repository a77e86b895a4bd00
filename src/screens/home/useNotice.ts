import { useEffect, useMemo } from 'react'
import { getValueUsingKey } from '@/core/values/paths'
import { readFlag, readRecord, readText } from '@/core/values/readers'
import { parseLocale } from '@/localisation/localised'
import { showNotice } from '@/navigation/notice'
import { isInAppNotificationShow } from '@/store/bindings'
import { usePreference } from '@/store/preferences'
import { useSiteSettings } from '@/store/siteSettings'
import { useIsClear } from './useIsClear'

/** In milliseconds. */
const DELAY = 2000

const readNotice = readRecord({
  /** How often it may be shown. */
  occurance: readText,
  contentType: readText,
  title: readText,
  content: readText,
  image: readText,
  redirect: readRecord({ enabled: readFlag, screenName: readText }),
})

/** Shows what the bank wants everybody to know, once after each login. */
export function useNotice() {
  const { answer } = useSiteSettings()
  const isClear = useIsClear()
  const wasShown = usePreference('KEY_IS_INAPP_SHOWN')
  const notice = useMemo(
    () => readNotice(parseLocale(getValueUsingKey('data.app_notification.layout_data.notification', answer))),
    [answer],
  )
  useEffect(() => {
    if (!isClear || wasShown || !notice || !isInAppNotificationShow(notice.occurance)) return
    const clock = setTimeout(() => void showNotice(notice), DELAY)
    return () => clearTimeout(clock)
  }, [isClear, wasShown, notice])
}
