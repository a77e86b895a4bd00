import { expect, test } from 'vitest'
import { openBank } from './testClient.ts'

test.each([
  ['09250000001', 'Paid: Ks 1,500.00', 'To Hla Hla. You have Ks 250,000.00 now.'],
  ['09250000002', 'လက်ခံရရှိငွေ - Ks 15,000.00', 'ငွေသွင်း။ ယခု လက်ကျန်ငွေ Ks 20,000.00 ဖြစ်ပါသည်။'],
])('%s gets notices in their language, with the balance after the fee', async (phone, Message, Description) => {
  const { post, logIn } = await openBank()
  const { data } = await post('adapter/v1/getnotificationlist', { Limit: '1' }, await logIn(phone))
  expect(data.VendorNotificationList).toEqual([expect.objectContaining({ Message, Description })])
})

test.each([
  ['09250000001', 'The favourite has been deleted'],
  ['09250000002', 'အနှစ်သက်ဆုံးများမှ ဖျက်ပြီးပါပြီ'],
])('%s gets a message in their language after a change', async (phone, message) => {
  const { post, send, logIn } = await openBank()
  const token = await logIn(phone)
  const { data } = await post('adapter/v1/favourites', {}, token)
  const [{ FavouriteId }] = data.TransactionHistoryList as [{ FavouriteId: string }]
  const path = `adapter/v1/favourite/${encodeURIComponent(FavouriteId)}`
  expect(await send(path, '', token, 'DELETE')).toMatchObject({ responseCode: 0, message })
})
