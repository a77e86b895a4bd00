import { deepFreeze } from '@/core/values/freeze'
import type { ServerCall } from './call'
import { accountDetails, SampleServicePage, SpendingConfiguration } from './samples'
import type { ApiResponse } from './types'

/** Replaces the bank's answer for a path that contains `findKey`, if it is both enabled and in production. */
type Mock = Readonly<{ enabled: boolean; production: boolean; findKey: string; response: ApiResponse }>
type Registry = Readonly<{ configurationList: readonly Mock[]; responseList: readonly Mock[] }>

const MockResponseRegistry: Registry = deepFreeze({
  /** For GET. */
  configurationList: [
    { enabled: true, production: true, findKey: 'SPENDING', response: SpendingConfiguration },
    { enabled: false, production: false, findKey: 'CSOTQ', response: SampleServicePage },
  ],
  /** For POST, PUT and DELETE. */
  responseList: [
    { enabled: false, production: false, findKey: 'xqbOnboardingDetail', response: accountDetails },
    { enabled: false, production: false, findKey: 'getCustomerByCredential', response: accountDetails },
  ],
})

export function mockFor(method: ServerCall['method'], path: string, registry = MockResponseRegistry) {
  const list = method === 'GET' ? registry.configurationList : registry.responseList
  // Only the first enabled match counts. If that isn't in production, the bank answers.
  const mock = list.find(({ enabled, findKey }) => enabled && path.includes(findKey))
  return mock?.production ? mock.response : undefined
}
