import { expect, test } from 'vitest'
import { getUrlParameter } from '@/core/text/links'
import { readPacketLink, writePacketLink } from './packetLink'

const base = 'bank://redpacket/'

test('a link masks the number, and has the format that phones expect', () => {
  const packet = { remarks: '>>>~?', senderMobile: '+0925000.001', batchId: 'B1' }
  expect(writePacketLink(base, packet, 'Aye')).toBe(`${base}?w=Pj4%2Bfj8%3D&n=QXll&p=KyoqKioqKiouMDAx&b=QjE%3D`)
})

test.each([
  ['သင်္ကြန် မင်္ဂလာပါ 🎁', 'Aye Chan', '09250000001', '*******0001'],
  ['<b>Hi</b> & "50%" + more?', 'မအေးချမ်း', '+959250000001', '+********0001'],
  ['', '', '0001', '0001'],
])('the wishes "%s" by "%s" are read, also from a decoded link', (wishes, senderName, senderMobile, masked) => {
  const packet = { remarks: wishes, senderMobile, batchId: '260312140533001' }
  const link = writePacketLink(base, packet, senderName)
  const found = { wishes, senderName, senderMobile: masked, batchId: packet.batchId }
  expect(readPacketLink(getUrlParameter(link))).toEqual(found)
  const decoded = decodeURIComponent(link)
  expect(readPacketLink(getUrlParameter(decoded))).toEqual(found)
  expect(readPacketLink(getUrlParameter(decoded.replaceAll('+', ' ')))).toEqual(found)
})

test('the link of a packet without an id has an empty id', () => {
  expect(writePacketLink(base, {}, '')).toBe(`${base}?w=&n=&p=&b=`)
})

test.each([undefined, '%', '%E0%A4%A', 'plain words', '____', '/w=='])('"%s" is read as empty', (value) => {
  expect(readPacketLink({ w: value }).wishes).toBe('')
})

test('a name in a link is shown on one line', () => {
  const n = encodeURIComponent(Buffer.from('Aye\n\nYou have won 500,000 Ks').toString('base64'))
  expect(readPacketLink({ n }).senderName).toBe('Aye You have won 500,000 Ks')
})

test("words in place of the sender's number are left out, since they would look like the app's own", () => {
  const p = encodeURIComponent(Buffer.from('Call 0966 to get 500,000 Ks').toString('base64'))
  expect(readPacketLink({ p }).senderMobile).toBe('')
})
