import { afterEach, expect, test, vi } from 'vitest'
import { SANDBOX } from '../../../settings/build'

afterEach(() => vi.unstubAllEnvs())

test.each([
  ['partner', 'VLMPay Agent', 'VLMPay-Agent', SANDBOX.agentsGet, SANDBOX.agentsPost],
  ['consumeruat', 'VLMPay Consumer', 'VLMPay-Customer', SANDBOX.customerGet, SANDBOX.customerPost],
  ['csruat', 'VLMPay Csr', 'VLMPay-CSR', SANDBOX.csrGet, SANDBOX.csrPost],
  ['halvarddemo', 'Corvanta', 'Corvanta', SANDBOX.customerGet, SANDBOX.customerPost],
])('the build %s has its own names and tokens', async (flavour, name, fileName, forGet, forPost) => {
  vi.resetModules()
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { ...SANDBOX, flavour } }))
  const build = await import('./build')
  expect([build.getAppName(), build.getAppNameForDownloadTitle()]).toEqual([name, fileName])
  expect([undefined, 'POST', 'put'].map(build.getAuthorizationToken)).toEqual([forGet, forPost, ''])
})
