import { fireEvent, render, screen } from '@testing-library/react'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { resolveTileIcon } from '@/assets/resolveIcon'
import { store } from '@/store/container'
import { CatalogueList } from './CatalogueList'

vi.mock(import('@/assets/resolveIcon'), { spy: true })

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>

test('one more letter in the search draws none of five hundred tiles anew that stay', () => {
  const dataList = Array.from({ length: 500 }, (_, place) => ({ title: `Service ${place}`, icon: 'x', enabled: true }))
  const given = [{ title: 'All', enabled: true, dataList }]
  const { rerender } = render(<CatalogueList given={given} search="serv" />, { wrapper })
  expect(resolveTileIcon).toHaveBeenCalledTimes(500)
  rerender(<CatalogueList given={given} search="servi" />)
  expect(resolveTileIcon).toHaveBeenCalledTimes(500)
})

test('a press folds one category, even if another has its name', () => {
  const category = (service: string) => ({
    title: 'Travel',
    enabled: true,
    dataList: [{ title: service, enabled: true }],
  })
  render(<CatalogueList given={[category('Bus'), category('Taxi')]} />, { wrapper })
  fireEvent.click(screen.getAllByRole('button', { name: 'Travel' })[0]!)
  expect(screen.queryByText('Bus')).toBeNull()
  screen.getByText('Taxi')
})
