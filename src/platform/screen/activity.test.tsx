import { render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ActivityView } from './activity'

afterEach(() => {
  vi.useRealTimers()
  Reflect.deleteProperty(navigator, 'userActivation')
})

test('a chat in a frame keeps users logged in only while they write', () => {
  vi.useFakeTimers()
  const activation = { isActive: true }
  Object.defineProperty(navigator, 'userActivation', { value: activation, configurable: true })
  const onActivity = vi.fn<() => void>()
  render(
    <ActivityView onActivity={onActivity}>
      <iframe title="Chat" />
    </ActivityView>,
  )
  screen.getByTitle('Chat').focus()
  onActivity.mockClear()
  vi.advanceTimersByTime(5000)
  expect(onActivity).toHaveBeenCalled()

  activation.isActive = false
  onActivity.mockClear()
  vi.advanceTimersByTime(300_000)
  expect(onActivity).not.toHaveBeenCalled()
})
