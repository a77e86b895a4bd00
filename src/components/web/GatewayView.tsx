import { StyleSheet, View } from 'react-native'
import { WebView } from '@/platform/views/webView'
import type { WebViewProps } from '@/platform/views/webView'
import { CouldNotLoad } from '../states/CouldNotLoad'
import { ListLoader } from '../states/ListLoader'
import { usePageLoad } from './usePageLoad'

type Props = {
  /** The page's name for screen readers. */
  label: string
  address: string
  onMessage: NonNullable<WebViewProps['onMessage']>
}

/** A page of another company, where the user pays. */
export function GatewayView({ label, address, onMessage }: Props) {
  const { state, events, reload } = usePageLoad()
  if (state === 'failed') return <CouldNotLoad onRetry={reload} />
  return (
    <View style={styles.fill}>
      <WebView {...events} label={label} page={{ address }} isInteractive onMessage={onMessage} style={styles.fill} />
      {state === 'loading' && <ListLoader style={styles.below} />}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** The loader is below the page, since the user needn't wait for the last picture to pay. */
  below: { flexGrow: 0 },
})
