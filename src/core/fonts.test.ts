import { expect, test } from 'vitest'
import { getFonts } from './fonts'

test.each([
  ['ANDROID', 'en', {}, { Bold: 'Segoe UI Bold', Light: 'Segoe UI', Default: 'defaultFont' }],
  ['IOS', 'mm', {}, { SemiBold: 'Pyidaungsu-Bold', Regular: 'Pyidaungsu', Default: 'Pyidaungsu' }],
  ['ANDROID', 'en', { Regular: 'Padauk' }, { Regular: 'Padauk', Light: 'Segoe UI', Bold: 'Segoe UI Bold' }],
])('fonts on %s in "%s" with %j', (platform, language, serverFonts, expected) => {
  expect(getFonts(platform, language, serverFonts)).toMatchObject(expected)
})
