import { act, fireEvent, render, screen } from '@testing-library/react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { beforeEach, expect, test, vi } from 'vitest'
import { UserAvatarType } from '@/core/constants'
import { openRoute } from '@/navigation/navigator'
import { AppCache } from '@/store/preferences'
import { store } from '@/store/container'
import { UserAvatar } from './UserAvatar'

vi.mock(import('@/navigation/navigator'), { spy: true })

const loadAccount = (account: object) =>
  store.dispatch({
    type: 'GET_USER_ACCOUNT_SUCCESS',
    payload: { statusCode: 200, responseCode: 0, data: { UserAccount: [account] } },
  })
const shown = (avatar: ReactNode) => {
  const { container, unmount } = render(<Provider store={store}>{avatar}</Provider>)
  const texts = [...container.querySelectorAll('[dir=auto]')].map((text) => text.textContent)
  unmount()
  return texts
}
const agent = { UserAccountIdentifier: '09250000004', FULL_NAME_IN_ENGLISH: 'Ma Sandar', CONSUMER_TYPE: 'Gold' }

beforeEach(() => {
  store.dispatch({ type: 'ACTION_LOGOUT', payload: 'otherUser' })
  AppCache.set({ FIRSTNAME: 'Ma Sandar', MOBILENO: '09250000004' })
})

test('the name comes from the bank, and before the login from the last one', () => {
  const mask = { enabled: true }
  expect(shown(<UserAvatar showWelCome />)).toEqual(['Welcome Back Ma Sandar'])
  act(() => void loadAccount({ ...agent, FULL_NAME_IN_ENGLISH: '' }))
  expect(shown(<UserAvatar showMobile displayAsMask={mask} />)).toEqual(['09250000004', '*******0004'])
  act(() => void loadAccount(agent))
  expect(shown(<UserAvatar type={UserAvatarType.ProfileFromSideMenu} />)).toEqual(['MA SANDAR', 'Gold'])
})

test('a customer whose account is refused is never shown with the name of the agent', () => {
  act(() => void loadAccount(agent))
  expect(shown(<UserAvatar account={{}} showMobile />)).toEqual(['', '-'])
  expect(shown(<UserAvatar account={{ FULL_NAME_IN_ENGLISH: 'Min Thu' }} showMobile />)).toEqual(['MIN THU', '-'])
})

test('the name in the side menu opens the profile', () => {
  render(<UserAvatar type={UserAvatarType.SideMenu} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  })
  fireEvent.click(screen.getByRole('button', { name: 'MA SANDAR, Profile' }))
  expect(vi.mocked(openRoute).mock.calls).toEqual([
    ['ProfileScreenV2', expect.objectContaining({ title: 'My Profile' })],
  ])
})
