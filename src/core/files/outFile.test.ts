import { expect, test } from 'vitest'
import { toCsv } from './csv'
import { pictureFile, safeFileName } from './outFile'

test.each([
  ['Receipt_1.jpg', 'Receipt_1.jpg'],
  ['../../data/settings.json', '_.._data_settings.json'],
  ['C:\\a\nb?.pdf', 'C_a_b_.pdf'],
  ['.hidden', 'hidden'],
  ['/', '_'],
  ['..', 'File'],
  [`${'long'.repeat(99)}.csv`, `${'long'.repeat(24)}.csv`],
])('the file name %j becomes %j', (name, safe) => expect(safeFileName(name)).toBe(safe))

test.each(['', 'data:,', `data:image/png;base64,${btoa('MZ')}`])('%j is no picture, and is refused', (address) => {
  expect(() => pictureFile('Report', address)).toThrow('No picture')
})

test('a picture gets its type and extension by its content', () => {
  const address = `data:image/png;base64,${btoa('\xff\xd8\xff')}`
  expect(pictureFile('Report', address)).toMatchObject({ type: 'image/jpeg', name: expect.stringMatching(/jpg$/) })
})

test('a cell with separators, quotes or line breaks stays one cell', () => {
  const columns = [
    { label: 'To, from', value: 'name' },
    { label: 'Amount', value: 'amount' },
  ]
  const rows = [{ name: 'Hla "Hla", Ltd', amount: 0 }, { name: '=1\n+1' }, { name: 'a;=1', amount: 'b\t=1' }]
  expect(toCsv(columns, rows, (value) => String(value ?? ''))).toBe(
    '"To, from",Amount\n"`Hla ""Hla"", Ltd",`0\n`=1 +1,`\n"`a;=1",`b =1\n',
  )
})
