import { expect, test } from 'vitest'
import { themeColors } from './themeColors'

const bank = {
  default: '1',
  primaryColor: '#112233',
  secondaryColor: '#445566',
  textPrimary: '',
  backgroundColor: '#fafafa',
}

test.each([
  ['the stored choice', 'nightTheme', 'theme3', [], { accent: '#263D6D', cardBackground: '#474747', white: '#ffffff' }],
  ['the defaults for unknown names', 'dusk', 'constructor', [], { accent: '#ec008c', background: '#FFFFFF' }],
  [
    "the bank's theme for every type, with the app's colours for missing ones",
    'nightTheme',
    'theme2',
    [null, { default: 0, primaryColor: '#000000' }, bank],
    { accent: '#112233', successGreen: '#112233', background: '#fafafa', textPrimary: '#9AA3AF' },
  ],
  [
    'the colours of a theme that the app can read',
    'lightTheme',
    'theme1',
    [{ ...bank, primaryColor: '#112233FF', backgroundColor: 'black' }],
    { accent: '#112233FF', background: '#FFFFFF' },
  ],
  [
    "the user's choice if no theme of the bank is active",
    'lightTheme',
    'theme2',
    [{ ...bank, default: 0 }],
    { accent: '#FB6D0E' },
  ],
  [
    "the defaults if the bank's answer is no list",
    'lightTheme',
    'theme1',
    { themeList: [bank] },
    { accent: '#ec008c' },
  ],
])('colours follow %s', (_, mode, type, serverThemes, expected) => {
  expect(themeColors(mode, type, serverThemes, 'consumer')).toMatchObject(expected)
})

test('the same choice gives the same record, and another one a new record', () => {
  const themes = [bank]
  const colours = themeColors('lightTheme', 'theme1', themes, 'partner')
  expect(themeColors('lightTheme', 'theme1', themes, 'partner')).toBe(colours)
  expect(colours.accentThird).toBe('#F6FFF3')
  expect(themeColors('lightTheme', 'theme1', themes, 'consumer').accentThird).toBe('#FFF4FA')
})

test.each([
  ['partner', 'theme1', [], '#ec008c'],
  ['halvarddemo', 'theme1', [], '#057AAE'],
  ['halvarddemo', 'theme2', [], '#FB6D0E'],
  ['halvarddemo', 'theme1', [bank], '#112233'],
  ['halvarddemo', 'theme1', [{ ...bank, default: true }], '#112233'],
])('in a "%s" build, "%s" with %j has the accent %s', (flavour, type, serverThemes, accent) => {
  expect(themeColors('lightTheme', type, serverThemes, flavour).accent).toBe(accent)
})
