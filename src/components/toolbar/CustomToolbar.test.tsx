import { fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CustomToolbar } from './CustomToolbar'

const onSearchText = vi.fn<(text: string) => void>()
const onVisibleSearch = vi.fn<(isVisible: boolean) => void>()
beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

const button = (name: string) => screen.getByRole('button', { name })
const box = () => screen.queryByRole<HTMLInputElement>('textbox')
const type = (value: string) => fireEvent.change(box()!, { target: { value } })

test.each(['Cancel', 'Search here...'])('"%s" closes the search and clears its text', (closing) => {
  render(<CustomToolbar searchable onSearchText={onSearchText} onVisibleSearch={onVisibleSearch} />)
  expect(box()).toBeNull()
  fireEvent.click(button('Search here...'))
  expect(document.activeElement).toBe(box())
  type('rice ')
  vi.advanceTimersByTime(1000)
  fireEvent.click(button(closing))
  expect(box()).toBeNull()
  expect(onSearchText.mock.calls).toEqual([['rice'], ['']])
  expect(onVisibleSearch.mock.calls).toEqual([[true], [false]])
})

test('a search that the screen keeps open is cleared, and the screen is notified', () => {
  const onSearchCancel = vi.fn<() => void>()
  render(<CustomToolbar visibleSearch isClear onSearchText={onSearchText} onSearchCancel={onSearchCancel} />)
  type('rice')
  fireEvent.click(button('Clear'))
  expect([box()?.value, onSearchCancel.mock.calls.length]).toEqual(['', 0])
  type('tea')
  fireEvent.click(button('Cancel'))
  expect([box()?.value, onSearchCancel.mock.calls.length]).toEqual(['', 1])
  expect(onSearchText.mock.calls).toEqual([['rice'], [''], ['tea'], ['']])
})

test('the user can type several words into a search that the screen stores, and the screen can clear them', () => {
  function Screen() {
    const [search, setSearch] = useState('')
    return (
      <>
        <CustomToolbar visibleSearch searchText={search} onSearchText={setSearch} />
        <button onClick={() => setSearch('')}>Back</button>
      </>
    )
  }
  render(<Screen />)
  type('send ')
  expect(box()?.value).toBe('send ')
  type('send money')
  fireEvent.click(button('Back'))
  expect(box()?.value).toBe('')
})

test('the back arrow is visible without a network, too', () => {
  render(<CustomToolbar isBack />)
  expect(button('back').querySelector('img')?.src).toMatch(/^data:/)
})
