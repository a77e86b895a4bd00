import type * as phone from './links'

/** Decodes "%26" and the like. Unlike `decodeURIComponent`, doesn't fail for a lone "%". */
const decode = (text: string) => new URLSearchParams(`text=${text.replace(/[&+]/g, encodeURIComponent)}`).get('text')

/** Everything after "?link=" in the page's address. */
export const startingLink: typeof phone.startingLink = async () => {
  const [, link] = /[?&]link=(.*)/.exec(location.search) ?? []
  return link && decode(link)
}

/** Removes the link from the page's address. Otherwise, a reload would open it again, even for the next user. */
export const forgetStartingLink: typeof phone.forgetStartingLink = () => {
  const { pathname, search } = location
  const rest = search.replace(/[?&]link=.*/, '')
  if (rest !== search) history.replaceState(history.state, '', pathname + rest)
}

/** Browsers open each link in a new page, so an open page never gets one. */
export const onLink: typeof phone.onLink = () => () => {}
