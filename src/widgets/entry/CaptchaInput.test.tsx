import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { Cell } from '../form/Cell'

test.each([false, true])('only the text in the picture is valid; a submit renews it: %s', async (renewsCaptcha) => {
  const { form, at, errorOf } = openForm([field('captcha', 'captcha', { label: 'Text', maxLength: '4' })], {
    renewsCaptcha,
  })
  const { container } = render(
    <Provider store={store}>
      <Cell field={at('captcha')} style={undefined} />
    </Provider>,
  )
  const input = screen.getByRole<HTMLInputElement>('textbox')
  const type = (value: string) => fireEvent.change(input, { target: { value } })
  const shown = () => /\w{4}$/.exec(container.textContent ?? '')?.[0] ?? ''
  const isAccepted = async () => {
    await act(() => form.submit())
    return errorOf('captcha') === undefined
  }
  const first = shown()
  expect(first).toHaveLength(4)
  expect(await isAccepted()).toBe(false)
  type(first)
  expect(await isAccepted()).toBe(true)

  expect([input.value === '', shown() === first]).toEqual([renewsCaptcha, !renewsCaptcha])

  fireEvent.click(screen.getByRole('button', { name: 'Refresh' }))
  expect([input.value, shown() === first]).toEqual(['', false])
  type(first)
  expect(await isAccepted()).toBe(false)
})
