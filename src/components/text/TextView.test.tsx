import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { TextView } from './TextView'

test('only wording is read for tags and line breaks', () => {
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

test.each([
  [undefined, 'Aye\u202E 5000'],
  [true, '\u202DAye\u202E 5000'],
  [true, '<b>Aye\u202E</b> 5000'],
] as const)('no name turns round the amount behind it: wording %j, %j', (isWording, words) => {
  expect(render(<TextView isWording={isWording}>{words}</TextView>).container.textContent).toBe('Aye 5000')
})

test('Burmese words have room for their marks in an English app', () => {
  render(['Aye Chan', 'အေးချမ်း'].map((name) => <TextView key={name}>{name}</TextView>))
  const [latin = 0, burmese = 0] = ['Aye Chan', 'အေးချမ်း'].map((name) =>
    parseFloat(getComputedStyle(screen.getByText(name)).lineHeight),
  )
  expect(burmese).toBeGreaterThan(latin)
})
