import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { ResultView } from './ResultView'

test.each([
  ['success', undefined, 'Pay bill'],
  ['failed', 'No such bill', 'Pay billNo such bill'],
  ['pending', undefined, 'Pay billNo answer yet. Before you try again, check whether it went through.'],
] as const)('the result "%s" with the reason %j says "%s"', (status, reason, expected) => {
  render(<ResultView status={status} message="Pay bill" reason={reason} onBackPress={() => {}} />)
  expect(screen.getByRole('alert').textContent).toBe(expected)
})
