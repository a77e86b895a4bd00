import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { CustomThemeScreen } from './CustomThemeScreen'

test.each([
  ['Light', 'Dark'],
  ['Pink', 'Orange'],
])('an arrow key moves from %s to %s', (from, to) => {
  render(<CustomThemeScreen />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> })
  const choice = (name: string) => screen.getByRole('radio', { name })
  act(() => choice(from).focus())
  fireEvent.keyDown(choice(from), { key: 'ArrowRight' })
  expect(document.activeElement).toBe(choice(to))
})
