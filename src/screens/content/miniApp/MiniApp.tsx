import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { ListLoader } from '@/components/states/ListLoader'
import { WebViewer } from '@/components/web/WebViewer'
import { originOf } from '@/core/text/links'
import { formatAddress } from '@/core/values/paths'
import { goBack } from '@/navigation/navigator'
import type { WebViewHandle } from '@/platform/views/webView'
import { useAccount } from '@/store/account'
import type { UserAccount } from '@/store/account'
import { usePreference } from '@/store/preferences'
import { isInside } from '@/store/session'
import { answerMiniApp } from './answerMiniApp'
import { seekPosition } from './seekPosition'

type Props = {
  /** The page's name for screen readers. */
  label: string
  /** The page's address, with paths into the user's account in braces. */
  template: string
  /** Shown if there is no web page at the address. */
  children: ReactNode
}

/** A web page that the bank has configured. It may ask who the user is, but only its servers can decrypt the answer. */
export function MiniApp({ template, children, ...rest }: Props) {
  const isLoggedIn = usePreference('KEY_IsLogin')
  const { account, status } = useAccount()
  if (isLoggedIn && status === 'loading') return <ListLoader />
  const user = isLoggedIn ? (account ?? {}) : undefined
  const address = formatAddress(template, { UserAccount: [user] })
  return originOf(address) ? <MiniAppPage {...rest} address={address} user={user} /> : children
}

type PageProps = { label: string; address: string; user: UserAccount | undefined }

function MiniAppPage({ label, user, ...rest }: PageProps) {
  // The first address stays, so that the page doesn't reload when the account does.
  const [address] = useState(rest.address)
  const [position] = useState(seekPosition)
  const navigation = useNavigation()
  const view = useRef<WebViewHandle>(null)
  const isMounted = useRef(false)
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])

  async function handleMessage(text: string, origin: string) {
    // A link in the mini app may have opened another website.
    if (origin !== originOf(address)) return
    const reply = await answerMiniApp(text, {
      origin,
      user,
      position,
      isOpen: () => isMounted.current && isInside() === !!user,
      isInFront: navigation.isFocused,
      close: goBack,
    })
    if (reply) view.current?.send(reply, origin)
  }
  return (
    <WebViewer
      ref={view}
      label={label}
      data={address}
      isInteractive
      onMessage={(...message) => void handleMessage(...message)}
    />
  )
}
