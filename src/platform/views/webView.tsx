import { useImperativeHandle, useRef, useState } from 'react'
import type { Ref } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView as SystemView } from 'react-native-webview'
import { originOf } from '@/core/text/links'
import { canFollow, leavesApp, openOutside } from './pageLinks'

export type WebViewHandle = {
  /** One page back in the page's own history. Tells whether there was one. */
  goBack: () => boolean
  /** Calls the page's `handleNativeResponse`. A page of another origin, which may have taken its place, gets nothing. */
  send: (reply: object, origin: string) => void
}

export type WebViewProps = {
  /** What a screen reader calls the page. */
  label: string
  /** A page that the app wrote, or the address of one. */
  page: { html: string } | { address: string }
  /** Runs in a page of another site once it has loaded. Browsers don't allow it. */
  script?: string
  scrollEnabled?: boolean
  /** People fill in forms there, so the site keeps its own origin and cookies. */
  isInteractive?: boolean
  /**
   * What the page says by `ReactNativeWebView.postMessage`, in browsers by `parent.postMessage`, and its origin. Any
   * page may say anything. Frames of others in it aren't heard.
   */
  onMessage?: (text: string, origin: string) => void
  /** Also after a failure, which leaves the page empty. */
  onLoadEnd?: () => void
  /** The page has not come, or its server is out of order. Browsers tell only of a missing network. */
  onFail?: () => void
  /** Whether a page that its server doesn't have has failed, too. Else its site says so itself, in its own look. */
  isRequired?: boolean
  /** Its background shows until the page does. */
  style?: StyleProp<ViewStyle>
  ref?: Ref<WebViewHandle>
}

export function WebView(props: WebViewProps) {
  const { label, page, script, scrollEnabled, onMessage, onLoadEnd, onFail, isRequired, style, ref } = props
  const view = useRef<SystemView<object>>(null)
  const canGoBack = useRef(false)
  const isOwnPage = 'html' in page
  /**
   * The origins of all pages that the user was led to, any of which may be the present one: a link to a file leaves the old
   * page in place. Frames inside of pages don't count.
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
        // On Android every page would learn where the phone is, unasked, once the app itself may know.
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
        // What a page embeds, such as a film, stays in it.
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
