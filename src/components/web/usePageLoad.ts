import { useState } from 'react'
import type { WebViewProps } from '@/platform/views/webView'

/** How far a web page has come, and what its view has to tell for that. */
export function usePageLoad() {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const events: Pick<WebViewProps, 'onLoadEnd' | 'onFail'> = {
    // A page that has failed ends its loading, too.
    onLoadEnd: () => setState((now) => (now === 'failed' ? now : 'loaded')),
    onFail: () => setState('failed'),
  }
  return { state, events, reload: () => setState('loading') }
}
