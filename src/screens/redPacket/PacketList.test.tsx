import { render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { PacketList } from './PacketList'

test('a long list first draws as few rows as a short one', () => {
  const packets = (count: number) =>
    Array.from({ length: count }, (_, index) => ({ TransactionId: `P${index}`, TransactionType: 'CR', Amount: '5' }))
  const rowsOf = (count: number) => {
    const { unmount } = render(<PacketList data={packets(count)} />)
    const { length } = screen.getAllByRole('button')
    unmount()
    return length
  }
  const short = rowsOf(50)
  expect(short).toBeLessThan(50)
  expect(rowsOf(500)).toBe(short)
})
