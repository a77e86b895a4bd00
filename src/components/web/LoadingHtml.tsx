import { useState } from 'react'
import type { ComponentProps } from 'react'
import { ListLoader } from '../states/ListLoader'
import { HtmlViewer } from './HtmlViewer'

/** An `HtmlViewer` with a loader below it, so that the user can read the text while pictures load. */
export function LoadingHtml(props: Omit<ComponentProps<typeof HtmlViewer>, 'onLoadEnd'>) {
  const [isLoading, setLoading] = useState(true)
  return (
    <>
      <HtmlViewer {...props} onLoadEnd={() => setLoading(false)} />
      {isLoading && <ListLoader style={{ flexGrow: 0 }} />}
    </>
  )
}
