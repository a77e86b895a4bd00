import { fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { openRoute } from '@/navigation/navigator'
import { getState, store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { ProfileScreenV2 } from './ProfileScreenV2'

vi.mock(import('@/navigation/navigator'), { spy: true })
vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ key: 'A', params: { userIdentifier: '0977' } }),
  useIsFocused: () => true,
}))

test("another person's profile is never stored as the user's own, and its button leads to the same person", async () => {
  await openStore(() => {})
  AppCache.set({ LOGINUSERNAME: '0925', KEY_IsLogin: true })
  const name = { input_type: 'label', options: { name: 'name', responseBindFrom: 'UserAccount[0].KycDetail.Me.NAME' } }
  const layout_data = {
    page_field_configuration: [{ row: [name] }, { row: [{ input_type: 'button', options: { label: 'All' } }] }],
    page_submit_configuration: { page_submit_on_mobile_success_url: 'ProfileDetailScreen' },
  }
  // Without a number, the answer itself doesn't tell whose account it is.
  const accountOf = (NAME: string) => ({ UserAccount: [{ KycDetail: { Me: { NAME } } }] })
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) =>
    Response.json({
      responseCode: 0,
      data: { layout_data, ...accountOf(String(body).includes('0977') ? 'Hla Hla' : 'Aye Chan') },
    }),
  )
  render(
    <Provider store={store}>
      <ProfileScreenV2 />
    </Provider>,
  )
  await screen.findByText('Hla Hla')
  expect(JSON.stringify(getState())).not.toContain('Hla Hla')
  fireEvent.click(screen.getByRole('button', { name: 'All' }))
  await waitFor(() =>
    expect(openRoute).toHaveBeenCalledWith('ProfileDetailScreen', expect.objectContaining({ userIdentifier: '0977' })),
  )
})
