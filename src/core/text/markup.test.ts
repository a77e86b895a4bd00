import { expect, test } from 'vitest'
import { fillWording, parseMarkup, plainWords } from './markup'
import type { Wording } from './markup'

const read = (wording: Wording) => parseMarkup(wording).map(({ text, tags }) => [text, ...tags])

test.each([
  ['<b><appcolor>Step 1:</appcolor> Open</b> it', [['Step 1:', 'b', 'appcolor'], [' Open', 'b'], [' it']]],
  ['one\\ntwo<LineBreak>three', [['one\ntwo\nthree']]],
  ['5 < 6, size <M> or <L>, <B>', [['5 < 6, size <M> or <L>, <B>']]],
  ['a</b> <u>c', [['a'], [' '], ['c', 'u']]],
  ['a<strong>b</strong>', [['a'], ['b']]],
  ['<a href="x">b</a>', [['<a href="x">b</a>']]],
  ['', []],
])('%j', (text, runs) => {
  expect(read(text)).toEqual(runs)
})

test.each([
  ['Paid to {}', '<b>x', [['Paid to <b>x']]],
  ['Paid to <b>{}</b>', 'a<LineBreak>Fee 0.00</b>', [['Paid to '], ['a<LineBreak>Fee 0.00</b>', 'b']]],
  ['Paid to\\n{}', '5 \\n 6', [['Paid to\n5 \\n 6']]],
  ['<{}>', 'b', [['<b>']]],
])('%j filled with %j', (template, value, runs) => {
  const filled = fillWording(template, (words) => words.replace('{}', () => value))
  expect(read(filled)).toEqual(runs)
  expect(plainWords(filled)).toContain(value)
})

test("thousands of unclosed tags don't add up around each text", () => {
  const runs = parseMarkup('<b>x'.repeat(6000))
  expect(runs).toHaveLength(6000)
  expect(runs.reduce((sum, { tags }) => sum + tags.length, 0)).toBeLessThan(6000 * 50)
})
