import { act, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { LanguageSheet } from './LanguageSheet'

test('languages that arrive while the sheet is open are visible at once', () => {
  render(<LanguageSheet close={() => {}} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  expect(screen.queryAllByRole('radio')).toEqual([])
  act(() => AppCache.set({ KEY_LANGUAGES: [{ locale: 'mm', name: 'Burmese' }] }))
  screen.getByRole('radio', { name: 'Burmese' })
})
