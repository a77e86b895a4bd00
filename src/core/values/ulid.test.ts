import { expect, test } from 'vitest'
import { ulid } from './ulid'

test('an id starts with its time, then come random characters', () => {
  const random = Uint8Array.from({ length: 32 }, (_, index) => index * 17)
  expect(ulid(1469918176385, random)).toBe('01ARYZ6S410H2K4N6Q8SAVCXEZ')
})
