import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useText } from '../../localisation/strings'
import { WebView } from '../../platform/webView'
import type { WebViewProps } from '../../platform/webView'
import { ListLoader } from '../ListLoader'

type Props = {
  address: string
  onMessage: NonNullable<WebViewProps['onMessage']>
}

/** A page of another company, where the user pays. */
export function GatewayView({ address, onMessage }: Props) {
  const text = useText()
  const [isLoading, setLoading] = useState(true)
  return (
    <View style={styles.fill}>
      <WebView
        label={text('common.pleaseWait')}
        page={{ address }}
        isInteractive
        onMessage={onMessage}
        onLoadEnd={() => setLoading(false)}
        style={styles.fill}
      />
      {isLoading && <ListLoader style={StyleSheet.absoluteFill} />}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
