import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { Provider } from 'react-redux'
import { afterEach, expect, test, vi } from 'vitest'
import { OverlayHost } from '@/components/overlays/OverlayHost'
import { field, openForm } from '@/forms/open/samples.testing'
import type { FormSubmitPayload } from '@/forms/page/types'
import { showAlert } from '@/navigation/overlays/alerts'
import { listenForSms } from '@/platform/device/smsCode'
import { store } from '@/store/container'
import { Cell } from '../form/Cell'
import { formHost } from '../form/formHost'

vi.mock(import('@/platform/device/smsCode'), { spy: true })

afterEach(() => vi.useRealTimers())

function draw(options: Record<string, unknown>, host: Parameters<typeof openForm>[1] = {}) {
  const opened = openForm([field('otp', 'otp', { label: 'Code', maxLength: '4', secure: false, ...options })], host)
  render(
    <Provider store={store}>
      <Cell field={opened.at('otp')} style={undefined} />
    </Provider>,
  )
  const input = screen.getByLabelText<HTMLInputElement>('Code')
  const type = (value: string) => fireEvent.change(input, { target: { value } })
  return { ...opened, input, type, value: () => opened.optionsOf('otp').updatedValue }
}

test('the form gets an OTP only when it is complete, and clears it after use', () => {
  const { at, input, type, value } = draw({})
  type('123')
  expect([input.value, value()]).toEqual(['123', ''])
  type('12 34 5')
  expect([input.value, value()]).toEqual(['1234', '1234'])
  type('123')
  expect([input.value, value()]).toEqual(['123', ''])
  // A tap on a cell deletes its character and those after it.
  fireEvent.click(screen.getByText('2'))
  expect([input.value, value()]).toEqual(['1', ''])
  type('1234')
  act(() => at('otp').set(''))
  expect(input.value).toBe('')
})

test.each([
  ['123', []],
  ['', [undefined]],
  ['1234', ['1234']],
])('a page with an optional PIN of which the user has typed "%s" sends %j', async (typed, sent) => {
  const onSubmit = vi.fn<(payload: FormSubmitPayload) => void>()
  const { form, type, errorOf } = draw({}, { ...formHost, onSubmit })
  type('12')
  type(typed)
  await act(() => form.submit())
  expect(onSubmit.mock.calls.map(([{ request }]) => request.otp)).toEqual(sent)
  expect(errorOf('otp')).toBe(sent.length > 0 ? undefined : 'Please enter valid otp')
})

test.each([
  ['refused', true],
  ['accepted', false],
])('after an OTP was %s, the cursor is ready for the next one: %s', async (_, isRefused) => {
  render(<OverlayHost>{null}</OverlayHost>)
  const onSubmit = () => void (isRefused && showAlert({ title: 'Wrong code', positiveText: 'Close' }))
  const { form, input, type } = draw({}, { ...formHost, onSubmit })
  type('1234')
  await act(() => form.submit())
  if (isRefused) fireEvent.click(screen.getByRole('button', { name: 'Close' }))
  await waitFor(() => expect(screen.queryByText('Wrong code')).toBeNull())
  expect([input.value, document.activeElement === input]).toEqual(['', isRefused])
})

test.each([
  ['number', 'G-12 34', '1234'],
  ['tel', '၁၂-၃၄', '1234'],
  ['number', '12-3', ''],
  ['', 'A-12', 'A-12'],
  ['', 'G-12 34', '1234'],
  ['', '12345', '1234'],
])('an OTP of the type "%s" that is pasted as "%s" is "%s"', (kind, pasted, code) => {
  const { type, value } = draw({ type: kind })
  type(pasted)
  expect(value()).toBe(code)
})

test.each([
  ['4', 4],
  ['20', 20],
  ['1000000', 6],
  ['-1', 6],
])('an OTP of the length %s has %i cells', (maxLength, cells) => {
  const { type, value } = draw({ maxLength })
  type('1'.repeat(20))
  expect(value()).toHaveLength(cells)
})

test('the user can request another OTP only after the waiting time', async () => {
  vi.useFakeTimers()
  const onPressResend = vi.fn<(url: string, method: string) => void>()
  const { type, input } = draw(
    { resendButton: true, resendTimeout: '60', onResendURL: 'adapter/v1/resendotp', resendMethod: 'POST' },
    { onPressResend },
  )
  const resend = screen.getByRole('button', { name: 'Resend OTP' })
  await act(() => vi.advanceTimersByTimeAsync(59_000))
  screen.getByText('00:00:01')
  fireEvent.click(resend)
  expect(onPressResend).not.toHaveBeenCalled()

  await act(() => vi.advanceTimersByTimeAsync(1000))
  type('123')
  fireEvent.click(resend)
  expect(onPressResend).toHaveBeenCalledExactlyOnceWith('adapter/v1/resendotp', 'POST')
  expect(input.value).toBe('')
  expect(screen.queryByText('00:01:00')).toBeNull()
  await act(() => vi.advanceTimersByTimeAsync(1000))
  screen.getByText('00:00:59')
})

test('a field may configure the request for another OTP', async () => {
  const host = {
    savedData: { transactionId: 'T1' },
    onPressResend: vi.fn<() => void>(),
    showMessage: vi.fn<(kind: string, message: string) => void>(),
  }
  const { calls } = draw(
    {
      resendButton: true,
      onResendURL: 'adapter/v1/sendotp',
      resendMethod: 'POST',
      resendRequest: [
        { key: 'kind', value: 'sms', useAsDefault: true },
        { key: 'transactionId', value: 'props.savedData.transactionId' },
      ],
      resendRequestHeader: [{ key: 'authorization', useBasicToken: true }],
    },
    host,
  )
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Resend OTP' })))
  expect(calls).toMatchObject([
    { url: 'adapter/v1/sendotp', method: 'POST', request: { data: { kind: 'sms', transactionId: 'T1' } } },
  ])
  await act(async () => calls[0]?.answer({}))
  expect(host.showMessage).toHaveBeenCalledExactlyOnceWith('Success', 'OTP send successfully')
  expect(host.onPressResend).not.toHaveBeenCalled()
})

test('the header has the link as well as the eye icon', async () => {
  const openRoute = vi.fn<(route: string) => void>()
  const link = { label: 'Forgot PIN?', screen_name: 'ResetTransactionPinScreen' }
  draw({ showLink: true, link, isShowHideMethod: true }, { openRoute })
  screen.getByRole('button', { name: 'Hide password' })
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Forgot PIN?' })))
  expect(openRoute).toHaveBeenCalledWith('ResetTransactionPinScreen', expect.anything())
})

test.each([
  ['4', '4839'],
  ['5', ''],
])('a field with %s cells takes "%s" from an SMS with four digits', (maxLength, code) => {
  const { input } = draw({ isAutoRead: true, maxLength })
  act(() => vi.mocked(listenForSms).mock.lastCall?.[0]('Your code is 4839'))
  expect(input.value).toBe(code)
})
