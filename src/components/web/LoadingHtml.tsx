import { useState } from 'react'
import type { ComponentProps } from 'react'
import { ListLoader } from '../states/ListLoader'
import { HtmlViewer } from './HtmlViewer'

/** An `HtmlViewer` that says below itself that it is waiting. Pictures on their way hide no text that has come. */
export function LoadingHtml(props: Omit<ComponentProps<typeof HtmlViewer>, 'onLoadEnd'>) {
  const [isLoading, setLoading] = useState(true)
  return (
    <>
      <HtmlViewer {...props} onLoadEnd={() => setLoading(false)} />
      {isLoading && <ListLoader style={{ flexGrow: 0 }} />}
    </>
  )
}
