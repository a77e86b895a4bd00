import { expect, test } from 'vitest'
import { getUrlParameter, isValidForLinking, originOf, replacePlus } from './links'

test.each([
  ['bank://redpacket?id=A%201&code=&id=B#top&x=1', { id: 'B', code: '', x: '1' }],
  ['bank://redpacket?shared&id=5', { id: '5' }],
  ['bank://redpacket', {}],
])('the parameters of "%s"', (address, expected) => {
  expect(getUrlParameter(address)).toEqual(expected)
})

test.each([
  ['tel:09250000001', true],
  ['TEL:09250000001', false],
  ['https://social.example/bank', true],
  ['https://bank.example/?next=tel:1', false],
  ['', false],
])('the phone opens "%s": %s', (address, expected) => {
  expect(isValidForLinking(address, 'https://social.example/')).toBe(expected)
})

test('without a social network, web pages stay in the app', () => {
  expect(isValidForLinking('https://social.example/bank', '')).toBe(false)
})

test.each([
  ['HTTPS://Bank.example:443/a@b?c', 'https://bank.example'],
  ['http://bank.example:443#top', 'http://bank.example:443'],
  ['https://bank.example./', 'https://bank.example.'],
  ['https://bank.example@elsewhere.example/', ''],
  ['https://elsewhere.example\\@bank.example/', ''],
  ['//bank.example', ''],
  ['javascript://bank.example/%0aalert()', ''],
])('the origin of "%s" is "%s"', (address, expected) => {
  expect(originOf(address)).toBe(expected)
})

test('scanned Base64 gets its plus signs back', () => {
  expect(replacePlus('ab c d/=')).toBe('ab+c+d/=')
})
