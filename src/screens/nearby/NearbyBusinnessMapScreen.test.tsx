import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { beforeAll, expect, test, vi } from 'vitest'
import { LocationService } from '@/platform/device/location'
import { store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { NearbyBusinnessMapScreen } from './NearbyBusinnessMapScreen'

vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ params: { page_id: 'NEAR1' } }),
  useIsFocused: () => true,
}))

beforeAll(() => openStore(() => {}))

test("the page's first field lists the kinds of places, even without a row around it", async () => {
  vi.spyOn(LocationService, 'getLatestLocation').mockResolvedValue({ status: 'denied' })
  const options = {
    defaultValue: '2',
    options: [
      { label: 'Agents', value: 1 },
      { label: 'Shops', value: 2 },
    ],
  }
  const layout_data = { page_field_configuration: [{ input_type: 'radio', options }] }
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { layout_data } }))
  render(
    <Provider store={store}>
      <NearbyBusinnessMapScreen />
    </Provider>,
  )
  expect((await screen.findByText('Shops')).textContent).toBe('Shops')
})
