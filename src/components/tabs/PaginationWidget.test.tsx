import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { PaginationWidget } from './PaginationWidget'

function Pages({ count, from }: { count: number; from: number }) {
  const [page, setPage] = useState(from)
  return (
    <PaginationWidget
      row={Array.from({ length: count }, (_, index) => index + 1)}
      selectedPage={page}
      onPageChange={setPage}
    />
  )
}
const numbers = () => screen.queryAllByText(/^\d+$/).map(({ textContent }) => Number(textContent))
const selected = () => document.querySelector('[aria-current=page]')?.textContent

test.each([
  [1, 1, [], [], undefined],
  [7, 5, ['Next'], [3, 4, 5, 6, 7], '6'],
  [12, 3, ['Next'], [1, 2, 3, 4, 5], '4'],
  [12, 1, ['Last page'], [8, 9, 10, 11, 12], '12'],
  [12, 1, ['Last page', 'First page'], [1, 2, 3, 4, 5], '1'],
  [7, 5, ['Next', '3', 'Previous'], [1, 2, 3, 4, 5], '2'],
])('with %i pages, from page %i on, pressing %j shows %j', (count, from, presses, shown, page) => {
  render(<Pages count={count} from={from} />)
  for (const name of presses) fireEvent.click(screen.getByRole('button', { name }))
  expect([numbers(), selected()]).toEqual([shown, page])
})
