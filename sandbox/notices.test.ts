import { expect, test } from 'vitest'
import { openBank } from './testClient.ts'

test.each([
  ['09250000001', 'Paid: Ks 1,500.00', /^You have Ks 250,000.00 now/],
  ['09250000002', 'လက်ခံရရှိငွေ - Ks 15,000.00', /^ယခု လက်ကျန်ငွေ Ks 20,000.00 /],
])('%s reads notices in their language, and what is left after the fee', async (phone, Message, Description) => {
  const { post, logIn } = await openBank()
  const { data } = await post('adapter/v1/getnotificationlist', { Limit: '1' }, await logIn(phone))
  expect(data.VendorNotificationList).toEqual([
    expect.objectContaining({ Message, Description: expect.stringMatching(Description) as string }),
  ])
})
