import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ResultView } from './ResultView'

test.each([
  ['success', 'Pay bill'],
  ['failed', 'Pay bill'],
  ['pending', 'Pay billNo answer yet. Before you try again, check whether it went through.'],
] as const)('the result "%s" says "%s"', (status, expected) => {
  render(<ResultView status={status} message="Pay bill" onBackPress={() => {}} />)
  expect(screen.getByRole('alert').textContent).toBe(expected)
})
