import { expect, test } from 'vitest'
import { buildSettings, SANDBOX, variableOf } from './build.ts'

const complete = Object.fromEntries(Object.keys(SANDBOX).map((name) => [variableOf(name), 'given']))
const without = (name: string) => ({ ...complete, [name]: undefined })

test.each([
  ['production', 'BANK_SHARED_SECRET1'],
  ['production', 'BANK_RED_PACKET_URL'],
  ['qa', 'BANK_WEB_SERVICE_URL'],
])('a build for %s fails without %s', (environment, missing) => {
  expect(() => buildSettings({ ...without(missing), BANK_ENVIRONMENT: environment })).toThrow(missing)
})

test('an environment without red packets needs no address for them, and the sandbox needs nothing', () => {
  const { RedPacketUrl } = buildSettings({ ...without('BANK_RED_PACKET_URL'), BANK_ENVIRONMENT: 'qa' })
  expect(RedPacketUrl).toBe('')
  expect(buildSettings({})).toEqual(SANDBOX)
})
