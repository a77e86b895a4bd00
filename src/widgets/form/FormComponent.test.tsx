import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { field, openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { FormComponent } from './FormComponent'

const drawn = vi.hoisted(() => [] as string[])
vi.mock(import('../frame'), async (load) => {
  const { frameOf } = await load()
  return {
    frameOf: (options, style) => {
      drawn.push(options.name ?? '')
      return frameOf(options, style)
    },
  }
})

test('input redraws only its own field and those that it shows, and opening a list redraws none', async () => {
  const later = { isDependent: true, dependency: [{ name: 'f0', isNonEmpty: true }] }
  const fields = Array.from({ length: 300 }, (_, index) => field('text', `f${index}`, { label: `f${index}` }))
  const list = field('select', 'list', { label: 'List', options: [{ label: 'One', value: '1' }] })
  const { form } = openForm([
    ...fields,
    field('text', 'later', { label: 'Later', ...later }),
    list,
    field('file', 'photo'),
  ])
  render(
    <Provider store={store}>
      <OverlayHost>
        <FormComponent form={form} />
      </OverlayHost>
    </Provider>,
  )
  const type = (value: string) => {
    drawn.length = 0
    fireEvent.change(screen.getByLabelText('f0'), { target: { value } })
    return [...new Set(drawn)]
  }
  expect(type('a')).toEqual(['f0', 'later'])
  expect(type('ab')).toEqual(['f0'])
  screen.getByLabelText('Later')
  expect(type('')).toEqual(['f0'])
  expect(screen.queryByLabelText('Later')).toBeNull()

  drawn.length = 0
  act(() => form.find('photo')?.setFile({ uri: 'data:,', fileName: 'a.jpg', type: 'image/jpeg', fileSize: 1 }))
  screen.getByText('a.jpg')
  expect([...new Set(drawn)]).toEqual(['photo'])

  act(() => screen.getByLabelText('f0').blur())
  drawn.length = 0
  fireEvent.click(screen.getByLabelText('List'))
  await screen.findByLabelText('One')
  expect(drawn).toEqual([])
})

test.each([
  ['a name', field('preview_details', 'target', { dataList: [{ responseBindFrom: 'data.name' }] }), 'U Ba'],
  ['a count', field('quantity', 'target'), '3'],
  ['a switch', field('switch', 'target'), 'true'],
])('%s that changes after "Next" has a hint, although it is read-only', async (_, target, name) => {
  const check = { onBlurURL: 'check', blurBindIn: 'target', blurResponseField: 'name' }
  const { at, calls, form } = openForm([field('text', 'mobile', check), target], { confirmationLines: () => [] })
  render(<FormComponent form={form} />)
  act(() => at('mobile').set('0925'))
  await act(async () => {
    const submit = form.submit()
    await calls[0]?.answer({ data: { name } })
    await submit
  })
  expect(screen.getAllByText('Something has changed here. Check it before you go on.')).toHaveLength(1)
})

test('a refused submit leads to the first error on the page, even if a later one was visible before', async () => {
  const choice = (name: string) =>
    field('select', name, { label: name, required: true, options: [{ label: 'One', value: '1' }] })
  const { at, form } = openForm([choice('First'), choice('Second')])
  render(<FormComponent form={form} />)
  act(() => at('Second').patch({ error: 'Not available' }))
  await act(async () => form.submit())
  await waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText(/^First/)))
})
