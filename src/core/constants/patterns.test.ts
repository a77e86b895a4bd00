import { expect, test } from 'vitest'
import { RegexList } from './patterns'

test.each([
  ['09250000001', '250000001'],
  ['959250000001', '250000001'],
  ['+959250000001', '250000001'],
  ['092012345', '2012345'],
  ['0943123456', '43123456'],
  ['098312345', '8312345'],
  ['09878123456', '878123456'],
  ['09740123456', '740123456'],
  ['0930123456', '30123456'],
  ['09346123456', '346123456'],
  ['0936123456', '36123456'],
])('%s is a national mobile number', (number, subscriber) => {
  expect(RegexList.MOBILE_NUMBER.exec(number)?.[2]).toBe(subscriber)
})

test.each([
  '0925000000',
  '0920123456',
  '092500000012',
  '09341123456',
  '+09250000001',
  '9250000001',
  '09 250000001',
  '',
])('"%s" is no national mobile number', (number) => {
  expect(RegexList.MOBILE_NUMBER.test(number)).toBe(false)
})
