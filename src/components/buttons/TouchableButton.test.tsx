import { fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TouchableButton } from './TouchableButton'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// Each number is the time in milliseconds since the tap before.
test.each([
  { taps: [0, 100], counted: 1 },
  { taps: [0, 400], counted: 2 },
  { taps: [0, 200, 200, 200], counted: 1 },
  { taps: [0, 2400, 2400], isDisableAfterClick: true, counted: 1 },
  { taps: [0, 2600], isDisableAfterClick: true, counted: 2 },
  { taps: [0, 400], disabled: true, counted: 0 },
])('taps after $taps ms count $counted times', ({ taps, counted, ...props }) => {
  const press = vi.fn<() => void>()
  render(<TouchableButton label="Pay" onPress={press} {...props} />)
  for (const pause of taps) {
    vi.advanceTimersByTime(pause)
    fireEvent.click(screen.getByRole('button', { name: 'Pay' }))
  }
  expect(press).toHaveBeenCalledTimes(counted)
})

test('the space bar and Enter tick a box', () => {
  const press = vi.fn<() => void>()
  render(<TouchableButton role="checkbox" label="Agree" onPress={press} />)
  const box = screen.getByRole('checkbox', { name: 'Agree' })
  fireEvent.keyDown(box, { key: ' ' })
  vi.advanceTimersByTime(400)
  fireEvent.keyDown(box, { key: 'Enter' })
  fireEvent.keyUp(box, { key: 'Enter' })
  expect(press).toHaveBeenCalledTimes(2)
})
