import { htmlWords } from '@/core/text/html'
import { parseArray } from '@/core/values/objects'
import { readAny, readData, readRecord, readText, readTrue } from '@/core/values/readers'
import { inLanguage } from '@/localisation/localised'
import type { ApiResponse } from '@/network/types'

const readPage = readRecord({ locale: readData, isWebView: readAny, isFullScreen: readTrue })
const readEntry = readRecord({ title: readText, content: readText, webViewUrl: readText })

/** An empty page may still contain tags, which the bank's editor leaves. */
const isBlank = (html: string) => !/<(img|svg|video|iframe|script)\b/i.test(html) && !htmlWords(html).trim()

/** A page of the bank's, in the user's language. */
export function pageIn(answer: ApiResponse | undefined) {
  const { locale = null, isWebView, isFullScreen = false } = readPage(parseArray(answer?.data)[0]) ?? {}
  const { title = '', content = '', webViewUrl = '' } = readEntry(inLanguage({ locale })) ?? {}
  // The bank writes 1, "1" or true.
  return {
    title,
    content: isBlank(content) ? '' : content,
    isFullScreen,
    address: Number(isWebView) === 1 ? webViewUrl : '',
  }
}
