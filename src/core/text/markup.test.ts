import { expect, test } from 'vitest'
import { parseMarkup } from './markup'

const read = (text: string) => parseMarkup(text).map(({ text: run, tags }) => [run, ...tags])

test.each([
  ['<b><appcolor>Step 1:</appcolor> Open</b> it', [['Step 1:', 'b', 'appcolor'], [' Open', 'b'], [' it']]],
  ['one\\ntwo<LineBreak>three', [['one\ntwo\nthree']]],
  ['5 < 6 and 7 > 6', [['5 < 6 and 7 > 6']]],
  ['a</b> <u>c', [['a'], [' '], ['c', 'u']]],
  ['', []],
])('%j', (text, runs) => {
  expect(read(text)).toEqual(runs)
})
