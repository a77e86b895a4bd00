import { fireEvent, render, screen } from '@testing-library/react'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { resolveTileIcon } from '@/assets/resolveIcon'
import { store } from '@/store/container'
import { CatalogueList } from './CatalogueList'

vi.mock(import('@/assets/resolveIcon'), { spy: true })

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>

test('only visible tiles are drawn, and none of them is redrawn while the user types', () => {
  const dataList = Array.from({ length: 500 }, (_, index) => ({ title: `Service ${index}`, icon: 'x', enabled: true }))
  const categories = [{ title: 'All', enabled: true, dataList }]
  const { rerender } = render(<CatalogueList categories={categories} search="serv" />, { wrapper })
  const drawn = vi.mocked(resolveTileIcon).mock.calls.length
  expect(drawn).toBeGreaterThan(20)
  expect(drawn).toBeLessThan(50)
  rerender(<CatalogueList categories={categories} search="servi" />)
  expect(resolveTileIcon).toHaveBeenCalledTimes(drawn)
})

test('a press folds only one of two categories with the same name', () => {
  const category = (service: string) => ({
    title: 'Travel',
    enabled: true,
    dataList: [{ title: service, enabled: true }],
  })
  render(<CatalogueList categories={[category('Bus'), category('Taxi')]} />, { wrapper })
  fireEvent.click(screen.getAllByRole('button', { name: 'Travel' })[0]!)
  expect(screen.queryByText('Bus')).toBeNull()
  screen.getByText('Taxi')
})
