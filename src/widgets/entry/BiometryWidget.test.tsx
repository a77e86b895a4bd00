import { act, fireEvent, render, screen } from '@testing-library/react'
import { Provider } from 'react-redux'
import { expect, test, vi } from 'vitest'
import { field, openForm } from '@/forms/open/samples.testing'
import { store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'
import { Cell } from '../form/Cell'

vi.mock('@/platform/device/biometrics', async (load) => ({
  ...(await load<object>()),
  askBiometric: async () => 'confirmed',
}))

test.each([
  ['a login page', false, 1],
  ['the page of a payment', true, 0],
])('the biometric check on %s starts automatically only before the login', async (_, KEY_IsLogin, first) => {
  await SecureStore.set(SecureStore.keys.PASSWORD, 'secret')
  AppCache.set({ KEY_Fingerprint: true, KEY_IsLogin })
  const onSubmit = vi.fn<() => void>()
  const { at } = openForm([field('biometric', 'finger')], { onSubmit })
  render(
    <Provider store={store}>
      <Cell field={at('finger')} style={undefined} />
    </Provider>,
  )
  const button = await screen.findByRole('button')
  await act(async () => new Promise((done) => setTimeout(done, 50)))
  expect(onSubmit).toHaveBeenCalledTimes(first)
  fireEvent.click(button)
  await vi.waitFor(() => expect(onSubmit).toHaveBeenCalledTimes(first + 1))
})
