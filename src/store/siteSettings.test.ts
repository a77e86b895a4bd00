import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { ActivitySocket } from '@/network/socket'
import { openStore } from './openStore'
import { AppCache } from './preferences'
import { loadSiteSettings, renewSiteSettings } from './siteSettings'

vi.mock(import('@/platform/app/build'), async (original) => ({ ...(await original()), flavour: 'partner' }))

const bank = stubBank()
const MINUTE = 60_000
const accepted = { responseCode: 0, data: { siteSetting: {} } }

let tell: Parameters<typeof ActivitySocket.onChanges>[0]

beforeAll(async () => {
  const listen = vi.spyOn(ActivitySocket, 'onChanges')
  await openStore(() => {})
  tell = listen.mock.lastCall![0]
})
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  AppCache.set({ Key_Agent_UserCategory: 'AGENT_CATEGORY' })
  bank.answer(accepted)
  await loadSiteSettings()
  bank.ask.mockClear()
})

test.each([
  ['a moment later', 0, () => vi.advanceTimersByTime(MINUTE)],
  ['after an hour', 1, () => vi.advanceTimersByTime(60 * MINUTE)],
  ['once the bank has changed them', 1, () => tell({ '438eb1be-9f7b-40a3-8d0a-4cc6f8182951': '2' }, 'push')],
  ['once the clock was set back', 1, () => vi.setSystemTime(0)],
  ['for another kind of user', 1, () => AppCache.set({ Key_Agent_UserCategory: 'MERCHANT_CATEGORY' })],
])('%s, the bank is asked %i times for its services', async (_when, times, change) => {
  change()
  await renewSiteSettings()
  expect(bank.ask).toHaveBeenCalledTimes(times)
})

test('settings that were refused for another kind of user are requested again', async () => {
  AppCache.set({ Key_Agent_UserCategory: 'MERCHANT_CATEGORY' })
  bank.answer({ responseCode: 1 })
  await renewSiteSettings()
  await renewSiteSettings()
  expect(bank.ask).toHaveBeenCalledTimes(2)
})
