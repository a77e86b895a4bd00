import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { TabStrip } from './TabStrip'

test.each([
  { current: 1, stop: 'Two', next: 2 },
  { current: -1, stop: 'One', next: 1 },
])(
  'if tab $current is chosen, the Tab key reaches "$stop", and an arrow key opens tab $next',
  ({ current, stop, next }) => {
    const onChoose = vi.fn<(index: number) => void>()
    render(<TabStrip titles={['One', 'Two', 'Three']} current={current} onChoose={onChoose} numOfItems={3} />)
    const stops = screen.getAllByRole('tab').filter(({ tabIndex }) => tabIndex === 0)
    expect(stops.map(({ textContent }) => textContent)).toEqual([stop])
    fireEvent.keyDown(stops[0]!, { key: 'ArrowRight' })
    expect(onChoose).toHaveBeenCalledExactlyOnceWith(next)
  },
)
