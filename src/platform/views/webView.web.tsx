import { use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import type { RefObject } from 'react'
import { View } from 'react-native'
import { CoveredContext } from '../screen/covered'
import { leavesApp, openOutside } from './pageLinks'
import type { WebViewProps } from './webView'

/**
 * For the head of our own pages: the object that phones give to every page, and links that ask the app. The base keeps
 * "#part" in the page; without it, the frame would load the app itself.
 */
const bridge = `<base href="about:srcdoc"><script>
window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(String(text), '*') }
addEventListener('click', (event) => {
  const link = event.target.closest('a[href]')
  if (!link || event.defaultPrevented || link.protocol === 'about:') return
  event.preventDefault()
  parent.postMessage({ link: link.href }, '*')
})
</script>`

const apart = 'allow-scripts allow-popups'

/**
 * Browsers let a page take the keyboard at any time, also while it is covered: under a payment it would read the PIN. Tells
 * whether it has tried. Then it goes, and begins anew once it is in front again.
 */
function useThief(frame: RefObject<HTMLIFrameElement | null>) {
  const isCovered = use(CoveredContext)
  const [isThief, setThief] = useState(false)
  useEffect(() => {
    if (!isCovered) return
    const look = ({ target }: FocusEvent) =>
      // Only then does the browser say what has the focus instead.
      setTimeout(() => {
        if (!(target instanceof HTMLInputElement) || document.activeElement !== frame.current) return
        setThief(true)
        target.focus()
      })
    addEventListener('focusout', look)
    return () => {
      removeEventListener('focusout', look)
      setThief(false)
    }
  }, [frame, isCovered])
  return isThief
}

/** The page runs apart from the app: it reads nothing of the app's, and can't send the browser elsewhere. */
export function WebView(props: WebViewProps) {
  const { label, page, isInteractive = false, scrollEnabled = true, onMessage, onLoadEnd, onFail, style, ref } = props
  const frame = useRef<HTMLIFrameElement>(null)
  const isThief = useThief(frame)
  useImperativeHandle(ref, () => ({
    // The browser's own Back goes through the frame's history first.
    goBack: () => false,
    send: (reply, to) => frame.current?.contentWindow?.postMessage(reply, to),
  }))

  const listen = useEffectEvent(({ source, data, origin }: MessageEvent<unknown>) => {
    if (source !== frame.current?.contentWindow) return
    if (typeof data === 'string') return onMessage?.(data, origin)
    // Windows of other people's pages come by a press on those alone.
    if (!('html' in page)) return
    const { link } = Object(data) as { link?: unknown }
    if (typeof link === 'string' && leavesApp(link, true)) openOutside(link)
  })
  useEffect(() => {
    const take = (event: MessageEvent) => listen(event)
    addEventListener('message', take)
    return () => removeEventListener('message', take)
  }, [])

  const content = 'html' in page ? { srcDoc: page.html.replace('<head>', `<head>${bridge}`) } : { src: page.address }
  return (
    <View style={style}>
      {!isThief && (
        <iframe
          // Another page gets another frame: in the same one it would be a step for the browser's Back.
          key={'html' in page ? page.html : page.address}
          ref={frame}
          title={label}
          {...content}
          sandbox={isInteractive ? `${apart} allow-same-origin allow-forms` : apart}
          scrolling={scrollEnabled ? undefined : 'no'}
          onLoad={'address' in page && !navigator.onLine ? onFail : onLoadEnd}
          style={{ flex: 1, width: '100%', minHeight: 0, border: 0 }}
        />
      )}
    </View>
  )
}
