import { useRef } from 'react'
import type { RefObject } from 'react'
import { StyleSheet } from 'react-native'
import { useBackPress } from '@/navigation/back'
import { goBack } from '@/navigation/navigator'
import { WebView } from '@/platform/views/webView'
import type { WebViewHandle, WebViewProps } from '@/platform/views/webView'
import { KeyboardAvoidingView } from '../layout/KeyboardAvoidingView'
import { CouldNotLoad } from '../states/CouldNotLoad'
import { ListLoader } from '../states/ListLoader'
import { useTheme } from '../theme'
import { usePageLoad } from './usePageLoad'

export type WebViewerProps = Omit<WebViewProps, 'page' | 'ref' | 'onLoadEnd' | 'onFail'> & {
  /** The page's address. */
  data: string
  isCardView?: boolean
  /** Whether the phone's back button goes through the page's own history before it leaves the screen. */
  hasHistory?: boolean
  ref?: RefObject<WebViewHandle | null>
}

/** A website inside the app. It fills its parent, and shows a message if it can't be loaded. */
export function WebViewer({ data, isCardView = false, hasHistory = true, style, ref, ...rest }: WebViewerProps) {
  const { uiColors } = useTheme()
  const background = { backgroundColor: isCardView ? uiColors.card : uiColors.background }
  const own = useRef<WebViewHandle>(null)
  const view = ref ?? own
  const { state, events, reload } = usePageLoad()
  useBackPress(() => {
    if (!hasHistory || !view.current?.goBack()) goBack()
  })
  if (state === 'failed') return <CouldNotLoad onRetry={reload} />
  return (
    <KeyboardAvoidingView style={style}>
      <WebView {...rest} {...events} ref={view} page={{ address: data }} style={[styles.fill, background]} />
      {/* Below the page, so that the user can read the text while pictures load. */}
      {state === 'loading' && <ListLoader style={styles.below} />}
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  below: { flexGrow: 0 },
})
