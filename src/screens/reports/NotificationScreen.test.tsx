import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { NotificationScreen } from './NotificationScreen'

vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))
beforeAll(() => openStore(() => {}))

test('notices can only be read, also if their page offers more', async () => {
  const layout_data = {
    report_configuration: { url: 'notices', field_configuration: { description: 'words' } },
    utilities: { isPrint: { enabled: true }, isShare: { enabled: true } },
  }
  vi.stubGlobal('fetch', async (_: string, { method }: RequestInit) =>
    Response.json({
      responseCode: 0,
      data:
        method === 'GET'
          ? { layout_data }
          : { VendorNotificationList: [{ words: String.raw`<b>Your bill</b>\nis due` }] },
    }),
  )
  render(
    <Provider store={store}>
      <NotificationScreen />
    </Provider>,
  )
  expect((await screen.findByText(/^Your bill/)).textContent).toBe('Your bill\nis due')
  expect(screen.queryAllByRole('button').map(({ ariaLabel }) => ariaLabel)).toEqual(['back'])
})
