import { fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { field, openForm } from '../forms/samples'
import { store } from '../store/store'
import { FormComponent } from './FormComponent'

const drawn = vi.hoisted(() => [] as string[])
vi.mock(import('./frame'), async (load) => {
  const { frameOf } = await load()
  return {
    frameOf: (options, style) => {
      drawn.push(options.name ?? '')
      return frameOf(options, style)
    },
  }
})

test('a character draws its field anew, and the one that it brings up', () => {
  const later = { isDependent: true, dependency: [{ name: 'f0', isNonEmpty: true }] }
  const fields = ['f0', 'f1', 'f2'].map((name) => field('text', name, { label: name }))
  const { form } = openForm([...fields, field('text', 'later', { label: 'Later', ...later }), field('button', 'go')])
  render(
    <Provider store={store}>
      <FormComponent form={form} />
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
})
