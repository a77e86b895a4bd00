import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { Text } from 'react-native'
import { expect, test } from 'vitest'
import { IndicatorViewPager } from './IndicatorViewPager'

const titles = ['In', 'Out', 'Failed']

function Pages() {
  const [page, setPage] = useState(0)
  return (
    <IndicatorViewPager page={page} onPageScroll={setPage} titles={titles}>
      {titles.map((title) => (
        <Text key={title}>{title} list</Text>
      ))}
    </IndicatorViewPager>
  )
}

test('tabs open their pages by touch and by arrow keys, which stop at the ends', () => {
  render(<Pages />)
  const chosen = () => screen.getByRole('tab', { selected: true })
  const press = (key: string) => fireEvent.keyDown(document.activeElement ?? document.body, { key })

  fireEvent.click(screen.getByRole('tab', { name: 'Out' }))
  expect(chosen().textContent).toBe('Out')

  act(() => chosen().focus())
  press('ArrowRight')
  press('ArrowRight')
  expect(chosen().textContent).toBe('Failed')
  expect(document.activeElement).toBe(chosen())
  press('Home')
  expect(chosen().textContent).toBe('In')
  expect(screen.getByRole('tabpanel', { name: 'In' }).textContent).toBe('In list')
})
