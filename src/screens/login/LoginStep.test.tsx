import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { useForm, usePage } from '@/widgets/form/useForm'
import { LoginStep } from './LoginStep'

const choice = { input_type: 'language_select', options: {} }
const number = { input_type: 'text', options: { name: 'username', label: 'Mobile number' } }

function Step({ layout, isFirst }: { layout: object; isFirst: boolean }) {
  const page = usePage(layout)
  return <LoginStep form={useForm(page, {})} page={page} isFirst={isFirst} onBack={() => {}} />
}

const draw = (layout: object, isFirst: boolean) =>
  render(
    <Provider store={store}>
      <Step layout={layout} isFirst={isFirst} />
    </Provider>,
  )

test.each([
  ['the page', true, [number], 1],
  ['a field', false, [choice, number], 1],
  ['both', true, [choice, number], 1],
  ['nobody', false, [number], 0],
])('where %s asks for a choice of the language', (_name, language_selection, page_field_configuration, count) => {
  draw({ language_selection, page_field_configuration }, true)
  screen.getByLabelText('Mobile number')
  expect(screen.queryAllByRole('button', { name: 'Change Language' })).toHaveLength(count)
})

test('the head of the page for the code says so', () => {
  const options = { title: { onOTP: { default: true } }, image: { onOTP: { url: 'IC_NewPending' } } }
  draw({ page_field_configuration: [{ input_type: 'header', options }] }, false)
  expect(screen.getByRole('heading').textContent).toBe('Verify Code')
})
