import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { openRoute } from '@/navigation/navigator'
import { AppCache } from '@/store/preferences'
import { store } from '@/store/container'
import { KycCard } from './KycCard'

vi.mock(import('@/navigation/navigator'), { spy: true })

const loadAccount = (KycLevel: string) =>
  store.dispatch({
    type: 'GET_USER_ACCOUNT_SUCCESS',
    payload: { statusCode: 200, responseCode: 0, data: { UserAccount: [{ KycLevel }] } },
  })

test.each([
  ['LKYC', '', 'Upgrade Velmora Level', true],
  ['LKYC', 'SOMETHING_NEW', 'Upgrade Velmora Level', true],
  ['LKYC', 'WAITING_FOR_REVIEW', 'Your KYC approval is pending', false],
  ['LKYC', 'EXPIRED_REQUEST', 'Your KYC verification failed', true],
  ['LKYC', 'PROCESSED', undefined, false],
  ['HKYC', '', undefined, false],
])('level %s with a request "%s" reads "%s"', (level, CurrentStateExternalId, title, opensScreen) => {
  vi.mocked(openRoute).mockClear()
  AppCache.set({ CurrentStateExternalId })
  render(<KycCard item={{ title: 'Update', screen_name: 'CustomerUpdateKYCScreen' }} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  expect(document.body.textContent).toBe('') // the account hasn't loaded yet
  act(() => void loadAccount(level))

  expect(title === undefined ? document.body.textContent === '' : screen.getByText(title)).toBeTruthy()
  const button = screen.queryByRole('button')
  if (button) fireEvent.click(button)
  expect(vi.mocked(openRoute).mock.calls.length).toBe(opensScreen ? 1 : 0)
  act(() => void store.dispatch({ type: 'ACTION_LOGOUT', payload: 'otherUser' }))
})
