import { useState } from 'react'
import type { WebViewProps } from '@/platform/views/webView'

/** The loading state of a web page, and the events of its view that change it. */
export function usePageLoad() {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const events: Pick<WebViewProps, 'onLoadEnd' | 'onFail'> = {
    // `onLoadEnd` is called after a failure, too.
    onLoadEnd: () => setState((now) => (now === 'failed' ? now : 'loaded')),
    onFail: () => setState('failed'),
  }
  return { state, events, reload: () => setState('loading') }
}
