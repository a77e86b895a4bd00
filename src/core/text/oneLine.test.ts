import { expect, test } from 'vitest'
import { parseMarkup } from './markup'
import { lineWithoutMarkup, oneLine, spokenLine } from './oneLine'

test.each([
  ['Golden Shop\n\n\nAmount 4,500.00', 'Golden Shop Amount 4,500.00'],
  ['Golden\u2028Shop\u0085\u000B\t Amount', 'Golden Shop Amount'],
  [`Shop${'\u2800'.repeat(40)}${'\u3164'.repeat(40)}Total`, 'Shop Total'],
  ['Shop \u202E00.005,4\u202C', 'Shop 00.005,4'],
  ['Shop\u200F1234\u200F5678', 'Shop12345678'],
  ['Shop\u061C1234\u061C5678', 'Shop12345678'],
  [`Shop${'\u0300'.repeat(60)}`, `Shop${'\u0300'.repeat(12)}`],
  ['မ\u200Bမြ\u200Bသီ', 'မ\u200Bမြ\u200Bသီ'],
])('shows %j as one line', (given, shown) => {
  expect(oneLine(given)).toBe(shown)
})

test.each([
  ['Tea\\nPaid<LineBreak>5,000', 'Tea Paid 5,000'],
  ['Tea\\<b>nPaid 5,000', 'Tea Paid 5,000'],
  ['Tea<Line<<u>b>Break>Paid 5,000', 'Tea Paid 5,000'],
  ['<<b>b>Tea</<b>b>', 'Tea'],
  ['Tea < Coffee', 'Tea < Coffee'],
])('%j is one line without markup, also where markup is read', (given, shown) => {
  expect(parseMarkup(lineWithoutMarkup(given))).toEqual([{ text: shown, tags: [] }])
})

test.each([
  ['Tea, Total 50.00', 'Tea Total 50.00'],
  ['Tea. Total:\n50.00', 'Tea Total 50.00'],
  ['For rice, oil and salt.', 'For rice, oil and salt.'],
  ['5,020.00', '5,020.00'],
  ['No. 12, Lake Road, Yangon. Ring twice!', 'No 12, Lake Road, Yangon. Ring twice!'],
  ['Tea '.repeat(30), 'Tea '.repeat(15)],
  [`${'Tea '.repeat(14)}50,000.00`, 'Tea '.repeat(14)],
  [`${'Tea '.repeat(14)}50 000`, 'Tea '.repeat(14)],
  [`${'Tea '.repeat(14)}500 Kyat 20`, `${'Tea '.repeat(14)}500 `],
])('%j is read aloud as one line', (given, said) => {
  expect(spokenLine(given)).toBe(said)
})
