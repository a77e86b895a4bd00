import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { CatalogueList } from './CatalogueList'

test('a press folds one category, even if another has its name', () => {
  const category = (service: string) => ({
    title: 'Travel',
    enabled: true,
    dataList: [{ title: service, enabled: true }],
  })
  render(<CatalogueList given={[category('Bus'), category('Taxi')]} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  fireEvent.click(screen.getAllByRole('button', { name: 'Travel' })[0]!)
  expect(screen.queryByText('Bus')).toBeNull()
  screen.getByText('Taxi')
})
