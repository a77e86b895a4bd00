import { expect, test } from 'vitest'
import { searchChoices } from './choiceItems'
import { choiceLines, choiceNote, spokenChoice } from './choiceLines'
import { choiceText } from './choices'
import { parseListResponse } from './parseListResponse'

const answer = { data: [{ name: 'Main Wallet', id: 'EMONEY', amount: 250000, owner: null }] }

test('an item shows its columns, with amounts and currency, except for the hidden ones', () => {
  const displayResponse = [
    { label: 'Wallet', value: 'name' },
    {
      label: 'Balance',
      value: 'amount',
      isHighlight: true,
      showCurrency: true,
      isDisplayNumberFormat: { enabled: true },
    },
    { label: 'Id', value: 'id', isHide: true, valueSendInAPI: true },
  ]
  const [item = {}] = parseListResponse(answer, { displayResponse })
  expect(choiceLines(item)).toEqual([
    { caption: 'Wallet', value: 'Main Wallet', isHighLight: false },
    { caption: 'Balance', value: '250,000.00 Ks', isHighLight: true },
  ])
  expect(spokenChoice(item)).toBe('Wallet: Main Wallet, Balance: 250,000.00 Ks')
})

test('a label of several values has a line for each, with "-" for missing ones', () => {
  const label = ['name', 'owner'].map((value) => ({ title: value, value, displayInSelect: true }))
  const [item = {}] = parseListResponse(answer, { label, value: 'id' }, { type: 'withMultipleValue' })
  expect(choiceLines(item).map(({ value }) => value)).toEqual(['Main Wallet', '-'])
  expect(choiceLines({ label: 'Yangon', value1: 'a member of the bank' })).toEqual([])
})

test('an open list shows the values that the closed field leaves out', () => {
  const label = [{ value: 'name', displayInSelect: 1 }, { value: 'amount' }]
  const items = parseListResponse(answer, { label, value: 'id' }, { type: 'withMultipleValue' })
  const [item = {}] = items
  expect(choiceText(item)).toBe('Main Wallet')
  expect(choiceLines(item).map(({ value }) => value)).toEqual(['Main Wallet', '250000'])
  expect(searchChoices(items, '2500')).toEqual(items)
  expect(JSON.stringify(item.label)).not.toContain('250000')
})

test('a text that is both the label and its explanation is shown once', () => {
  const [family = {}] = parseListResponse({ data: [{ description: 'Family', id: 1 }] }, { label: 'description' })
  expect([choiceNote(family), spokenChoice(family)]).toEqual(['', 'Family'])
  expect(spokenChoice({ label: 'Family', description: 'Up to six' })).toBe('Family, Up to six')
})

test('a card that only has columns can be chosen', () => {
  expect(parseListResponse(answer, { displayResponse: [{ label: 'Wallet', value: 'name' }] })).toHaveLength(1)
})
