import type * as phone from './links'

/** Decodes "%26" and the like. Unlike `decodeURIComponent`, doesn't fail for a lone "%". */
const decode = (text: string) => new URLSearchParams(`text=${text.replace(/[&+]/g, encodeURIComponent)}`).get('text')

/** All that follows "?link=" in the page's address. */
export const startingLink: typeof phone.startingLink = async () => {
  const [, link] = /[?&]link=(.*)/.exec(location.search) ?? []
  return link && decode(link)
}

/** The address stands through a reload, also for the next user. */
export const forgetStartingLink: typeof phone.forgetStartingLink = () => {
  const { pathname, search } = location
  const rest = search.replace(/[?&]link=.*/, '')
  if (rest !== search) history.replaceState(history.state, '', pathname + rest)
}

/** No link reaches a page that is open. */
export const onLink: typeof phone.onLink = () => () => {}
