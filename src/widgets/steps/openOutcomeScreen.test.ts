import { beforeAll, expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { openStore } from '@/store/openStore'
import { loadSiteSettings } from '@/store/siteSettings'
import { customerList } from './openOutcomeScreen'

const bank = stubBank()
beforeAll(() => openStore(() => {}))

test.each([
  ['in the route', { screen_name: 'ManageUserScreen?page_id=USERS' }],
  ['next to the route', { screen_name: 'ManageUserScreen', page_id: 'USERS' }],
])("the list of customers opens with its page, which the bank's menu has %s", async (_where, entry) => {
  const nearby = { screen_name: 'ManageUserScreen?componentType=NEARBYAGENT', page_id: 'NEAR' }
  bank.answer({ responseCode: 0, data: { siteSetting: { services: [nearby, entry] } } })
  await loadSiteSettings()
  expect(customerList()).toBe('ManageUserScreen?page_id=USERS')
})
