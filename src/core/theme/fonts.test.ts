import { expect, test } from 'vitest'
import { getFonts } from './fonts'

test.each([
  ['en', {}, { Bold: 'Figtree-Bold', Light: 'Figtree-Regular' }],
  ['mm', {}, { SemiBold: 'NotoSansMyanmar-SemiBold', Default: 'NotoSansMyanmar-Regular' }],
  ['en', { Regular: 'Padauk' }, { Regular: 'Padauk', Light: 'Figtree-Regular' }],
])('fonts in "%s" with %j', (language, serverFonts, expected) => {
  expect(getFonts(language, serverFonts)).toMatchObject(expected)
})
