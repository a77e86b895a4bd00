import { fireEvent, render, screen } from '@testing-library/react'
import type { PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { resolveTileIcon } from '@/assets/resolveIcon'
import { store } from '@/store/container'
import { CatalogueList } from './CatalogueList'

vi.mock(import('@/assets/resolveIcon'), { spy: true })

const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>

test('of five hundred tiles those in sight are drawn, and none of them anew after one more letter', () => {
  const dataList = Array.from({ length: 500 }, (_, place) => ({ title: `Service ${place}`, icon: 'x', enabled: true }))
  const given = [{ title: 'All', enabled: true, dataList }]
  const { rerender } = render(<CatalogueList given={given} search="serv" />, { wrapper })
  const drawn = vi.mocked(resolveTileIcon).mock.calls.length
  expect(drawn).toBeGreaterThan(20)
  expect(drawn).toBeLessThan(50)
  rerender(<CatalogueList given={given} search="servi" />)
  expect(resolveTileIcon).toHaveBeenCalledTimes(drawn)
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
