import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { contrast } from '@/core/theme/contrast'
import { uiColorsOf } from '@/core/theme/uiColors'
import { themeColors } from '@/core/theme/themeColors'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'
import { svgOnBackground, svgText } from './svgText'

/** For each icon its key, width, height and colours. "accent" and "second" are the theme's. */
const expected = readFileSync(join(import.meta.dirname, 'svgs.expected.txt'), 'utf8')

function coloursIn(text: string) {
  const painted = text.replace(/<mask.*?<\/mask>/g, '') // colours in a mask aren't visible
  const found = painted.matchAll(/(?:fill|stroke|stop-color)="(?!none|url)([^"]+)"/g)
  return [...new Set(Array.from(found, ([, colour = '']) => colour))].sort()
}

function lookOf(key: SvgKey) {
  const text = svgText(key, { a: 'accent', b: 'second' })
  return [key, /viewBox="0 0 ([^"]+)"/.exec(text)?.[1], ...coloursIn(text)].join(' ')
}

test("icons on the same page never use each other's masks", () => {
  const masks = new Map<string, Set<string>>()
  for (const key of Object.keys(svgs) as SvgKey[]) {
    for (const [, id = '', mask = ''] of svgText(key).matchAll(/<mask id="([^"]+)"(.*?)<\/mask>/g)) {
      masks.set(id, (masks.get(id) ?? new Set()).add(mask))
    }
  }
  expect(masks.size).toBeGreaterThan(0)
  expect([...masks].filter(([, { size }]) => size > 1)).toEqual([])
})

test('every icon keeps its position in the list, its size and its colours', () => {
  expect((Object.keys(svgs) as SvgKey[]).map(lookOf)).toEqual(expected.trim().split('\n'))
})

const { accent: a, iconSecondary: b, card: w } = uiColorsOf(themeColors('nightTheme', 'theme1', [], 'consumer'), true)

test('at night, every icon has a contrast of at least 3 to 1 to its card, and no areas that are almost white', () => {
  const keys = (Object.keys(svgs) as SvgKey[]).filter((key) => !['own', 'white'].includes(svgs[key][1]))
  const faint = keys.flatMap((key) =>
    coloursIn(svgText(key, { a, b }, { a, b, w }))
      .filter((colour) => colour !== w && (contrast(colour, w) < 3 || contrast(colour, '#fff') < 1.2))
      .map((colour) => `${key} ${colour}`),
  )
  expect(faint).toEqual([])
})

test('on a coloured bar, an icon is white, and the bar shows through what is light', () => {
  const onBar = (key: SvgKey) => coloursIn(svgOnBackground(key, '#fff', 'bar'))
  const keys = (Object.keys(svgs) as SvgKey[]).filter((key) => svgs[key][1] !== 'own')
  expect(keys.filter((key) => onBar(key).some((colour) => colour !== '#fff' && colour !== 'bar'))).toEqual([])
  expect(onBar('ic_information_center_pa')).toEqual(['#fff', 'bar'])
})

test('icons that need a background of another colour, or have one of their own, look the same on every background', () => {
  const keys = ['ic_scanpay', 'ic_fingerprintwhite_pa', 'ic_load_white'] as const
  const looks = (key: SvgKey) => [svgText(key, { a, b }, { a, b, w }), svgOnBackground(key, '#fff', a)]
  expect(keys.filter((key) => looks(key).some((look) => look !== svgText(key)))).toEqual([])
})
