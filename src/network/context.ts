/** The app's settings that requests need. */
export type NetworkContext = Readonly<{
  address: string
  socketAddress: string
  /** Names of the body fields that are sent encrypted. */
  maskedFields: readonly string[]
  /** Settings of the cipher for all texts of a body. */
  cipher: Readonly<{ opensAnswers: boolean; isSigned: boolean; requestSplitter: string; responseSplitter: string }>
  /** The logged-in user's "authorization" value; "" before the login. */
  userToken: string
  userIdentifier: string | undefined
  cached(path: string): string | undefined
  /** Stores the answer's text under the path. Without an answer, removes the stored one. */
  cache(path: string, answer: string | undefined): void
}>

let read = (): NetworkContext => {
  throw new Error('The network has no context yet')
}

/** The settings belong to a higher floor, which provides the function that reads them. */
export function provideContext(reader: () => NetworkContext) {
  read = reader
}

export const context = () => read()

/** Adds a "/" at the end, and removes a second scheme, which a stored address may have. "" stays "". */
function normalizeServerUrl(address: string) {
  const url = address.trim().replace(/^[^:/]+:\/\/(?=https?:\/\/)/, '')
  return url === '' || url.endsWith('/') ? url : `${url}/`
}

export const getWebPageUrl = () => normalizeServerUrl(context().address)
export const getSocketURL = () => normalizeServerUrl(context().socketAddress)
