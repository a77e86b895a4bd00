import { useEffect, useMemo } from 'react'
import { fetchPicture } from '@/components/pictures/fetchPicture'
import { getValueUsingKey } from '@/core/values/paths'
import { readFlag, readRecord, readText } from '@/core/values/readers'
import { parseLocale } from '@/localisation/localised'
import { isInAppNotificationShow, isTextNotice, showNotice } from '@/navigation/notice'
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

/** Shows the bank's notice for all users, once after each login. */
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
    let isWanted = true
    const isLoaded = isTextNotice(notice) || fetchPicture(notice.image ?? '')
    const open = async () => {
      // Without its picture, the notice would be empty. The user may have opened another screen while it was loading.
      if ((await isLoaded) && isWanted) void showNotice(notice)
    }
    const clock = setTimeout(() => void open(), DELAY)
    return () => {
      isWanted = false
      clearTimeout(clock)
    }
  }, [isClear, wasShown, notice])
}
