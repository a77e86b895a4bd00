import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { svgs } from './svgs'
import type { SvgKey } from './svgs'
import { svgText } from './svgText'

/** For each icon its key, width, height and colours. "accent" and "second" are the theme's. */
const expected = readFileSync(join(import.meta.dirname, 'svgs.expected.txt'), 'utf8')

function lookOf(key: SvgKey) {
  const text = svgText(key, { a: 'accent', b: 'second' })
  const painted = text.replace(/<mask.*?<\/mask>/g, '') // a mask only clears
  const colours = Array.from(
    painted.matchAll(/(?:fill|stroke|stop-color)="(?!none|url)([^"]+)"/g),
    ([, colour = '']) => colour,
  )
  return [key, /viewBox="0 0 ([^"]+)"/.exec(text)?.[1], ...[...new Set(colours)].sort()].join(' ')
}

test('icons side by side on a page clear nothing of each other', () => {
  const masks = new Map<string, Set<string>>()
  for (const key of Object.keys(svgs) as SvgKey[]) {
    for (const [, id = '', mask = ''] of svgText(key).matchAll(/<mask id="([^"]+)"(.*?)<\/mask>/g)) {
      masks.set(id, (masks.get(id) ?? new Set()).add(mask))
    }
  }
  expect(masks.size).toBeGreaterThan(0)
  expect([...masks].filter(([, { size }]) => size > 1)).toEqual([])
})

test('every icon has its place in the list, its canvas and its colours', () => {
  expect((Object.keys(svgs) as SvgKey[]).map(lookOf)).toEqual(expected.trim().split('\n'))
})
