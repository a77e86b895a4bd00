import { expect, test } from 'vitest'
import { contrast, isDark, mix, ensureContrast } from './contrast'

test.each([
  ['white words on the accent', ensureContrast('#EC008C', '#fff', 4.8), '#db0082'],
  ['a colour that reads well stays', ensureContrast('#D52222', '#ffffff'), '#d52222'],
  ['on a dark background it grows lighter', ensureContrast('#EC008C', '#474747'), '#f796d0'],
  ['an edge needs less', ensureContrast('#B4B4B4', '#fff', 3), '#949494'],
  ['of eight digits the last two are left out', ensureContrast('#EC008CFF', '#ffffffFF', 4.8), '#db0082'],
  ['what is no colour stays', ensureContrast('papaya', '#fff'), 'papaya'],
])('%s', (_case, colour, expected) => {
  expect(colour).toBe(expected)
})

test('black and white stand out by 21 to 1, and a mix lies between its colours', () => {
  expect(contrast('#000', 'rgb(255, 255, 255)')).toBeCloseTo(21)
  expect(mix('#000000', '#ffffff', 0.5)).toBe('#808080')
  expect([isDark('#373737'), isDark('#EC008C')]).toEqual([true, false])
})
