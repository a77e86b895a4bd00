import { expect, test } from 'vitest'
import { passes } from './inputFilter'
import type { InputFilter } from './inputFilter'

const eight = '12345678'

test.each<[InputFilter | undefined, string[], string[]]>([
  [undefined, ['12a'], []],
  ['digits', ['', '123'], ['12a', '1.5', ' 1']],
  ['characters', ['Min Thu'], ['Min2', 'U-Thu']],
  ['amount', ['abc', '5.', `1.${eight}`, eight + eight + 12, `${eight}12.${eight}`], ['12a', '-5', ' 5', '.5']],
  ['amount', [], [`1.${eight}9`, eight + eight + 123, `${eight}123.${eight}`]],
])('the filter "%s" lets %j pass, but not %j', (filter, good, bad) => {
  expect([good, bad].map((texts) => texts.filter((text) => passes(text, filter)))).toEqual([good, []])
})
