import { use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import type { RefObject } from 'react'
import { View } from 'react-native'
import { CoveredContext } from '../screen/covered'
import { leavesApp, openOutside } from './pageLinks'
import type { WebViewProps } from './webView'

/**
 * Added to the head of the app's own pages: the object that phones give to every page, and a script that has the app
 * open links. `base` keeps links such as "#part" in the page; without it, the frame would load the app itself.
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

const sandboxRules = 'allow-scripts allow-popups'

/**
 * Browsers let a page in a frame take the focus at any time. A covered page could read the PIN of a payment that way.
 * Gives `true` if the page has tried. It is then removed, and loads again when it is in front.
 */
function useFocusTheft(frame: RefObject<HTMLIFrameElement | null>) {
  const isCovered = use(CoveredContext)
  const [isTheft, setTheft] = useState(false)
  useEffect(() => {
    if (!isCovered) return
    const look = ({ target }: FocusEvent) =>
      // During the event, the browser doesn't know the newly focused element yet.
      setTimeout(() => {
        if (!(target instanceof HTMLInputElement) || document.activeElement !== frame.current) return
        setTheft(true)
        target.focus()
      })
    addEventListener('focusout', look)
    return () => {
      removeEventListener('focusout', look)
      setTheft(false)
    }
  }, [frame, isCovered])
  return isTheft
}

/** The page is isolated: it can't read the app's data, or lead the browser to another address. */
export function WebView(props: WebViewProps) {
  const { label, page, isInteractive = false, scrollEnabled = true, onMessage, onLoadEnd, onFail, style, ref } = props
  const frame = useRef<HTMLIFrameElement>(null)
  const hasStolenFocus = useFocusTheft(frame)
  useImperativeHandle(ref, () => ({
    // The browser's own Back goes through the frame's history first.
    goBack: () => false,
    send: (reply, to) => frame.current?.contentWindow?.postMessage(reply, to),
  }))

  const listen = useEffectEvent(({ source, data, origin }: MessageEvent<unknown>) => {
    if (source !== frame.current?.contentWindow) return
    if (typeof data === 'string') return onMessage?.(data, origin)
    // Only the app's own pages may ask for this. Other sites open a window themselves when the user presses a link.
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
      {!hasStolenFocus && (
        <iframe
          // Another page gets a new frame. In the same frame, it would add an entry to the browser's history.
          key={'html' in page ? page.html : page.address}
          ref={frame}
          title={label}
          {...content}
          sandbox={isInteractive ? `${sandboxRules} allow-same-origin allow-forms` : sandboxRules}
          scrolling={scrollEnabled ? undefined : 'no'}
          onLoad={() => ('address' in page && !navigator.onLine ? onFail?.() : onLoadEnd?.())}
          style={{ flex: 1, width: '100%', minHeight: 0, border: 0 }}
        />
      )}
    </View>
  )
}
