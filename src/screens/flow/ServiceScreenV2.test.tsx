import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { pause } from '@/components/buttons/pause.testing'
import { openStore } from '@/store/openStore'
import { store } from '@/store/container'
import { ServiceScreenV2 } from './ServiceScreenV2'

vi.mock('@react-navigation/native', async (load) => ({
  ...(await load<object>()),
  useRoute: () => ({ params: { page_id: 'BILLS' } }),
  useIsFocused: () => true,
  useNavigation: () => ({ isFocused: () => true }),
}))

beforeAll(() => openStore(() => {}))
afterEach(() => vi.unstubAllGlobals())

const next = { input_type: 'button', options: { name: 'next', label: 'Next' } }
const step = (page_title: string, input_type: string, options: object) => ({
  step_data: { page_title, page_field_configuration: [{ row: [{ input_type, options }] }, { row: [next] }] },
})
const press = async (name: string) => {
  await pause()
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name }).at(-1)!))
}

test('whoever goes back for another customer finds the bills of that one', async () => {
  const fetchData = { enabled: true, URL: 'bills', method: 'POST', request: [{ key: 'of', value: 'request.1.mobile' }] }
  const stepData = [
    step('Customer', 'text', { name: 'mobile', label: 'Mobile' }),
    step('Bills', 'listwidgetType2', {
      name: 'bills',
      fetchData,
      listKey: 'data.bills',
      field_list: [{ type: 'Type_String', value: 'of' }],
    }),
    step('Confirm', 'text', { name: 'note', label: 'Note' }),
  ]
  vi.stubGlobal('fetch', async (_url: string, { method, body }: RequestInit) => {
    if (method === 'GET') return Response.json({ responseCode: 0, data: { layout_data: { stepData } } })
    const { data } = JSON.parse(String(body)) as { data: { of: string } }
    return Response.json({ responseCode: 0, data: { bills: [{ of: `Bill of ${data.of}` }] } })
  })
  render(
    <Provider store={store}>
      <ServiceScreenV2 />
    </Provider>,
  )
  fireEvent.change(await screen.findByLabelText('Mobile'), { target: { value: '0911' } })
  await press('Next')
  await screen.findByText('Bill of 0911')
  await press('Next')
  await press('back')
  await press('back')
  fireEvent.change(screen.getByLabelText('Mobile'), { target: { value: '0922' } })
  await press('Next')
  await screen.findByText('Bill of 0922')
  expect(screen.queryByText('Bill of 0911')).toBeNull()
})
