import { asText } from '@/core/values/convert'
import { isEmpty } from '@/core/values/validators'
import { getAuthorizationToken } from '@/platform/app/build'
import { staticResponseObj } from './answer'
import type { ServerCall } from './call'
import { send } from './client'
import { context } from './context'
import { ApiEndpoints } from './endpoints'

type Request = NonNullable<ServerCall['body']>

export type ApiCallOptions = Readonly<{
  /** A path that the bank configured, or one of `ApiEndpoints`. */
  url: string | null | undefined
  /** "GET", "POST" or "PUT", in any letter case. */
  method?: string | null
  request?: ServerCall['body'] | null
  /** If there are any, the request takes its credential only from them. Headers without a value are ignored. */
  headers?: Readonly<Record<string, unknown>> | null
  /** Replaces the logged-in user's token. */
  accessToken?: string
  /** The user whom the request is about, if that isn't the logged-in one. */
  userIdentifier?: string
  /** Leaves the logged-in user's identifier out of the body. */
  replaceLoggedInUser?: boolean
  /** Whether a lost answer is pending, not failed. False only for a POST or PUT that only reads. */
  changes?: boolean
}>

const verbOf = (method: unknown) => asText(method ?? 'GET').toUpperCase()

export const isChange = ({ method, changes }: ApiCallOptions) => changes ?? verbOf(method) !== 'GET'

const withValues = (headers: ApiCallOptions['headers']) =>
  Object.entries(headers ?? {})
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => [name, asText(value)] as const)

const withoutUser: readonly string[] = [ApiEndpoints.uploadImageURL, ApiEndpoints.verifyotp]

function withUser(request: Request, userIdentifier = context().userIdentifier): Request {
  if (request instanceof FormData) return request
  const data: { userIdentifier?: unknown } = request.data ?? {}
  return { data: { ...data, userIdentifier: data.userIdentifier ?? userIdentifier } }
}

/** Sends a request whose path or verb the bank configured, and chooses its credential by the path. */
export async function callAPI(options: ApiCallOptions) {
  const { url, method, accessToken = '', userIdentifier, replaceLoggedInUser = false } = options
  const request = options.request ?? {}
  const headers = withValues(options.headers)
  const verb = verbOf(method)
  const isSendable = typeof url === 'string' && !isEmpty(url)
  if (!isSendable || (verb !== 'GET' && verb !== 'POST' && verb !== 'PUT')) return staticResponseObj()

  const isNamed = verb === 'POST' && !replaceLoggedInUser && !withoutUser.includes(url)
  const body = isNamed ? withUser(request, userIdentifier) : request
  const credential = url.includes('cms') ? getAuthorizationToken() : accessToken || context().userToken
  return send(
    { method: verb, path: url, body: verb === 'GET' ? undefined : body },
    headers.length > 0 ? '' : credential,
    { headers: Object.fromEntries(headers), changes: isChange(options) },
  )
}
