import { expect, test } from 'vitest'
import { contrast, ensureContrast, hexToRgbA, isDark, mix } from './contrast'

test.each([
  ['the accent is dark enough for white text', ensureContrast('#EC008C', '#fff', 4.8), '#db0082'],
  ['a colour with enough contrast stays', ensureContrast('#D52222', '#ffffff'), '#d52222'],
  ['on a dark background, the colour gets lighter', ensureContrast('#EC008C', '#474747'), '#f796d0'],
  ['edges need less contrast', ensureContrast('#B4B4B4', '#fff', 3), '#949494'],
  [
    'the transparency in the last two of eight digits is ignored',
    ensureContrast('#EC008CFF', '#ffffffFF', 4.8),
    '#db0082',
  ],
  ['a text that is no colour stays', ensureContrast('papaya', '#fff'), 'papaya'],
])('%s', (_case, colour, expected) => {
  expect(colour).toBe(expected)
})

test('black and white have a contrast of 21 to 1, and a mix is between its colours', () => {
  expect(contrast('#000', 'rgb(255, 255, 255)')).toBeCloseTo(21)
  expect(mix('#000000', '#ffffff', 0.5)).toBe('#808080')
  expect([isDark('#373737'), isDark('#EC008C')]).toEqual([true, false])
})

test.each([
  ['#FFF', 0.3, 'rgba(255,255,255,0.3)'],
  ['#ec008c', undefined, 'rgba(236,0,140,1)'],
  ['#ec00', 0.3, '#ec00'],
  ['red', 0.3, 'red'],
])('%s with the transparency %s is %s', (colour, alpha, expected) => {
  expect(hexToRgbA(colour, alpha)).toBe(expected)
})
