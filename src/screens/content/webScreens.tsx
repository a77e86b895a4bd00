import { SafeView } from '@/components/layout/SafeView'
import { ListEmptyComponent } from '@/components/states/ListEmptyComponent'
import { CustomToolbar } from '@/components/toolbar/CustomToolbar'
import { WebViewer } from '@/components/web/WebViewer'
import type { WebViewerProps } from '@/components/web/WebViewer'
import { originOf } from '@/core/text/links'
import { useParams } from '@/navigation/params'
import { pressBackButton } from '@/platform/app/backButton'
import { usePreference } from '@/store/preferences'

type Props = Pick<WebViewerProps, 'hasHistory' | 'script'> & {
  title: string | undefined
  address: string
  onBackPress?: () => void
}

function WebScreen({ title, address, onBackPress, ...rest }: Props) {
  const hasPage = originOf(address) !== ''
  return (
    <SafeView>
      <CustomToolbar title={title} isBack onBackPress={hasPage ? onBackPress : undefined} />
      {hasPage ? (
        <WebViewer {...rest} label={title ?? address} data={address} isInteractive />
      ) : (
        <ListEmptyComponent descriptions="" />
      )}
    </SafeView>
  )
}

/** A website in the user's language. The header's Back button first goes back within the website. */
export function WebviewScreen() {
  const { page_id = '', title } = useParams('WebviewScreen')
  const language = usePreference('KEY_Locale')
  return <WebScreen title={title} address={`${page_id}/${language}`} onBackPress={pressBackButton} />
}

/** Otherwise a long press on a message would select text, although the user wants to scroll. */
const withoutSelection = `document.body.style.webkitUserSelect = document.body.style.userSelect = 'none'; true`

/** A chat with the bank's support. */
export function HelpDeskScreen() {
  const { page_id = '', title } = useParams('HelpDeskScreen')
  return <WebScreen title={title} address={page_id} hasHistory={false} script={withoutSelection} />
}
