import { useRef } from 'react'
import { useBackPress } from '@/navigation/back'
import { goBack } from '@/navigation/navigator'
import { WebView } from '@/platform/views/webView'
import type { WebViewHandle, WebViewProps } from '@/platform/views/webView'
import { useTheme } from '../theme'

type Props = Omit<WebViewProps, 'page' | 'ref'> & {
  /** The page's address. */
  data: string
  isCardView?: boolean
  /** Whether the phone's back button goes through the page's own history before it leaves the screen. */
  hasHistory?: boolean
}

/** A web site inside the app. It fills the room that its parent has. */
export function WebViewer({ data, isCardView = false, hasHistory = true, style, ...rest }: Props) {
  const { inks } = useTheme()
  const view = useRef<WebViewHandle>(null)
  useBackPress(() => {
    if (!hasHistory || !view.current?.goBack()) goBack()
  })
  return (
    <WebView
      {...rest}
      ref={view}
      page={{ address: data }}
      style={[{ flex: 1, backgroundColor: isCardView ? inks.card : inks.page }, style]}
    />
  )
}
