import { useImperativeHandle, useRef, useState } from 'react'
import type { Ref } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as SystemView } from 'react-native-webview'
import { originOf } from '@/core/text/links'
import { canFollow, leavesApp, openOutside } from './pageLinks'

export type WebViewHandle = {
  /** Goes back in the page's own history. Gives `false` if there is no earlier page. */
  goBack: () => boolean
  /** Calls the page's `handleNativeResponse`. If a page of another origin has replaced it, that page gets nothing. */
  send: (reply: object, origin: string) => void
}

export type WebViewProps = {
  /** The page's name for screen readers. */
  label: string
  /** One of the app's own pages, or the address of another one. */
  page: { html: string } | { address: string }
  /** Runs in a page of another site after it has loaded. Browsers don't allow it. */
  script?: string
  scrollEnabled?: boolean
  /** The user fills in forms there, so the site keeps its own origin and cookies. */
  isInteractive?: boolean
  /**
   * Called with what the page sends by `ReactNativeWebView.postMessage`, or by `parent.postMessage` in browsers, and
   * with its origin. Don't trust the text, since any page can send anything. Messages from frames in the page are
   * ignored.
   */
  onMessage?: (text: string, origin: string) => void
  /** Also called after a failure, when the page is empty. */
  onLoadEnd?: () => void
  /** Called if the page can't be loaded, or if its server fails. Browsers only report a missing network. */
  onFail?: () => void
  /** A page that doesn't exist on its server counts as failed, too. Otherwise, the site's own error page is shown. */
  isRequired?: boolean
  /** Its background is visible until the page has loaded. */
  style?: StyleProp<ViewStyle>
  ref?: Ref<WebViewHandle>
}

export function WebView(props: WebViewProps) {
  const { label, page, script, scrollEnabled, onMessage, onLoadEnd, onFail, isRequired, style, ref } = props
  const view = useRef<SystemView<object>>(null)
  const canGoBack = useRef(false)
  const isOwnPage = 'html' in page
  /**
   * The origins of all pages that the user has opened here. Each may be the current one, since a link to a file doesn't
   * replace the old page. Frames in pages don't count.
   */
  const [origins] = useState(() => new Set('address' in page ? [originOf(page.address)] : []))

  useImperativeHandle(ref, () => ({
    goBack() {
      if (canGoBack.current) view.current?.goBack()
      return canGoBack.current
    },
    send(reply, to) {
      const isThere = `location.origin === ${JSON.stringify(to)} && window.handleNativeResponse`
      view.current?.injectJavaScript(`if (${isThere}) handleNativeResponse(${JSON.stringify(reply)}); true`)
    },
  }))

  function mayLoad(address: string) {
    if (leavesApp(address, isOwnPage)) {
      openOutside(address)
      return false
    }
    origins.add(originOf(address))
    return canFollow(address, isOwnPage)
  }

  return (
    <View style={style}>
      <SystemView<object>
        ref={view}
        accessibilityLabel={label}
        source={isOwnPage ? { html: page.html, baseUrl: '' } : { uri: page.address }}
        originWhitelist={everyOrigin}
        // On Android, every page could read the phone's location without asking, once the app has the permission.
        geolocationEnabled={false}
        injectedJavaScript={script}
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        contentInsetAdjustmentBehavior="automatic"
        startInLoadingState
        renderLoading={nothing}
        renderError={nothing}
        onMessage={({ nativeEvent: { data, url } }) => {
          const origin = originOf(url)
          if (isOwnPage || (origin && origins.has(origin))) onMessage?.(data, origin)
        }}
        onLoadEnd={onLoadEnd}
        onError={onFail}
        onHttpError={({ nativeEvent }) => (isRequired || nativeEvent.statusCode >= 500) && onFail?.()}
        onNavigationStateChange={(state) => {
          canGoBack.current = state.canGoBack
          origins.add(originOf(state.url))
        }}
        // Frames in a page, such as a video, load inside it.
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => isTopFrame === false || mayLoad(url)}
        onOpenWindow={({ nativeEvent }) => leavesApp(nativeEvent.targetUrl, true) && openOutside(nativeEvent.targetUrl)}
        style={transparent}
      />
    </View>
  )
}

const everyOrigin = ['*']
const nothing = () => <View />
const transparent = { backgroundColor: 'transparent' } as const
