import { expect, test } from 'vitest'
import { fieldValue } from '../records/fieldValue'
import { cellItem } from '../records/valueItems'
import { choiceText } from './choices'
import { parseListResponse } from './parseListResponse'

/** The forms in which the bank may write a value of a record. */
const forms: readonly ((word: string) => unknown)[] = [
  (word) => word,
  (word) => word.length,
  (word) => ({ en: word, mm: `${word}-mm` }),
  (word) => ({ locale: { en: word, mm: `${word}-mm` } }),
  () => null,
  () => undefined,
]
const names = ['bank', 'number', 'nick']
const path = names.join('|')
const columns = names.map((value) => ({ value, displayInSelect: true }))

type Account = Readonly<Record<string, unknown>>

/** Two accounts that differ in one value, for each form of each value. */
const pairs = forms
  .flatMap((bank) => forms.flatMap((number) => forms.map((nick) => [bank, number, nick])))
  .flatMap((written) =>
    names.map((different) =>
      ['first', 'second'].map((word): Account =>
        Object.fromEntries(names.map((name, place) => [name, written[place]!(name === different ? word : name)])),
      ),
    ),
  )
  .filter(([one, other]) => JSON.stringify(one) !== JSON.stringify(other))

const choice = (account: Account, label: string | typeof columns) =>
  parseListResponse({ data: [account] }, { label, value: 'id' }, { type: 'withMultipleValue' })
    .map(choiceText)
    .join()

test.each<[string, (account: Account) => string]>([
  ['a choice with one text', (account) => choice(account, path)],
  ['a choice with several values', (account) => choice(account, columns)],
  ['a row of a list', (account) => fieldValue(cellItem({ value: path }, false), account)],
])('%s tells two accounts apart that differ in a single value', (_, read) => {
  expect(pairs.filter(([one = {}, other = {}]) => read(one) === read(other))).toEqual([])
})
