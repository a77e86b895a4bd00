import { render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test } from 'vitest'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { useForm, usePage } from '@/widgets/form/useForm'
import { LoginStep } from './LoginStep'

const language = { input_type: 'language_select', options: {} }
const number = { input_type: 'text', options: { name: 'username', label: 'Mobile number' } }

function Step({ layout, isFirst }: { layout: object; isFirst: boolean }) {
  const page = usePage(layout)
  return <LoginStep form={useForm(page, { isLogin: true })} page={page} isFirst={isFirst} onBack={() => {}} />
}

const draw = (layout: object, isFirst: boolean) =>
  render(
    <Provider store={store}>
      <Step layout={layout} isFirst={isFirst} />
    </Provider>,
  )

test.each([
  ['without', [number]],
  ['with', [language, number]],
])('a first page %s a language field shows one button for the language', (_name, page_field_configuration) => {
  draw({ page_field_configuration }, true)
  screen.getByLabelText('Mobile number')
  expect(screen.getAllByRole('button', { name: 'Change Language' })).toHaveLength(1)
})

test.each([
  ['asks for', [number], ''],
  ["doesn't ask for", [], '0925'],
])('on a page that %s the name, browsers save the password of that user', (_what, fields, name) => {
  AppCache.set({ LOGINUSERNAME: '0925' })
  const password = { input_type: 'text', options: { name: 'password', type: 'password' } }
  const { container } = draw({ page_field_configuration: [...fields, password] }, true)
  const users = container.querySelectorAll<HTMLInputElement>('[autocomplete="username"]')
  expect(Array.from(users, ({ value }) => value)).toEqual([name])
})

test.each([
  ['can type the password at once', false],
  ['and who logs in by fingerprint, sees no keyboard behind that question', true],
])('a user whom the phone knows %s', (_, KEY_Fingerprint) => {
  AppCache.set({ KEY_Fingerprint })
  const password = { input_type: 'text', options: { name: 'password', label: 'Password', type: 'password' } }
  draw({ page_field_configuration: [password] }, true)
  expect(document.activeElement === screen.getByLabelText('Password')).toBe(!KEY_Fingerprint)
})

test('the header of the page for the OTP shows its own title', () => {
  const options = { title: { onOTP: { default: true } }, image: { onOTP: { url: 'IC_NewPending' } } }
  draw({ page_field_configuration: [{ input_type: 'header', options }] }, false)
  expect(screen.getByRole('heading').textContent).toBe('Verify Code')
})
