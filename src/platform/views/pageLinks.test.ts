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
])('the link %s (on a page of our own: %s) opens outside the app: %s', (address, isOwnPage, leaves) => {
  expect(leavesApp(address, isOwnPage)).toBe(leaves)
})

test.each([
  ['HTTPS://shop.example', false, true],
  ['about:blank', false, true],
  ['about:blank#fees', true, true],
  ['file:///Client.app/#fees', true, true],
  ['file:///data/secret', false, false],
  ['market://details?id=shop', false, false],
  ['market://details?id=shop', true, false],
  ['intent://scan#Intent;end', false, false],
])('the link %s (on a page of our own: %s) can be followed in the page: %s', (address, isOwnPage, expected) => {
  expect(canFollow(address, isOwnPage)).toBe(expected)
})
