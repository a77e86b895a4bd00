import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ResultView } from './ResultView'

test.each([
  ['success', 'Pay bill'],
  ['failed', 'Pay bill'],
  ['pending', 'Pay billYour change may have been made. Please check before you try again.'],
] as const)('the result "%s" says "%s"', (status, expected) => {
  render(<ResultView status={status} message="Pay bill" onBackPress={() => {}} />)
  expect(screen.getByRole('alert').textContent).toBe(expected)
})
