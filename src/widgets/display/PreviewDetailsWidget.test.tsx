import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { openRoute } from '@/navigation/navigator'
import { store } from '@/store/container'
import { FormComponent } from '../form/FormComponent'

vi.mock(import('@/navigation/navigator'), { spy: true })

const dataList = [
  { label: 'Name', responseBindFrom: 'name' },
  { label: 'Seats', responseBindFrom: 'seats' },
  { label: 'Ticket', responseBindFrom: 'none', isView: true },
  { label: 'Contract', value: 'contract.pdf', isDownload: true },
]
const onChangeStep = vi.fn<(step: unknown) => void>()

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })))

function draw(options: object) {
  const preview = field('preview_details', 'trip', { headerTitle: 'Trip', dataList, ...options })
  const { form } = openForm([preview], { savedData: { name: 'Aye Chan', seats: 3 }, onChangeStep })
  render(
    <Provider store={store}>
      <FormComponent form={form} />
    </Provider>,
  )
  return form
}
const values = () =>
  dataList.flatMap(({ label }) =>
    screen.queryAllByTestId(`tv${label}`).map(({ nextElementSibling }) => nextElementSibling?.textContent),
  )

test('a summary prefers the values of its own record, updates with the page, and can be closed', async () => {
  const form = draw({ savedData: { name: 'Min Thu' } })
  expect(values()).toEqual(['Min Thu', '3', '-', 'contract.pdf'])
  expect(screen.getAllByTestId('tvDownload').map(({ ariaLabel }) => ariaLabel)).toEqual(['Download, Contract'])
  act(() => form.setHost({ savedData: { seats: 2 } }))
  expect(values()[1]).toBe('2')
  await press('Trip')
  expect([values(), screen.getByRole('button', { name: 'Trip' }).ariaExpanded]).toEqual([[], 'false'])
})

test('its edit button opens a screen, or else a step', async () => {
  vi.mocked(openRoute).mockReturnValue()
  draw({ editable: { enabled: true, steps: 2 } })
  await press('EDIT Trip')
  expect([onChangeStep.mock.calls, vi.mocked(openRoute).mock.calls]).toEqual([[['2']], []])
  draw({ headerTitle: 'Way', editable: { enabled: true, steps: 2, screen_name: 'Way?id=1' } })
  await press('EDIT Way')
  expect([onChangeStep.mock.calls.length, vi.mocked(openRoute).mock.calls]).toEqual([1, [['Way?id=1']]])
})
