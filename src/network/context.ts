/** What requests need to know of the app's settings. */
export type NetworkContext = Readonly<{
  address: string
  socketAddress: string
  /** Names of the body fields that go out encrypted. */
  maskedFields: readonly string[]
  /** Of the cipher that covers all texts of a body. */
  cipher: Readonly<{ opensAnswers: boolean; isSigned: boolean; requestSplitter: string; responseSplitter: string }>
  /** The logged-in user's "authorization" value; "" before the login. */
  userToken: string
  userIdentifier: string | undefined
  cached(path: string): string | undefined
  /** Stores the answer's text under the path; without an answer, forgets it. */
  cache(path: string, answer: string | undefined): void
}>

let read = (): NetworkContext => {
  throw new Error('The network has no context yet')
}

/** The settings live on a higher floor, which hands over the function that reads them. */
export function provideContext(reader: () => NetworkContext) {
  read = reader
}

export const context = () => read()

/** Ends in "/" and names its scheme once, though a stored address may name it twice; "" stays "". */
function normalizeServerUrl(address: string) {
  const url = address.trim().replace(/^[^:/]+:\/\/(?=https?:\/\/)/, '')
  return url === '' || url.endsWith('/') ? url : `${url}/`
}

export const getWebPageUrl = () => normalizeServerUrl(context().address)
export const getSocketURL = () => normalizeServerUrl(context().socketAddress)
