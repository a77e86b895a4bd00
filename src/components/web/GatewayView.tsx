import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { WebView } from '@/platform/views/webView'
import type { WebViewProps } from '@/platform/views/webView'
import { ListLoader } from '../states/ListLoader'

type Props = {
  /** What a screen reader calls it. */
  label: string
  address: string
  onMessage: NonNullable<WebViewProps['onMessage']>
}

/** A page of another company, where the user pays. */
export function GatewayView({ label, address, onMessage }: Props) {
  const [isLoading, setLoading] = useState(true)
  return (
    <View style={styles.fill}>
      <WebView
        label={label}
        page={{ address }}
        isInteractive
        onMessage={onMessage}
        onLoadEnd={() => setLoading(false)}
        style={styles.fill}
      />
      {isLoading && <ListLoader style={styles.below} />}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** Whoever pays need not wait for the last picture. */
  below: { flexGrow: 0 },
})
