import { expect, test } from 'vitest'
import { canFollow, leavesApp } from './pageLinks'

test.each([
  ['https://bank.example/fees', true, true],
  ['https://bank.example/fees', false, false],
  ['tel:+951234567', true, true],
  ['mailto:help@bank.example', false, true],
  ['about:blank#fees', true, false],
  ['javascript:alert(1)', true, false],
  ['file:///data/secret', true, false],
  ['intent://scan#Intent;end', true, false],
])('%s, on a page of our own: %s, leaves the app: %s', (address, isOwnPage, leaves) => {
  expect(leavesApp(address, isOwnPage)).toBe(leaves)
})

test.each([
  ['HTTPS://shop.example', true],
  ['about:blank', true],
  ['market://details?id=shop', false],
  ['intent://scan#Intent;end', false],
  ['file:///data/secret', false],
])('a page of others may lead to %s: %s', (address, expected) => {
  expect(canFollow(address)).toBe(expected)
})
