import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { ProfileDetailScreen } from './ProfileDetailScreen'

vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ key: 'A', params: {} }),
  useIsFocused: () => true,
}))

beforeAll(() => openStore(() => {}))

test('the profile shows the balance, also if home has not loaded it', async () => {
  const balanceData = [{ pouchExternalId: 'EMONEY', unusedValueMajor: 250000 }]
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ responseCode: 0, data: url.endsWith('getBalance') ? { balanceData } : { UserAccount: [{}] } }),
  )
  render(
    <Provider store={store}>
      <ProfileDetailScreen />
    </Provider>,
  )
  expect((await screen.findByText(/250,000/)).textContent).toContain('250,000.00')
})

test("a profile shows the login's number as that of the user, and not as that of another person", async () => {
  AppCache.set({ LOGINUSERNAME: '0925', KEY_UserEntityID: 'E1' })
  const section = (ExternalId: string, sortOrder: number) => ({
    ExternalId,
    sortOrder,
    label: ExternalId,
    childParameter: [{ ExternalId: 'PHONE', ComponentType: 1, label: { locale: { en: 'Phone' } } }],
  })
  const fieldJson = { own: section('Me', 1), contact: section('Contact', 2) }
  const KycDetail = { Me: { PHONE: '+95925' }, Contact: { PHONE: '0977' } }
  const UserAccount = [{ UserAccountIdentifier: '0925', KycDetail }]
  vi.stubGlobal('fetch', async (url: string) =>
    Response.json({ responseCode: 0, data: url.includes('FieldDetails') ? { fieldJson } : { UserAccount } }),
  )
  render(
    <Provider store={store}>
      <ProfileDetailScreen />
    </Provider>,
  )
  const contact = await screen.findByRole('tab', { name: 'Contact' })
  const numberShown = () => screen.queryAllByText(/^(\+95925|0925|0977)$/).at(-1)?.textContent
  expect(numberShown()).toBe('0925')
  await act(async () => fireEvent.click(contact))
  expect(numberShown()).toBe('0977')
})
