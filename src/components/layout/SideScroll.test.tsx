import { fireEvent, render, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { SideScroll } from './SideScroll'

test('pages without a width, such as below another screen, report no swipe', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const onSwipe = vi.fn<(index: number) => void>()
  render(
    <SideScroll isPaged current={0} onSwipe={onSwipe}>
      <p>First</p>
      <p>Second</p>
    </SideScroll>,
  )
  fireEvent.scroll(screen.getByText('First').closest('[tabindex="-1"]')!)
  vi.runAllTimers()
  expect(onSwipe).not.toHaveBeenCalled()
})
