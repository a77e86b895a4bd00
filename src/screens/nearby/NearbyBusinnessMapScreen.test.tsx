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

const kinds = [
  { label: 'Agents', value: 1 },
  { label: 'Shops', value: 2 },
  { label: 'All', value: '' },
]

test.each([
  ['2', 'Shops'],
  ['', 'All'],
])("the page's first field, even without a row around it, lists the kinds: %j is %s", async (defaultValue, name) => {
  vi.spyOn(LocationService, 'getLatestLocation').mockResolvedValue({ status: 'denied' })
  const layout_data = { page_field_configuration: [{ input_type: 'radio', options: { defaultValue, options: kinds } }] }
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { layout_data } }))
  render(
    <Provider store={store}>
      <NearbyBusinnessMapScreen />
    </Provider>,
  )
  expect((await screen.findByText(name)).textContent).toBe(name)
})
