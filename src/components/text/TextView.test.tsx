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
