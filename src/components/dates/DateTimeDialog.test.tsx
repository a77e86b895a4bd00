import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { OverlayHost } from '../overlays/OverlayHost'
import { DateTimeDialog } from './DateTimeDialog'

const wheel = vi.hoisted(() => vi.fn<(shows: { value: string }) => null>(() => null))
vi.mock('@/platform/views/dateTimePicker', () => ({ hasOwnDialog: false, DateTimePicker: wheel }))

test.each([
  ['2023-12-24', '2024-03-05'],
  ['2024-03-10', '2024-03-10'],
  ['2024-05-01', '2024-03-31'],
])('with %s in the field, a wheel from 5 to 31 March starts at %s, and "OK" chooses that', (value, first) => {
  const onPick = vi.fn<(day: string) => void>()
  const limits = { min: '2024-03-05', max: '2024-03-31' }
  render(
    <OverlayHost>
      <DateTimeDialog mode="date" value={value} {...limits} onPick={onPick} onClose={() => {}} />
    </OverlayHost>,
  )
  expect(wheel.mock.lastCall?.[0].value).toBe(first)
  fireEvent.click(screen.getByRole('button', { name: 'OK' }))
  expect(onPick).toHaveBeenCalledExactlyOnceWith(first)
})
