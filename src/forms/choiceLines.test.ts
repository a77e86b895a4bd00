import { expect, test } from 'vitest'
import { choiceLines, spokenChoice } from './choiceLines'
import { parseListResponse } from './parseListResponse'

const answer = { data: [{ name: 'Main Wallet', id: 'EMONEY', amount: 250000, owner: null }] }

test('an item says its columns, with amounts and currency, but for the hidden ones', () => {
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

test('a label of several values has a line for each, with "-" for those that are missing', () => {
  const label = ['name', 'owner'].map((value) => ({ title: value, value, displayInSelect: true }))
  const [item = {}] = parseListResponse(answer, { label, value: 'id' }, { type: 'withMultipleValue' })
  expect(choiceLines(item).map(({ value }) => value)).toEqual(['Main Wallet', '-'])
  expect(choiceLines({ label: 'Yangon', value1: 'a member of the bank' })).toEqual([])
})
