import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { formatWording } from '@/core/values/paths'
import { TextView } from './TextView'

test('tags and line breaks are only read in wording', () => {
  const note = 'size <M>, <b>x</b>\\n<LineBreak>'
  render(
    <>
      <TextView testLabel="data">{note}</TextView>
      <TextView testLabel="wording" isWording>
        {note}
      </TextView>
    </>,
  )
  expect(screen.getByTestId('data').textContent).toBe(note)
  expect(screen.getByTestId('wording').textContent).toBe('size <M>, x\n\n')
})

test('texts from other users have one line, also inside wording', () => {
  const name = 'Golden Shop\n\u2028\nAmount 4,500.00'
  const lines = { hasLines: true, children: 'Terms:\n1. None' }
  render(
    <>
      <TextView testLabel="name">{name}</TextView>
      <TextView testLabel="part">{' *'}</TextView>
      <TextView testLabel="words" {...lines} />
      <TextView testLabel="sentence" isWording>
        {formatWording('Paid<LineBreak>to <b>{name}</b>', { name })}
      </TextView>
    </>,
  )
  const shown = ['name', 'part', 'words', 'sentence'].map((id) => screen.getByTestId(id).textContent)
  const line = 'Golden Shop Amount 4,500.00'
  expect(shown).toEqual([line, ' *', 'Terms:\n1. None', `Paid\nto ${line}`])
})

test.each([
  [undefined, 'Aye\u202E 5000'],
  [true, '\u202DAye\u202E 5000'],
  [true, '<b>Aye\u202E</b> 5000'],
] as const)('a name can not reverse the amount behind it: wording %j, %j', (isWording, words) => {
  expect(render(<TextView isWording={isWording}>{words}</TextView>).container.textContent).toBe('Aye 5000')
})

test.each([undefined, { fontSize: 24 }])('Burmese text has space for its marks in an English app, with %j', (style) => {
  render(
    ['Aye Chan', 'အေးချမ်း'].map((name) => (
      <TextView key={name} style={style}>
        {name}
      </TextView>
    )),
  )
  const [latin = 0, burmese = 0] = ['Aye Chan', 'အေးချမ်း'].map((name) =>
    parseFloat(getComputedStyle(screen.getByText(name)).lineHeight),
  )
  expect(burmese).toBeGreaterThan(latin)
  expect(latin).toBeGreaterThan(style?.fontSize ?? 0)
})
