import { expect, test } from 'vitest'
import { readLink } from './links'

const rules = { KitScreen: ['page_id'], RedPacketClaimScreen: ['w', 'b'], LoginScreen: undefined }

test.each([
  ['reduvoviva://KitScreen?page_id=X1', { screenName: 'KitScreen', params: { page_id: 'X1' } }],
  ['reduvoviva://KitScreen/?page_id=X1&amount=5', { screenName: 'KitScreen', params: { page_id: 'X1' } }],
  ['reduvoviva://KitScreen', { screenName: 'KitScreen', params: {} }],
  [
    'https://bank.example/redpacket?w=SGk%3D&b=1',
    { screenName: 'RedPacketClaimScreen', params: { w: 'SGk%3D', b: '1' } },
  ],
  ['reduvoviva://LoginScreen', undefined],
  ['reduvoviva://constructor', undefined],
  ['reduvoviva://', undefined],
  ['https://bank.example/KitScreen?page_id=X1', undefined],
  [`reduvoviva://KitScreen?page_id=${'X'.repeat(5000)}`, undefined],
])('the link %s opens %j', (address, expected) => {
  expect(readLink(address, rules)).toEqual(expected)
})
